namespace Sevens.Presentation;

/// <summary>
/// Menu sounds and music: a singleton that reacts to events. Its music stops during a match. Clips, volumes and event
/// bindings are in "content/Sound/UISoundsManager.json", which art/sound/tables.py writes.
/// </summary>
public sealed class UISoundManager : Singleton<UISoundManager>
{
    private const float StreamVolume = 0.7f;

    private static readonly string[] continents = ["africa", "america", "asia", "europe", "oceania"];

    private readonly List<Reaction> reactions = [];
    private Plan plan = null!;
    private SoundPool pool = null!;
    private SoundSource ambientSource = null!;
    private Routine? music;

    /// <summary>A match is being played.</summary>
    private bool onGame;

    /// <summary>The music service was stopped once, so it is no longer started automatically.</summary>
    private bool streamStoppedFirstTime;

    private bool wasStreamPlaying;

    private string? pressSound;
    private bool hasPlayedThisFrame;

    private static bool MayPlayMusic => matchData.Instance.music;

    /// <summary>Does nothing: reading <c>Instance</c> has created the singleton.</summary>
    public void Initialize() { }

    protected override void OnCreated()
    {
        plan = JsonRecord.Read<Plan>(Resources.Need<TextFile>("Sound/UISoundsManager").Text, "Sound/UISoundsManager");
        pool = new SoundPool(Object, plan.rows, plan.SimultaneousSoundsQuantity);
        ambientSource = Object.Add<SoundSource>();
        reactions.AddRange(plan.events.Select(row => new Reaction(this, row)));
    }

    protected override void OnEnabled()
    {
        MusicStream.Current.Started += StopAmbient;
        MusicStream.Current.Stopped += OnStreamMusicStop;
        foreach (var reaction in reactions)
            EventManager.StartListening(reaction.Event, reaction.React);
        EventManager.StartListening(GameEvents.UISelectContinent, OnSelectContinent);
        EventManager.StartListening(GameEvents.UICountrySelect, OnCountrySelect);
        EventManager.StartListening(GameEvents.Welcome, OnWelcome);
        EventManager.StartListening(GameEvents.BackToGame, OnBackToGame);
        EventManager.StartListening(GameEvents.OnMenu, OnMenu);
        EventManager.StartListening(GameEvents.OnPauseMenu, OnPauseMenu);
    }

    protected override void OnDisabled()
    {
        MusicStream.Current.Started -= StopAmbient;
        MusicStream.Current.Stopped -= OnStreamMusicStop;
        foreach (var reaction in reactions)
            EventManager.StopListening(reaction.Event, reaction.React);
        EventManager.StopListening(GameEvents.UISelectContinent, OnSelectContinent);
        EventManager.StopListening(GameEvents.UICountrySelect, OnCountrySelect);
        EventManager.StopListening(GameEvents.Welcome, OnWelcome);
        EventManager.StopListening(GameEvents.BackToGame, OnBackToGame);
        EventManager.StopListening(GameEvents.OnMenu, OnMenu);
        EventManager.StopListening(GameEvents.OnPauseMenu, OnPauseMenu);
    }

    // ---- single sounds

    public void PlayFx(string code)
    {
        hasPlayedThisFrame = true;
        pool.PlayFx(code);
    }

    /// <summary>Makes sure that a press is heard: the event is raised at the end of the frame, unless the press has played a sound of its own.</summary>
    public void SoundPress(string soundEvent) => pressSound = soundEvent;

    protected override void OnLateFrame()
    {
        if (Focus.Clicked != null && !Controls.InPlay)
            pressSound ??= GameEvents.TapButton;
        if (pressSound != null && !hasPlayedThisFrame)
            EventManager.TriggerEvent(pressSound);
        pressSound = null;
        hasPlayedThisFrame = false;
    }

    public void PlaySoundClip(SoundClip clip) => pool.PlayClip(clip);

    public void StopAllSounds() => pool.StopAllSounds();

