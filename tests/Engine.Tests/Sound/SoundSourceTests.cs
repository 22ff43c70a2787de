/*
 * Checks how long a source counts as playing, what restarts or silences it, and which clip it
 * plays. The constructor resets the game and gives a fresh source a one-second tone, which the
 * tests play while they advance the game by hand.
 */
namespace Sevens.EngineTests.Sound;

public class SoundSourceTests
{
    private readonly SoundSource source;

    public SoundSourceTests()
    {
        Game.Reset();
        source = new SceneObject("radio").Add<SoundSource>();
        source.Clip = SoundClip.Load(new ResourceFile("tone", Path.Combine(AppContext.BaseDirectory, "Sound", "tone.ogg"))); // one second
    }

    /// <summary>
    /// Playback follows real time and pitch, not the time scale, and its end is noticed only at a
    /// step. At scale 0.5 a step covers 0.08 s of real time, so one second ends at the 13th step,
    /// 1.04 s; at pitch 2 half a second ends at the 13th step of 0.04 s, 0.52 s.
    /// </summary>
    [Theory]
    // time scale, pitch, loop -> seconds of real time until it is silent again, tried in steps of 0.04 s of game time
    [InlineData(1, 1, false, 1.0)]
    [InlineData(0, 1, false, 1.0)]
    [InlineData(0.5, 1, false, 1.04)]
    [InlineData(1, 2, false, 0.52)]
    [InlineData(1, 1, true, -1)]
    public void A_clip_is_over_on_time_without_loudspeakers(float scale, float pitch, bool loop, double end)
    {
        Time.Scale = scale;
        source.Pitch = pitch;
        source.Loop = loop;
        source.Play();
        Assert.True(source.IsPlaying);

        float began = Time.RealNow;
        // The limit of three seconds ends the looping case, which then counts as -1.
        while (source.IsPlaying && Time.RealNow - began < 3)
            Game.AdvanceStep();
        Assert.Equal(end, source.IsPlaying ? -1 : Time.RealNow - began, 0.001);
    }

    [Fact]
    public void Play_begins_anew_and_a_hidden_source_is_silent()
    {
        source.Play();
        Pass(0.8f);
        // 1.6 s in all exceed the clip, so it can still play only if the second call began it
        // anew.
        source.Play();
        Pass(0.8f);
        Assert.True(source.IsPlaying);

        source.Object.Active = false;
        Assert.False(source.IsPlaying);
        source.Play();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_missing_or_broken_clip_is_silent_and_named_in_the_log()
    {
        var missing = SoundClip.Find("Sound/nobody");
        string name = Path.GetTempFileName();
        File.WriteAllText(name, "OggS but no more than that");
        var broken = SoundClip.Load(new ResourceFile("Sound/broken", name));
        File.Delete(name);

        foreach (var clip in new[] { missing, broken })
        {
            source.Clip = clip;
            source.Play();
            Assert.Equal((0, false), (clip.Length, source.IsPlaying));
            Assert.Contains(((HeadlessPlatform)Game.Current.Platform).LogLines, line => line.Contains(clip.Name, StringComparison.Ordinal));
        }
    }

    [Fact]
    public void A_spoken_line_follows_the_language()
    {
        // Got once, before the language is set: the same clip object must lead to another
        // recording after a change, and German falls back to the English one.
        var line = Resources.Need<SoundClip>("voice/{lang}/voiceGoal2");
        foreach (string language in new[] { "en", "es", "de" })
        {
            Texts.Language = language;
            var heard = SoundClip.Find($"voice/{(language == "es" ? "es" : "en")}/voiceGoal2");
            source.Clip = line;
            source.Play();
            Assert.Equal((heard, heard.Length), (Game.Current.Sound.Playing[^1].Clip, line.Length));
        }

        Assert.NotEqual(SoundClip.Find("voice/en/voiceGoal2").Length, SoundClip.Find("voice/es/voiceGoal2").Length);
    }

    private static void Pass(float seconds)
    {
        // The margin keeps rounding errors in the clock from adding a step.
        for (float end = Time.Now + seconds; Time.Now < end - 0.01f;)
            Game.AdvanceStep();
    }
}
