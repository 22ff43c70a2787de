namespace Sevens.Presentation;

/// <summary>
/// Makes a match heard: ball and bodies, crowd, commentary, music. It learns of everything by events and from a look at the ball;
/// nothing in the match waits for it.
/// Clips and volumes are set in "content/Sound/match.json", which art/sound/tables.py writes.
/// </summary>
public sealed partial class GameSoundManager : Component
{
    /// <summary>Seconds after a goal in which announcements of power-ups leave the word to the goal.</summary>
    private const float GoalWindow = 3;

    private static readonly GameSlot<GameSoundManager?> instance = new();

    private MatchSounds sounds = null!;
    private SoundPool pool = null!;

    /// <summary>The last line, said or left out.</summary>
    private string? lastVoice;

    /// <summary>Seconds since the last goal; -1 when that is long ago.</summary>
    private float goalCounter;

    private bool sayingPowerUp;

    public static GameSoundManager? Instance => instance.Value;

    /// <summary>Time is up: most lines are no longer said.</summary>
    public bool EndedMatch { get; set; }

    public SoundSource voiceAudioSource => Commentator.Instance.Voice;

    private static SimpleGameManager Match => SimpleGameManager.Instance;
    private static bool IsSoundOn => matchData.Instance.sfx;

    protected override void OnCreated()
    {
        instance.Value = this;
        sounds = Resources.Need<MatchSounds>("Sound/match");
        pool = new SoundPool(Object, sounds.rows, sounds.SimultaneousSoundsQuantity);
        (ambientSound, leavingCrowd) = (Object.Add<SoundSource>(), Object.Add<SoundSource>());
        ambientSound.Loop = leavingCrowd.Loop = true;
        musicaSource = Object.Add<SoundSource>();
        musicaSource.Loop = true;
        runningSource = Object.Add<SoundSource>();
    }

    protected override void OnEnabled()
    {
        MusicStream.Current.Started += OnStreamMusicPlay;
        MusicStream.Current.Stopped += OnStreamMusicStop;
        Subscribe(EventManager.StartListening);
    }

    protected override void OnDisabled()
    {
        MusicStream.Current.Started -= OnStreamMusicPlay;
        MusicStream.Current.Stopped -= OnStreamMusicStop;
        Subscribe(EventManager.StopListening);
    }

    protected override void OnFirstFrame() => PlayMusic();

    protected override void OnFrame()
    {
        if (goalCounter != -1)
            goalCounter = goalCounter < GoalWindow ? goalCounter + Time.Delta : -1;
        FollowDribbler();
    }

    protected override void OnLateFrame()
    {
        ChangeCrowd();
        MixCrowd();
    }

    // ---- effects

    /// <param name="volume">-1 for the sound's own.</param>
    public void PlayFx(string code, float volume = -1) => pool.PlayFx(code, volume);

    /// <summary>Ends all that is heard, the commentator included. What lasts begins again when sound is switched on.</summary>
    public void Silence()
    {
        pool.StopAllSounds();
        ambientSound.Stop();
        leavingCrowd.Stop();
        runningSource.Stop();
        musicaSource.Stop();
    }

    /// <summary>Swells, stays, and fades away before its end.</summary>
    public IEnumerator<Wait> PlayFxWithFade(string code, float fadeSeconds)
    {
        if (!IsSoundOn || pool.Find(code) is not { } sound)
            yield break;
        var source = pool.getAudioSource();
        sound.PlayOn(source, 0);
        var clip = source.Clip!;
        fadeSeconds = Math.Clamp(fadeSeconds, 0.01f, clip.Length / 2);

        // Sound goes on in a pause, this does not: the source may have ended and play something else by now.
        for (float time = 0; time < clip.Length && source.IsPlaying && source.Clip == clip; time += Time.Delta)
        {
            if (time < fadeSeconds)
                source.Volume = float.Lerp(source.Volume, sound.volume, time / fadeSeconds); // from where it is: it swells early
            else
                source.Volume = sound.volume * Math.Min(1, (clip.Length - time) / fadeSeconds);
            yield return Wait.EndOfFrame;
        }

        if (source.Clip == clip)
            source.Stop();
    }

    /// <summary>Somebody is hurt.</summary>
    private void playOnomatopeya() => pool.PlayClip(SoundClip.Find(sounds.onomatopeyas[Chance.Show.Int(0, sounds.onomatopeyas.Length)]));

    // ---- commentary

    /// <summary>Says a line, unless a more important one keeps the word.</summary>
    /// <param name="volume">-1 for the line's own.</param>
    public void PlayVoiceFx(string code, float volume = -1, bool ignoreEndMatch = false)
    {
        if (!IsSoundOn || (EndedMatch && !ignoreEndMatch))
            return;
        if (lastVoice != null)
        {
            if (code.Contains("voiceReplay") && lastVoice.Contains("onlyOne"))
                return;
            if (lastVoice.Contains("postSavedThem") && !code.Contains("voiceGoal"))
            {
                lastVoice = code;
                return;
            }

            if (GoalHasTheWord)
                return;
        }

        if (pool.Find(code) is not { } line)
            return;
        line.PlayOn(voiceAudioSource, volume);
        lastVoice = code;
    }

    /// <summary>Says a clip in the commentator's voice, as loud as his last line.</summary>
    public void PlayVoiceClip(SoundClip clip)
    {
        if (!IsSoundOn || GoalHasTheWord)
            return;
        voiceAudioSource.Clip = clip;
        voiceAudioSource.Play();
    }

    private bool GoalHasTheWord => sayingPowerUp && goalCounter != -1 && lastVoice != null && lastVoice.Contains("voiceGoal");
}
