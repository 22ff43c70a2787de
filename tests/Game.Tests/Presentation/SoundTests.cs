/*
 * Checks what is audible in a match by reading the clip names of the sound sources that are
 * playing. The tests load a TestMatch, raise events or call the sound managers, let game time pass
 * and then ask Heard, IsHeard or the commentator's Voice. Most start from WithoutPeople, where no
 * footballer or referee can raise sounds of his own. The managers are reached through static
 * instances that belong to the running game, so a match has to be loaded before they are used.
 */
namespace Sevens.Tests.Presentation;

public sealed class SoundTests
{
    /// <summary>
    /// Looked up at each use, so it follows the commentator of the match loaded last.
    /// </summary>
    private static SoundSource Voice => Commentator.Instance.Voice;

    [Fact]
    public void Whatever_happens_is_heard()
    {
        string[] events =
        [
            "goal", "penaltyGoal", "neargoal", "goalpost", "pass", "shoot", "clear", "onlyShoot", "lobbing", "center", "header", "jump", "jumpTry", "ballbounce", "startReplay",
            "kickOff", "goalkick", "corner", "lateral", "firsttimeend", "timeend", "penaltyKick", "goalkeeperclear", "catch", "goalkeeperPass", "tackle", "foul", "penalty", "pushTry", "pushhit",
            "hattrick", "onlyOneTeamIsPlaying", "goalkeeperImpossible", "matchIncredible", "hurryUpVoice", "mustWin", "alonePlayer",
            "PowerUpSpeed", "PowerUpTackle", "PowerUpSuperShoot", "PowerUpPowerBar", "PowerUpDoubleGoal",
            "weatherSunny", "weatherAfternoon", "weatherRain", "weatherSnow", "weatherNight", "endMatch", "showResults", "voiceResults", "coinsWin", "onPauseMenu",
            "tutorialMove", "tutorialRun", "tutorialPass", "tutorialSlideTackle", "tutorialJump", "tutorialSpin", "tutorialShoot",
        ];
        var match = TestMatch.WithoutPeople();
        var missing = new List<string>();
        // Has to come after the match is loaded, because loading installs a listener of its own.
        // This one replaces it, so match.Errors stays empty from here on.
        Log.Listener = line =>
        {
            if (line.Contains("NOT FOUND", StringComparison.Ordinal) || line.Contains("missing", StringComparison.Ordinal))
                missing.Add(line);
        };

        foreach (string what in events)
        {
            // Without this, a sound left over from the previous event would satisfy the wait
            // below.
            GameSoundManager.Instance!.Silence();
            // Twelve triggers in a row give an event with several clips the chance to draw
            // different ones, so that a missing variant reaches the log.
            for (int draw = 0; draw < 12; draw++)
                EventManager.TriggerEvent(what, match.Player(0, 3), floatData: 0.9f);
            // The ambience plays regardless of the event and proves nothing. An event that stays
            // silent for 6 seconds ends the test with a TimeoutException.
            match.Until(() => IsHeard(exceptFor: "Sound/crowd/ambiente"), limit: 6);
        }

        Assert.Empty(missing);
    }

    [Fact]
    public void A_goal_is_whistled_told_and_cheered_at_once()
    {
        var match = TestMatch.WithoutPeople();
        EventManager.TriggerEvent(GameEvents.Goal);
        match.Seconds(0.2f);

        Assert.True(IsHeard("Sound/effects/whistle") && IsHeard("voice/{lang}/voiceGoal") && IsHeard("Sound/crowd/goal"));
    }

    [Fact]
    public void The_commentator_never_talks_over_himself_and_the_crowd_makes_room()
    {
        var match = TestMatch.WithoutPeople();
        var sounds = GameSoundManager.Instance!;
        match.Seconds(5);
        // The level of the crowd with nobody speaking, taken once the opening commentary is over.
        // It is the yardstick for both the lowered and the restored level.
        float alone = sounds.ambientSound.Presence;

        // Three events and a direct call compete within one step. Only the line from the direct
        // call may be playing 0.4 seconds later.
        EventManager.TriggerEvent(GameEvents.GoalKick);
        EventManager.TriggerEvent(GameEvents.Corner);
        EventManager.TriggerEvent(GameEvents.VoiceResults);
        UISoundManager.Instance.PlayFx("letsgo1");
        match.Seconds(0.4f);
        Assert.Equal(["voice/{lang}/letsgo1"], Heard().Where(name => name.StartsWith("voice/", StringComparison.Ordinal)));
        Assert.InRange(sounds.ambientSound.Presence, 0.1f, alone / 2);

        match.Until(() => !Voice.IsPlaying);
        // The crowd comes back gradually, so it gets 2 seconds before its level must equal the
        // earlier one exactly.
        match.Seconds(2);
        Assert.Equal(alone, sounds.ambientSound.Presence);
    }

