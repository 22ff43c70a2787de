/*
 * Exercises the mixer by pulling blocks from it directly, so audio time advances with the blocks
 * that a test asks for. A test starts, changes or stops voices under a key object, and Record
 * gathers interleaved blocks and splits them into a left and a right channel. The remaining
 * helpers measure a channel's length and frequency, and its widest jump between neighbouring
 * samples, which reveals a click. Kept and Streamed supply the same tone in two forms.
 */
namespace Sevens.DesktopTests.Sound;

public class MixerTests
{
    [Theory]
    // volume left and right, pitch, loop -> frequency and seconds until silence
    [InlineData(1, 1, 1, false, 440, 1)]
    [InlineData(0.5, 0, 1, false, 440, 1)]
    [InlineData(0, 1, 2, false, 880, 0.5)]
    [InlineData(1, 0.5, 0.75, false, 330, 1.333)]
    [InlineData(0.8, 0.8, 1, true, 440, 3)]
    [InlineData(0.8, 0.8, 1.5, true, 660, 3)]
    public void A_voice_sounds_as_its_settings_say(float left, float right, float pitch, bool loops, double frequency, double length)
    {
        foreach (var open in new Func<SoundClip, Task<Samples>>[] { Kept, Streamed })
        {
            var mixer = new Mixer(open);
            mixer.Start(new object(), Tone.Clip, new VoiceSettings(1, 1, 1, false)); // the voice has played before
            // The tone lasts 1 s, so after 1.1 s this voice has run out and adds nothing to the
            // measurement below.
            Record(mixer, seconds: 1.1);
            mixer.Start(this, Tone.Clip, new VoiceSettings(left, right, pitch, loops));
            var (onLeft, onRight) = Record(mixer, seconds: 3);

            Assert.Equal(left * Tone.Volume, onLeft.Max(), 0.02);
            Assert.Equal(right * Tone.Volume, onRight.Max(), 0.02);
            // One channel may be silent, as with volumes 0.5 and 0, so length and frequency are
            // taken from the louder one.
            var louder = left > right ? onLeft : onRight;
            Assert.Equal(length, LengthOf(louder), 0.02);
            Assert.Equal(frequency, FrequencyOf(louder), 2);
            AssertNoClick(louder, frequency, Math.Max(left, right) * Tone.Volume);
        }
    }

    [Fact]
    public void Stopping_and_changing_volume_do_not_click()
    {
        var mixer = new Mixer(Kept);
        mixer.Start(this, Tone.Clip, new VoiceSettings(1, 1, 1, true));
        var first = Record(mixer, 0.205).Left;
        mixer.Change(this, new VoiceSettings(0.2f, 0.2f, 1, true));
        var second = Record(mixer, 0.205).Left;
        mixer.Stop(this);
        var third = Record(mixer, 0.2).Left;

        // The recordings are joined so that a jump at the border between two of them counts as
        // well.
        AssertNoClick([.. first, .. second, .. third], Tone.Frequency, Tone.Volume);
        // Only the last 2000 samples are judged, which leaves time to glide to the new level, 0.2
        // * 0.5 = 0.1.
        Assert.Equal(0.2f * Tone.Volume, second[^2000..].Max(), 0.01);
        Assert.Equal(0, third[^2000..].Max());
    }

    [Fact]
    public void Seventy_loud_sounds_neither_crackle_nor_fail()
    {
        var mixer = new Mixer(Kept);
        for (int i = 0; i < 70; i++)
            mixer.Start(new object(), Tone.Clip, new VoiceSettings(1, 1, 1, false));
        var left = Record(mixer, 0.9).Left;

        // Simply added, 70 tones with a peak of 0.5 would reach 35, yet the mix must stay within
        // 1.
        Assert.InRange(left.Max(), 0.5f, 1);
        AssertNoClick(left, Tone.Frequency, 1);
    }

    private static Task<Samples> Kept(SoundClip clip)
    {
        var samples = new SoundLibrary().Open(clip);
        // Waiting here means the first block already finds the samples loaded.
        samples.Wait();
        return samples;
    }

    private static Task<Samples> Streamed(SoundClip clip) => Task.FromResult<Samples>(new StreamedSamples(File.ReadAllBytes(clip.FileName)));

    private static (float[] Left, float[] Right) Record(Mixer mixer, double seconds)
    {
        var all = new List<float>();
        var block = new float[Mixer.BlockLength];
        while (all.Count < seconds * Mixer.SampleRate * 2)
        {
            mixer.Mix(block);
            all.AddRange(block);
        }

        return (all.Where((_, i) => i % 2 == 0).ToArray(), all.Where((_, i) => i % 2 == 1).ToArray());
    }

    /// <summary>
    /// If no sample exceeds 0.01 the index is -1, and the length comes out just below zero.
    /// </summary>
    private static double LengthOf(float[] sound) => Array.FindLastIndex(sound, sample => Math.Abs(sample) > 0.01f) / (double)Mixer.SampleRate;

    private static double FrequencyOf(float[] sound)
    {
        const int start = 4410, length = 17640;
        int rises = 0;
        for (int i = start; i < start + length; i++)
        {
            // Each rise through zero is one period. A miscount by one shifts the result by
            // SampleRate / 17640 Hz.
            if (sound[i - 1] < 0 && sound[i] >= 0)
                rises++;
        }

        return rises * (double)Mixer.SampleRate / length;
    }

    // A clean tone never jumps further from one sample to the next than its steepest slope.
    private static void AssertNoClick(float[] sound, double frequency, float loudest)
    {
        double steepest = 2 * Math.PI * frequency / Mixer.SampleRate * loudest;
        float widest = 0;
        for (int i = 1000; i < sound.Length; i++)
            widest = Math.Max(widest, Math.Abs(sound[i] - sound[i - 1]));
        Assert.InRange(widest, 0, steepest * 1.1 + 0.002);
    }
}
