namespace Sevens.Presentation;

// Single operations that nothing calls, of classes that the game uses.

public partial class CameraFollow
{
    /// <summary>Changes the follow target.</summary>
    public void SetActiveTransform(Transform t) => target = t;
}

public partial class HUDManager
{
    public void ResetText()
    {
        teamScore.Text = teamScore2.Text = "0";
        SetClock(0);
    }

    /// <summary>Marks where the ball returns to its current height, ignoring air drag.</summary>
    public void ShowBallPrediction()
    {
        var ball = SimpleGameManager.Instance.ball;
        float seconds = -2 * ball.rb.Velocity.Y / Physics.Gravity.Y;
        ShowBallPrediction((ball.Transform.Position + ball.rb.Velocity * seconds).Flat());
    }
}

public partial class pauseGame
{
    public void ActivatePause(bool b) => activePause = b;
}

public partial class endGameUI
{
    public void ShowYouWinWorldCup() => YouWinWorldCup.Active = true;
}
