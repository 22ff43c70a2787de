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
            source.Clip = Tone.Clip;
            source.Pan = 1;
            source.Loop = true;
            source.Play();
            Record(file, seconds: 2); // the tone begins late on a busy machine: its file is decoded on the first play
            SoundListener.Volume = 0;
            Record(file, seconds: 0.5);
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
        Assert.True(first >= 0 && (last - first) / 2.0 / Mixer.SampleRate > 0.2, "The tone is heard.");
        Assert.True(last < sound.Length - Mixer.SampleRate / 5, "Muting the listener mutes the game.");
    }

    [Fact]
    public void A_full_disk_ends_the_recording_and_not_the_game()
    {
        if (!OperatingSystem.IsLinux())
            return;
        using var recording = new WaveFile("/dev/full");
        recording.Write(new float[Mixer.BlockLength]);
        recording.Write(new float[Mixer.BlockLength]);
    }

    /// <summary>Sends the last changes to the audio thread, and waits until the recording has grown by so many seconds, however long that takes.</summary>
    private static void Record(string file, double seconds)
    {
        const int BytesPerSample = 2 * sizeof(short);
        WindowedGame.Pass(1);
        double end = new FileInfo(file).Length + seconds * Mixer.SampleRate * BytesPerSample;
        Assert.True(SpinWait.SpinUntil(() => new FileInfo(file).Length >= end, TimeSpan.FromMinutes(1)));
    }
}
