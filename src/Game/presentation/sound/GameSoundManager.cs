namespace Sevens.Presentation;

/// <summary>
/// All match audio: effects, crowd, commentary and music. It only listens to events and polls the ball; gameplay never
/// waits for it. Clips and volumes are in "content/Sound/match.json", which art/sound/tables.py writes.
/// </summary>
public sealed partial class GameSoundManager : Component
{
    /// <summary>Seconds after a goal in which a power-up announcement does not interrupt the goal commentary.</summary>
    private const float GoalWindow = 3;

    private static readonly GameSlot<GameSoundManager?> instance = new();

    private MatchSounds sounds = null!;
    private SoundPool pool = null!;

    /// <summary>The key of the last commentary line, whether it was played or suppressed.</summary>
    private string? lastVoice;

    /// <summary>Seconds since the last goal; -1 once <c>GoalWindow</c> has passed.</summary>
    private float goalCounter;

    private bool sayingPowerUp;

    public static GameSoundManager? Instance => instance.Value;

    /// <summary>The match is over, so most commentary is suppressed.</summary>
    public bool EndedMatch { get; set; }

    public SoundSource voiceAudioSource => Commentator.Instance.Voice;

    private static SimpleGameManager Match => SimpleGameManager.Instance;
    private static bool IsSoundOn => matchData.Instance.sfx;

    protected override void OnCreated()
    {
        instance.Value = this;
        sounds = Resources.Need<MatchSounds>("Sound/match");
        pool = new SoundPool(Object, sounds.rows, sounds.SimultaneousSoundsQuantity);
        ambientSound = Object.Add<SoundSource>();
        leavingCrowd = Object.Add<SoundSource>();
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

    /// <param name="volume">-1 uses the volume from the table.</param>
    public void PlayFx(string code, float volume = -1) => pool.PlayFx(code, volume);

    /// <summary>Stops all match sounds, including the commentator. The crowd restarts when sound is switched on.</summary>
    public void Silence()
    {
        pool.StopAllSounds();
        ambientSound.Stop();
        leavingCrowd.Stop();
        runningSource.Stop();
        musicaSource.Stop();
    }

    /// <summary>Plays an effect with a fade-in and a fade-out.</summary>
    public IEnumerator<Wait> PlayFxWithFade(string code, float fadeSeconds)
    {
        if (!IsSoundOn || pool.Find(code) is not { } sound)
            yield break;
        var source = pool.getAudioSource();
        sound.PlayOn(source, 0);
        var clip = source.Clip!;
        fadeSeconds = Math.Clamp(fadeSeconds, 0.01f, clip.Length / 2);

        // The clip keeps playing while the game is paused, so the pooled source may have been reused.
        for (float time = 0; time < clip.Length && source.IsPlaying && source.Clip == clip; time += Time.Delta)
        {
            if (time < fadeSeconds)
                source.Volume = float.Lerp(source.Volume, sound.volume, time / fadeSeconds); // eases from the current volume, so it rises early
            else
                source.Volume = sound.volume * Math.Min(1, (clip.Length - time) / fadeSeconds);
            yield return Wait.EndOfFrame;
        }

        if (source.Clip == clip)
            source.Stop();
    }

    /// <summary>Plays a random cry of pain.</summary>
    private void playOnomatopeya() => pool.PlayClip(SoundClip.Find(sounds.onomatopeyas[Chance.Show.Int(0, sounds.onomatopeyas.Length)]));

    // ---- commentary

    /// <summary>Plays a commentary line, unless a line with higher priority suppresses it.</summary>
    /// <param name="volume">-1 uses the volume from the table.</param>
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

    /// <summary>Plays a clip on the commentator's source, at the volume of his last line.</summary>
    public void PlayVoiceClip(SoundClip clip)
    {
        if (!IsSoundOn || GoalHasTheWord)
            return;
        voiceAudioSource.Clip = clip;
        voiceAudioSource.Play();
    }

    private bool GoalHasTheWord => sayingPowerUp && goalCounter != -1 && lastVoice != null && lastVoice.Contains("voiceGoal");
}
