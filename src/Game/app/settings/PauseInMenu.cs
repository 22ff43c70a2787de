namespace Sevens.App;

/// <summary>
/// The settings of match, picture and sound, and the credits. The menu's pop-up and the match's pause both show them.
/// Each row has a selected value and an update method that applies, shows and saves it.
/// </summary>
public class PauseInMenu : Component
{
    private const float CreditsSeconds = 2.5f, CreditsRise = 260;

    public enum Controller { type1, type2 }

    public enum Duration { three, eight, sixteen, thirty }

    public enum Language { Spanish, English, French, German, Portuguese, Polish }

    public enum Difficulty { easy, medium, hard }

    public enum VHS { arcade, vhs, off }

    // The enums above are numbered differently from matchData's; convert with these tables, not by casting.
    private static readonly (string Code, matchData.Language Stored, string Text)[] languages =
    [
        ("es", matchData.Language.es, "Spanish"), ("en", matchData.Language.en, "English"), ("fr", matchData.Language.fr, "France"),
        ("de", matchData.Language.de, "German"), ("pt", matchData.Language.pt, "Portugues"), ("pl", matchData.Language.pl, "Polish"),
    ];

    private static readonly (matchData.Difficulty Stored, string Text)[] difficulties =
        [(matchData.Difficulty.easy, "Easy"), (matchData.Difficulty.medium, "Medium"), (matchData.Difficulty.hard, "Hard")];

    private static readonly string[] pictures = ["Arcade", "VHS", "OFF"];

    // ---- the selected values

    public Controller selected_controller;
    public Duration selected_duration;
    public Language selected_language;
    public Difficulty selected_difficulty;
    public VHS selected_vhs;
    public bool selected_powerups;

    // ---- widgets

    public Label controller_text = null!;
    public Label duration_text = null!;
    public Label? language_text;
    public Label difficulty_text = null!;
    public Label vhs_text = null!;
    public Toggle powerups = null!;
    public Toggle sound = null!;

    /// <summary>Icon of the last used input device.</summary>
    public Image? device;

    // ---- references

    /// <summary>Everything but the credits, which take its place.</summary>
    public SceneObject panel = null!;

    /// <summary>The credits screen. It is built on first use, because it loads eight animated coaches.</summary>
    public SceneObject? Credits;

    /// <summary>Null outside a match.</summary>
    public pauseGame? generalPauseScript;

    public CameraManager? cameraMan;

    /// <summary>Off in the settings pop-up, which answers "Back" itself.</summary>
    public bool answersBack = true;

    /// <summary>While they are shown, the focus neither moves nor presses.</summary>
    [NotCopied]
    public bool inCredits { get; private set; }

    /// <summary>Raised when the credits are closed.</summary>
    public event Action? CreditsClosed;

    private Tween? creditsAnimation;
    private float creditsSince;

    private static matchData Settings => matchData.Instance;

    private static PrefsContainer Stored => PrefsContainer.Instance;

    /// <summary>The player's choice. The match settings hold the level of the last match.</summary>
    public static matchData.Difficulty StoredDifficulty => Stored.GetChoice("difficulty", default(matchData.Difficulty));

    /// <summary>Loads the saved preferences into <see cref="matchData"/>. Called at startup.</summary>
    public static void PreferencesLoader()
    {
        Settings.controller = Stored.GetChoice("controller", default(matchData.Controller));
        Settings.duration = Stored.GetChoice("duration", default(matchData.Duration));
        Settings.difficulty = StoredDifficulty;
        Settings.powerups = Stored.GetInt("powerups", 1) != 0;
        Settings.music = Stored.GetInt("music", 1) != 0;
        Settings.sfx = Stored.GetInt("sfx", 1) != 0;
        Settings.language = languages.First(row => row.Code == Texts.Language).Stored;
        Settings.VHSFilter = matchData.Filter.off; // each match loads this preference itself
        ApplyController();
    }

    protected override void OnEnabled()
    {
        selected_controller = Settings.controller == matchData.Controller.type2 ? Controller.type2 : Controller.type1;
        selected_duration = (Duration)Settings.duration;
        selected_language = (Language)Array.FindIndex(languages, row => row.Code == Texts.Language);
        // A league match sets its own level, which stays in the match settings after it. The first match is always easy.
        var difficulty = generalPauseScript != null && !Settings.IsTutorial ? Settings.difficulty : StoredDifficulty;
        selected_difficulty = (Difficulty)Array.FindLastIndex(difficulties, row => row.Stored <= difficulty);
        selected_vhs = Stored.GetChoice("vhs", VHS.off);
        selected_powerups = Settings.powerups;
        ShowAll();
    }

