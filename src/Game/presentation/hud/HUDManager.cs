namespace Sevens.Presentation;

/// <summary>The HUD's clock, score and team plates, and the ball's landing marker.</summary>
public partial class HUDManager : Component
{
    public SceneObject ballPrediction = null!;

    /// <summary>Minimum seconds for which the landing marker is shown.</summary>
    public float minTimeShowing = 0.1f;

    // ---- the home side, then the away side

    public Image plate = null!;
    public Image plate2 = null!;
    public Image flag = null!;
    public Image flag2 = null!;
    public Label teamName = null!;
    public Label teamName2 = null!;

    /// <summary>The home club's goals, <c>score[1]</c>.</summary>
    public Label teamScore = null!;

    /// <summary>The away club's goals, <c>score[0]</c>.</summary>
    public Label teamScore2 = null!;

    /// <summary>The players' name plates: four of side 0, then four of side 1.</summary>
    public RectTransform[] people = [];

    // ---- banners that clearInfo hides when their phase ends

    public SceneObject goal = null!;
    public SceneObject goalKick = null!;
    public SceneObject corner = null!;

    public Label clockText = null!;

    /// <summary>Shown while the clock stands because an attack may still be finished.</summary>
    public SceneObject lastAttack = null!;

    private float timeShowing = 0.1f;
    private int shownSecond = -1;
    private bool isSecondTime;

    protected override void OnFirstFrame()
    {
        ballPrediction.Active = false;
        SetClock(0);
        var game = SimpleGameManager.Instance;
        Show(game.team1, game.team2, plate, flag, teamName);
        Show(game.team2, game.team1, plate2, flag2, teamName2);
    }

    /// <summary>Fills a team plate with flag, name and kit colour.</summary>
    public static void Show(matchData.Team team, matchData.Team other, Image plate, Image flag, Label name)
    {
        plate.Color = KitChoice.PlateOf(team, other);
        flag.Sprite = team.country!.uiFlag;
        team.country.WriteName(name);
    }

    protected override void OnFrame()
    {
        var game = SimpleGameManager.Instance;
        bool isAddedTimeKnown = !game.isSecondTime || game.timeadd; // until then it is not the last attack
        lastAttack.Active = game is { lastAttack: > 0, CurrentState: GameManagerState_PlayOn } && isAddedTimeKnown;
        if (isSecondTime != game.isSecondTime)
            ExchangePeople();
        if (!ballPrediction.Active)
            return;
        timeShowing += Time.Delta;
        if (timeShowing > minTimeShowing && game.ball.onGround)
            ballPrediction.Active = false;
    }

    /// <summary>Swaps the name plates at half-time, so that each stays on its club's side of the HUD.</summary>
    private void ExchangePeople()
    {
        isSecondTime = !isSecondTime;
        int half = people.Length / 2;
        for (int i = 0; i < half; i++)
        {
            var left = people[i];
            var right = people[i + half];
            (left.AnchorMin, left.AnchorMax, right.AnchorMin, right.AnchorMax) = (right.AnchorMin, right.AnchorMax, left.AnchorMin, left.AnchorMax);
            (left.AnchoredPosition, right.AnchoredPosition) = (right.AnchoredPosition, left.AnchoredPosition);
        }
    }

    /// <param name="time">Match seconds.</param>
    public void SetClock(float time)
    {
        int second = (int)time;
        if (second == shownSecond)
            return;
        shownSecond = second;
        clockText.Text = $"{second / 60:00}:{second % 60:00}";
    }

    /// <summary>Hides the clock for the shoot-out.</summary>
    public void HideClock()
    {
        shownSecond = -1;
        clockText.Text = "";
    }

    public void clearInfo() => goal.Active = goalKick.Active = corner.Active = false;

    // ---- the landing marker

    public void ShowBallPrediction(Vector3 destiny)
    {
        ballPrediction.Transform.Position = destiny;
        ballPrediction.Active = true;
        timeShowing = 0;
    }
}