    private void OnSelectContinent(EventData data)
    {
        if (data.intData >= 0 && data.intData < continents.Length)
            PlayFx(continents[data.intData] + Chance.Show.Int(1, 3));
    }

    /// <param name="data">intData: 0 for the home side, 1 for the away side; its country is named.</param>
    private void OnCountrySelect(EventData data)
    {
        PlayFx("countrySelect");
        var side = data.intData switch { 0 => matchData.Instance.homeTeam, 1 => matchData.Instance.awayTeam, _ => null };
        if (side?.country?.audios is { Count: > 0 } names)
            PlaySoundClip(names[Chance.Show.Int(0, names.Count)]);
    }

    // ---- music

    public void StartAmbient()
    {
        if (!ambientSource.IsPlaying)
            PlayMusic();
    }

    public void StopAmbient()
    {
        music?.Stop();
        ambientSource.Stop();
    }

    private void OnWelcome(EventData data)
    {
        OnBackToGame(data);
        var stream = MusicStream.Current;
        if (MayPlayMusic && !streamStoppedFirstTime && !stream.IsPlaying)
        {
            stream.Play();
            stream.Volume = StreamVolume;
        }
    }

    private void OnBackToGame(EventData data)
    {
        onGame = true;
        StopAmbient();
    }

    private void OnMenu(EventData data)
    {
        onGame = false;
        if (MayPlayMusic)
            StartAmbient();
    }

    private void OnPauseMenu(EventData data)
    {
        OnMenu(data);
        PlayFx("menuPausa");
    }

    private void OnStreamMusicStop()
    {
        streamStoppedFirstTime = true;
        if (!onGame && MayPlayMusic)
            StartAmbient();
    }

    /// <summary>Pauses the music service when music is switched off.</summary>
    public void stopStreamPlaying()
    {
        wasStreamPlaying = MusicStream.Current.IsPlaying;
        if (wasStreamPlaying)
            MusicStream.Current.Pause();
    }

    /// <summary>Resumes the music service when music is switched on.</summary>
    public void returnStreamPlaying()
    {
        if (wasStreamPlaying && MayPlayMusic)
            MusicStream.Current.Play();
    }

    private void PlayMusic()
    {
        music?.Stop();
        if (plan.ambientMusic.Length > 0 && !MusicStream.Current.IsPlaying)
            music = StartRoutine(PlayAmbient());
    }

    /// <summary>Plays the menu playlist in a loop, starting at a random track.</summary>
    private IEnumerator<Wait> PlayAmbient()
    {
        for (int i = Chance.Show.Int(0, plan.ambientMusic.Length); !onGame; i = (i + 1) % plan.ambientMusic.Length)
        {
            ambientSource.Clip = SoundClip.Find(plan.ambientMusic[i]);
            ambientSource.Volume = plan.ambientMusicVolume[i];
            ambientSource.Play();
            yield return Wait.RealSeconds(Math.Max(1, ambientSource.Clip.Length));
            ambientSource.Stop();
        }
    }

    // ---- the JSON table

    /// <summary>Event listener that plays a random variant of a sound.</summary>
    private sealed class Reaction(UISoundManager player, EventRow row)
    {
        private readonly string[] keys = row.variants == 0 ? [row.key] : [.. Enumerable.Range(1, row.variants).Select(number => row.key + number)];

        public string Event => row.@event;

        public void React(EventData data) => player.PlayFx(keys[Chance.Show.Int(0, keys.Length)]);
    }

    private sealed class Plan
    {
        public int SimultaneousSoundsQuantity { get; set; }
        public string[] ambientMusic { get; set; } = [];
        public float[] ambientMusicVolume { get; set; } = [];
        public EventRow[] events { get; set; } = [];
        public SoundName[] rows { get; set; } = [];
    }

    private sealed class EventRow
    {
        public string @event { get; set; } = "";
        public string key { get; set; } = "";

        /// <summary>Number of variants, named key + 1 and up; 0 uses the plain key.</summary>
        public int variants { get; set; }
    }
}
