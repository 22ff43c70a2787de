namespace Sevens.Presentation;

/// <summary>What a match came to, on the screens that follow it: countries, goals, coaches, and who did more of what.</summary>
public abstract class MatchSummary : Component
{
    /// <summary>As many people are asked for their buttons as it says.</summary>
    public controllersManager controlMan = null!;

    // ---- the home side, then the away side

    public Image flagHome = null!;
    public Image flagAway = null!;
    public Label nameHome = null!;
    public Label nameAway = null!;
    public Label scoreHome = null!;
    public Label scoreAway = null!;
    public Figure DTHome = null!;
    public Figure DTAway = null!;
    public Label DTHomeName = null!;
    public Label DTAwayName = null!;

    /// <summary>Passes, shots, tackles, corners: the plates on which their numbers stand.</summary>
    public Image[] statsHome = [];

    public Image[] statsAway = [];

    /// <summary>Seconds for which nobody is heard: whoever was just shooting did not mean to choose.</summary>
    public float inputDelay = 0.7f;

    private float inputDelayCounter;

    /// <summary>Somebody has chosen.</summary>
    protected bool IsClosed { get; private set; }

    protected override void OnFirstFrame()
    {
        var game = SimpleGameManager.Instance;
        Show(game.team1.country!, flagHome, nameHome, DTHome, DTHomeName);
        Show(game.team2.country!, flagAway, nameAway, DTAway, DTAwayName);
        (scoreHome.Text, scoreAway.Text) = (game.score[1].ToString(), game.score[0].ToString());

        ShowHud(false);

        var stats = GameStats.Instance;
        int[][] counts = [stats.Passes, stats.Shots, stats.Tackles, stats.Corners];
        for (int i = 0; i < counts.Length; i++)
        {
            Show(statsHome[i], counts[i][0], counts[i][1]);
            Show(statsAway[i], counts[i][1], counts[i][0]);
        }
    }

    private static void ShowHud(bool show) => Tweens.Fade(SimpleGameManager.Instance.hudManager.Object.Get<CanvasGroup>()!, show ? 1 : 0, 0.3f);

    private static void Show(ScriptableCountry country, Image flag, Label name, Figure coach, Label coachName)
    {
        country.ShowOn(flag, name);
        Coaches.Greet(country, coach, coachName);
    }

    /// <summary>Whoever did more stands on yellow.</summary>
    private static void Show(Image plate, int own, int other)
    {
        plate.Object.GetBelow<Label>()!.Text = own.ToString();
        plate.Color = plate.Color.Faded(own > other ? 1 : 0);
    }

    protected override void OnFrame()
    {
        if (inputDelayCounter < inputDelay)
        {
            inputDelayCounter += Time.Delta;
            return;
        }

        FollowMouse();
        int count = controlMan.connectedCount;
        for (int id = 0; id < count && !IsClosed; id++)
            Read(Controls.Player(id));
    }

    protected abstract void Read(InputPlayer person);

    protected abstract void FollowMouse();

    /// <summary>Once: two people may press in the same moment, and one of them may click.</summary>
    protected void Close(Action? callback)
    {
        if (IsClosed)
            return;
        IsClosed = true;
        EventManager.TriggerEvent(GameEvents.UISelect);
        ShowHud(true);
        callback?.Invoke();
        Object.Destroy();
    }

    protected static bool IsUnderMouse(buttonMenu button) => Focus.Hovered.Exists() && Focus.Hovered.Object == button.Object;
}
