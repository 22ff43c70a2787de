/*
 * Fills in team names and flags on the first frame, then changes only when called, apart from the
 * landing mark, which OnFrame hides again. ShowBallPrediction and OnFrame share timeShowing, the
 * mark's age in seconds. SetClock and HideClock share shownSecond, which spares rewriting the
 * label within a second.
 */
namespace Sevens.Presentation;

/// <summary>Clock, score and banners of the match, and the mark where a high ball will come down.</summary>
public class HUDManager : Component
{
    public SceneObject ballPrediction = null!;

    /// <summary>Shortest time for which the mark stays.</summary>
    public float minTimeShowing = 0.1f;

    public Label teamName = null!;
    public Label teamName2 = null!;
    public Image flag = null!;
    public Image flag2 = null!;

    /// <summary>Score element 1, and element 0.</summary>
    public Label teamScore = null!;

    public Label teamScore2 = null!;
    public SceneObject goal = null!;
    public SceneObject goalKick = null!;
    public SceneObject corner = null!;
    public Label clockText = null!;

    private float timeShowing = 0.1f;
    private int shownSecond = -1;

    protected override void OnFirstFrame()
    {
        // Both teams need their country by now. A mark shown before the first frame is hidden
        // here.
        ballPrediction.Active = false;
        var game = SimpleGameManager.Instance;
        Name(game.team1.country!, teamName, flag);
        Name(game.team2.country!, teamName2, flag2);
    }

    protected override void OnFrame()
    {
        if (!ballPrediction.Active)
            return;
        timeShowing += Time.Delta;
        // Both conditions must hold: a ball that has not yet left the ground would otherwise hide
        // a new mark at once.
        if (timeShowing > minTimeShowing && SimpleGameManager.Instance.ball.onGround)
            ballPrediction.Active = false;
    }

    private static void Name(ScriptableCountry country, Label name, Image flag)
    {
        name.Key = "Countries/" + country.longName;
        flag.Sprite = country.uiFlag;
    }

    /// <param name="time">Match seconds.</param>
    public void SetClock(float time)
    {
        // The cast drops the fraction: 125.7 becomes 125 and shows as "02:05".
        int second = (int)time;
        if (second == shownSecond)
            return;
        shownSecond = second;
        clockText.Text = $"{second / 60:00}:{second % 60:00}";
    }

    /// <summary>The shoot-out has no time.</summary>
    public void HideClock()
    {
        // No match second equals -1, so the next SetClock writes the text even if the second is
        // the one shown before.
        shownSecond = -1;
        clockText.Text = "";
    }

    public void clearInfo()
    {
        goal.Active = false;
        goalKick.Active = false;
        corner.Active = false;
    }

    public void ShowBallPrediction(Vector3 destiny)
    {
        ballPrediction.Transform.Position = destiny;
        ballPrediction.Active = true;
        // Restarts the minimum time, also for a mark that is already visible.
        timeShowing = 0;
    }
}