    private void ShowAll()
    {
        controller_text.Key = selected_controller == Controller.type2 ? "Type 2" : "Type 1";
        duration_text.Text = $"{matchData.Minutes[(int)selected_duration]} <text=Minutes Short>";
        language_text?.Key = languages[(int)selected_language].Text;
        difficulty_text.Key = difficulties[(int)selected_difficulty].Text;
        vhs_text.Key = pictures[(int)selected_vhs];
        powerups.IsOn = selected_powerups;
        sound.IsOn = Settings.music;
    }

    // ---- update methods, one per row

    public void updateController()
    {
        Settings.controller = selected_controller == Controller.type2 ? matchData.Controller.type2 : matchData.Controller.type1;
        ApplyController();
        Stored.SetInt("controller", (int)Settings.controller);
        ShowAll();
    }

    /// <summary>Applies the button layout to all players.</summary>
    private static void ApplyController()
    {
        bool isSecond = Settings.controller == matchData.Controller.type2;
        foreach (var person in Controls.Players)
        {
            person.EnableMap("Game", "Default", !isSecond);
            person.EnableMap("Game", "Type2", isSecond);
        }

        TextPictures.Refresh();
    }

    public void updateDuration()
    {
        Settings.duration = (matchData.Duration)selected_duration;
        Stored.SetInt("duration", (int)Settings.duration);
        ShowAll();
    }

    public void updateLanguage()
    {
        var row = languages[(int)selected_language];
        Texts.Language = row.Code;
        Settings.language = row.Stored;
        Stored.SetInt("language", (int)row.Stored);
        ShowAll();
    }

    /// <param name="code">One of <see cref="Texts.Languages"/>.</param>
    public void SetLanguage(string code)
    {
        selected_language = (Language)Array.FindIndex(languages, row => row.Code == code);
        updateLanguage();
    }

    public void updateDifficulty()
    {
        Settings.difficulty = difficulties[(int)selected_difficulty].Stored;
        Stored.SetInt("difficulty", (int)Settings.difficulty);
        if (generalPauseScript != null)
            SimpleGameManager.Instance.UpdateDificulty();
        ShowAll();
    }

    public void updateVHS()
    {
        Settings.VHSFilter = (matchData.Filter)selected_vhs;
        if (generalPauseScript != null)
            SimpleGameManager.Instance.useVHSIngame = Settings.VHSFilter;
        cameraMan?.SetFilters((int)selected_vhs);
        Stored.SetInt("vhs", (int)selected_vhs);
        ShowAll();
    }

    public void updatePowerUps()
    {
        Settings.powerups = selected_powerups;
        Stored.SetInt("powerups", selected_powerups ? 1 : 0);
        ShowAll();
    }

    /// <summary>Toggles music and sound effects together.</summary>
    public void updateMusic()
    {
        bool on = !Settings.music;
        Settings.music = Settings.sfx = on;
        var menu = UISoundManager.Instance;
        if (on)
        {
            menu.StartAmbient();
            menu.returnStreamPlaying();
        }
        else
        {
            menu.stopStreamPlaying();
            menu.StopAmbient();
            menu.StopAllSounds();
            if (GameSoundManager.Instance is { IsAlive: true } match)
                match.Silence(); // the crowd restarts by itself when sound is on again
        }

        Stored.SetInt("music", on ? 1 : 0);
        Stored.SetInt("sfx", on ? 1 : 0);
        ShowAll();
    }

    // ---- credits and closing

    public void ShowCredits()
    {
        Credits ??= OptionsScreen.BuildCredits(panel.Parent!);
        Credits.Active = true;
        panel.Active = false;
        inCredits = true;
        creditsSince = Time.RealNow;
        var names = ScreenLayout.FindPlace(Credits, "names");
        names.AnchoredPosition = new Vector2(0, -CreditsRise);
        creditsAnimation = Tweens.MoveY(names, 0, CreditsSeconds).RealTime();
        EventManager.TriggerEvent(GameEvents.Credits);
    }

    public void HideCredits()
    {
        creditsAnimation?.Stop();
        Credits?.Active = false;
        panel.Active = true;
        inCredits = false;
        Controls.LetGo(); // the press that ended the credits must not change a setting
        CreditsClosed?.Invoke();
    }

    public void CloseOptions()
    {
        Object.Active = false;
        generalPauseScript?.VolverAMenuPausa();
    }

    protected override void OnFrame()
    {
        device?.Sprite = Resources.Need<Sprite>(Controls.LastUsed.UsesKeyboard ? "Icons/keyboard" : "Icons/controller");
        bool endsCredits = inCredits && Controls.AnyPressed && Time.RealNow > creditsSince; // any button or click, but not the press that opened them
        if (!endsCredits && !(answersBack && MenuInput.Reaches(Object) && controllersManager.Anybody("Back")))
            return;
        MenuInput.Sound("Back");
        GoBack();
    }

    private void GoBack()
    {
        if (inCredits)
            HideCredits();
        else
            CloseOptions();
    }
}
