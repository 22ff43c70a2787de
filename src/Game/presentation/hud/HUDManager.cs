namespace Sevens.Presentation;

/// <summary>Clock, score and countries of a match, and the mark where a high ball will come down.</summary>
public class HUDManager : Component
{
    public SceneObject ballPrediction = null!;

    /// <summary>Shortest time for which the mark stays.</summary>
    public float minTimeShowing = 0.1f;

    // ---- the home side, then the away side

    public Image plate = null!;
    public Image plate2 = null!;
    public Image flag = null!;
    public Image flag2 = null!;
    public Label teamName = null!;
    public Label teamName2 = null!;

    /// <summary>Score element 1.</summary>
    public Label teamScore = null!;

    /// <summary>Score element 0.</summary>
    public Label teamScore2 = null!;

    /// <summary>The plates of people: four of side 0, then four of side 1.</summary>
    public RectTransform[] people = [];

    // ---- words over the picture that end with their phase

    public SceneObject goal = null!;
    public SceneObject goalKick = null!;
    public SceneObject corner = null!;

    public Label clockText = null!;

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

    /// <summary>The plate wears the colour of the shirt.</summary>
    public static void Show(matchData.Team team, matchData.Team other, Image plate, Image flag, Label name)
    {
        plate.Color = KitChoice.PlateOf(team, other);
        flag.Sprite = team.country!.uiFlag;
        name.Key = "Countries/" + team.country.longName;
    }

    protected override void OnFrame()
    {
        if (isSecondTime != SimpleGameManager.Instance.isSecondTime)
            ExchangePeople();
        if (!ballPrediction.Active)
            return;
        timeShowing += Time.Delta;
        if (timeShowing > minTimeShowing && SimpleGameManager.Instance.ball.onGround)
            ballPrediction.Active = false;
    }

    /// <summary>The teams have changed ends: their people stay below their score.</summary>
    private void ExchangePeople()
    {
        isSecondTime = !isSecondTime;
        int half = people.Length / 2;
        for (int i = 0; i < half; i++)
        {
            var (left, right) = (people[i], people[i + half]);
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

    /// <summary>The shoot-out has no time.</summary>
    public void HideClock()
    {
        shownSecond = -1;
        clockText.Text = "";
    }

    public void ResetText()
    {
        teamScore.Text = teamScore2.Text = "0";
        SetClock(0);
    }

    public void clearInfo() => goal.Active = goalKick.Active = corner.Active = false;

    // ---- where a high ball comes down

    public void ShowBallPrediction(Vector3 destiny)
    {
        ballPrediction.Transform.Position = destiny;
        ballPrediction.Active = true;
        timeShowing = 0;
    }

    /// <summary>Where the ball is back at the height at which it is now, if the air does not slow it.</summary>
    public void ShowBallPrediction()
    {
        var ball = SimpleGameManager.Instance.ball;
        float seconds = -2 * ball.rb.Velocity.Y / Physics.Gravity.Y;
        ShowBallPrediction((ball.Transform.Position + ball.rb.Velocity * seconds).Flat());
    }
}
