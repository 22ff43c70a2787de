namespace Sevens.Balls;

// Single operations that nothing calls, of classes that the game uses.

public sealed partial class BallPlayerFollow
{
    public void SetGrabbingByHand() => HoldAt(ball.Dribbler!.rightHand);

    // For the ball areas of menus.
    public void InitiateFollow() => StartFollow();

    public void StartFollow() => followPlayer = true;

    public void StartFollowWalking() => followPlayerWalking = true;
}
