using System.Runtime.InteropServices;

namespace Sevens.DesktopTests.Sound;

public sealed class LoudspeakerTests
{
    private const int HeaderLength = 44;

    [Fact]
    public void What_the_game_plays_is_heard_and_can_be_recorded()
    {
        string file = Path.GetTempFileName();
        using (new WindowedGame("--record-sound", file))
        {
            var source = new SceneObject("radio").Add<SoundSource>();
            (source.Clip, source.Pan, source.Loop) = (Tone.Clip, 1, true);
            source.Play();
            PassRealTime(1);
            SoundListener.Volume = 0;
            PassRealTime(0.5);
        }

        var sound = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file).AsSpan(HeaderLength));
        File.Delete(file);
        int first = -1, last = 0, leaks = 0;
        for (int i = 0; i < sound.Length; i += 2)
        {
            leaks += sound[i] != 0 ? 1 : 0;
            if (Math.Abs(sound[i + 1]) < 1000)
                continue;
            first = first < 0 ? i : first;
            last = i;
        }

        Assert.Equal(0, leaks); // panned fully right, so the left channel is silent
        Assert.InRange((last - first) / 2.0 / Mixer.SampleRate, 0.2, 1.2); // it begins a little late: the file is opened on the first play
        Assert.True(last < sound.Length - Mixer.SampleRate / 5, "Muting the listener mutes the game.");
    }

    private static void PassRealTime(double seconds)
    {
        for (double end = FrameClock.Now + seconds; FrameClock.Now < end;)
        {
            WindowedGame.Pass(1);
            Thread.Sleep(10);
        }
    }
}