    [Theory]
    // first line, second line -> whether the second is played. The line after a post is suppressed unless it is a goal.
    [InlineData("postSavedThem1", "voiceThrowIn1", false)]
    [InlineData("postSavedThem1", "voiceGoal1", true)]
    [InlineData("onlyOne1", "voiceReplay1", false)]
    [InlineData("voiceThrowIn1", "voiceReplay1", true)]
    public void Some_lines_keep_the_word(string first, string second, bool isHeard)
    {
        TestMatch.WithoutPeople();
        GameSoundManager.Instance!.PlayVoiceFx(first);
        GameSoundManager.Instance.PlayVoiceFx(second);

        // The clip held by the voice tells which line won. "{lang}" is literal text here, as the
        // string is not interpolated and clip names keep the placeholder.
        Assert.Equal("voice/{lang}/" + (isHeard ? second : first), Voice.Clip!.Name);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_post_is_commented_on_only_while_play_goes_on(bool goesOn)
    {
        var match = TestMatch.InOpenPlay();
        match.Freeze();
        EventManager.TriggerEvent(GameEvents.GoalPost);
        match.Seconds(0.5f);
        // The phase changes 0.5 seconds after the post was hit and the check follows at 1.1
        // seconds, so the remark must depend on the phase at the moment of speaking, not on that
        // of the hit. Disabling the delay state keeps it from moving on to another phase.
        if (!goesOn)
        {
            match.Manager.SetState<GameManagerState_Delay>(new FSMData());
            match.Manager.CurrentState!.Enabled = false;
        }

        match.Seconds(0.6f);
        Assert.Equal(goesOn, IsHeard("voice/{lang}/postSavedThem"));
    }

    [Fact]
    public void A_fade_that_a_pause_outlived_leaves_other_sounds_alone()
    {
        var match = TestMatch.WithoutPeople();
        EventManager.TriggerEvent(GameEvents.Penalty);
        match.Seconds(1);
        float scale = Time.Scale;
        Time.Scale = 0;
        // Until counts steps, so it still advances while the time scale is 0. The booing ends
        // during the pause, but its fade is left unfinished.
        match.Until(() => !IsHeard("Sound/crowd/ambienteAbucheando"));
        for (int i = 0; i < 3; i++)
            GameSoundManager.Instance!.PlayFx("goal"); // occupies every pooled source
        Time.Scale = scale;
        match.Seconds(3);

        // Once time runs again, the old fade must not silence a source that has since been given a
        // new clip. Heard keeps duplicates, so all three cheers are counted.
        Assert.Equal(3, Heard().Count(name => name == "Sound/crowd/goal"));
    }

    [Fact]
    public void Sound_that_is_switched_on_during_a_match_brings_the_crowd()
    {
        var match = TestMatch.Load(settings: static chosen => chosen.sfx = chosen.music = false);
        match.Seconds(1);
        // Heard is used rather than IsHeard because it includes music, which must be silent too.
        Assert.Empty(Heard());

        matchData.Instance.sfx = true;
        match.Steps(2);
        Assert.True(IsHeard("Sound/crowd/"));
    }

    [Fact]
    public void One_announcement_of_a_power_up_waits_for_the_other()
    {
        var match = TestMatch.WithoutPeople();
        var said = new List<string>();
        match.Seconds(5); // wait for the end of the opening commentary
        EventManager.TriggerEvent(GameEvents.PowerUpSpeed);
        EventManager.TriggerEvent(GameEvents.PowerUpTackle);
        match.Until(() =>
        {
            // Runs at each step, so a name is added only when it differs from the last one. The
            // expected list is country, speed, country, tackle.
            if (Voice.IsPlaying && (said.Count == 0 || said[^1] != Voice.Clip!.Name))
                said.Add(Voice.Clip!.Name);
            return said.Count == 4;
        });

        Assert.Equal(["voice/{lang}/powerUpSpeed1", "voice/{lang}/powerUpTackle1"], [said[1], said[3]]);
        Assert.All([said[0], said[2]], name => Assert.StartsWith("voice/{lang}/country_", name));
    }

    [Fact]
    public void The_music_of_a_service_has_the_floor()
    {
        var match = TestMatch.WithoutPeople();
        var stream = new Radio();
        var music = GameSoundManager.Instance!.musicaSource;
        Assert.True(music.IsPlaying);

        // The manager is inactive while the stream is exchanged, so that it meets the new one when
        // it is activated again.
        GameSoundManager.Instance.Object.Active = false;
        MusicStream.Current = stream;
        GameSoundManager.Instance.Object.Active = true;
        stream.Play();
        // Returning to the game must not bring the match music back while the stream still plays.
        // The checks follow without a step between, so the manager has to react within the call
        // itself.
        EventManager.TriggerEvent(GameEvents.BackToGame);
        Assert.False(music.IsPlaying);
        stream.Pause();
        Assert.True(music.IsPlaying);

        EventManager.TriggerEvent(GameEvents.OnPauseMenu);
        Assert.False(music.IsPlaying);
        match.Steps(1);
        EventManager.TriggerEvent(GameEvents.BackToGame);
        Assert.True(music.IsPlaying);
    }

    /// <summary>
    /// Names of the clips playing now, one entry per source, so a clip on two sources appears
    /// twice.
    /// </summary>
    private static List<string> Heard()
    {
        var sources = Scenes.FindAll<SoundSource>();
        return [.. sources.Where(source => source.IsPlaying).Select(source => source.Clip!.Name)];
    }

    /// <summary>
    /// Compares beginnings, so "voice/{lang}/voiceGoal" also finds numbered variants. The default
    /// of exceptFor is a space because an empty string begins every name and would exclude them
    /// all. Music never counts.
    /// </summary>
    private static bool IsHeard(string start = "", string exceptFor = " ") =>
        Heard().Exists(name => name.StartsWith(start, StringComparison.Ordinal) && !name.StartsWith(exceptFor, StringComparison.Ordinal) && !name.StartsWith("Music", StringComparison.Ordinal));

    /// <summary>
    /// A streaming service under the test's control. It changes isPlaying before telling its
    /// listeners, so that they read the new state when they ask.
    /// </summary>
    private sealed class Radio : MusicStream
    {
        private bool isPlaying;

        public override bool IsPlaying => isPlaying;

        public override void Play()
        {
            isPlaying = true;
            TellStarted();
        }

        public override void Pause()
        {
            isPlaying = false;
            TellStopped();
        }
    }
}
