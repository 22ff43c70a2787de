namespace Sevens.Presentation;

/// <summary>Base class of the result screens: countries, score, coaches and match statistics.</summary>
public abstract class MatchSummary : Component
{
    private static readonly Vector3 behindTheCamera = new(0, 0, -300);

    /// <summary>Tells how many players to poll for input.</summary>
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

    /// <summary>The plates for passes, shots, tackles and corners.</summary>
    public Image[] statsHome = [];

    public Image[] statsAway = [];

    /// <summary>Seconds for which input is ignored, so that a last press from the match does not choose a button.</summary>
    public float inputDelay = 0.7f;

    private float inputDelayCounter;

    /// <summary>A button has been chosen.</summary>
    protected bool IsClosed { get; private set; }

    protected override void OnFirstFrame()
    {
        var game = SimpleGameManager.Instance;
        Show(game.team1.country!, flagHome, nameHome, DTHome, DTHomeName);
        Show(game.team2.country!, flagAway, nameAway, DTAway, DTAwayName);
        scoreHome.Text = game.score[1].ToString();
        scoreAway.Text = game.score[0].ToString();

        ShowHud(false);
        ShowStadium(true);

        var stats = GameStats.Instance;
        int[][] counts = [stats.Passes, stats.Shots, stats.Tackles, stats.Corners];
        for (int i = 0; i < counts.Length; i++)
        {
            Show(statsHome[i], counts[i][0], counts[i][1]);
            Show(statsAway[i], counts[i][1], counts[i][0]);
        }
    }

    /// <summary>
    /// Shows the stadium behind the summary, or the match again. Ball, footballers and referee are not drawn behind it: heads and feet would
    /// show between the buttons.
    /// </summary>
    public static void ShowStadium(bool show)
    {
        Scenes.Find<CameraManager>()!.changeToCam(show ? "resultCamera" : "MainCamera");
        SimpleGameManager.Instance.ball.Object.Active = !show;
        Scenes.Find<GoalCelebration>()!.End();
        var people = new List<Human>();
        Scenes.FindAll(people);
        foreach (var man in people)
            man.modelTransform.DrawnPose = show ? (behindTheCamera, Quaternion.Identity) : null;
    }

    private static void ShowHud(bool show) => Tweens.Fade(SimpleGameManager.Instance.hudManager.Object.Get<CanvasGroup>()!, show ? 1 : 0, 0.3f);

    private static void Show(ScriptableCountry country, Image flag, Label name, Figure coach, Label coachName)
    {
        country.ShowOn(flag, name);
        Coaches.Greet(country, coach, coachName);
    }

    /// <summary>Shows a statistic and highlights it if it is the higher one.</summary>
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

    /// <summary>Closes the screen and runs the callback, only once even if several players press in the same frame.</summary>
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
