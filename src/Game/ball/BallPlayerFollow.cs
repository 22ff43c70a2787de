namespace Sevens.Balls;

/// <summary>Carries the ball: draws it to a point before the feet, or holds it in the hands.</summary>
public sealed class BallPlayerFollow
{
    /// <summary>Squared distance from the point at which the ball rests on it.</summary>
    public const float EscapeDistance = 30;

    /// <summary>The carrying, once a physics step.</summary>
    public Action onUpdate = static () => { };

    private readonly Ball ball;
    private Transform? ballPoint;
    private bool followBall;

    public BallPlayerFollow(Ball ball) => this.ball = ball;

    /// <summary>It is held, not dribbled.</summary>
    public bool IsBallGrabbed => ball.Dribbler.Exists() && onUpdate != NormalUpdate;

    /// <param name="model">The carrier's, with a child "finalBall".</param>
    /// <param name="grabbing">In his hands.</param>
    public void SetNewPlayer(Transform model, bool grabbing) => ballPoint = model.Object.Child("finalBall")?.Transform;

    public void InitiateBallFollow()
    {
        if (ballPoint == null)
            Log.Error("No estaria agarrando el ball point del ghost ball si esta aca.");
        else
            followBall = true;
    }

    /// <summary>Lets go of it.</summary>
    public void NullUpdate() { }

    public void UnparentBall() { }

    /// <summary>It goes where the animation has it.</summary>
    public void SetGrabbingByAnimation() { }

    public void SetGrabbingByHand() { }

    public void StopAll() => followBall = false;

    private void NormalUpdate() => _ = followBall;
}
