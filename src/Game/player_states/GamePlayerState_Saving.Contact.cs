namespace Sevens.PlayerStates;

// From take-off to the end: the throw, the ball, the ground.
public partial class GamePlayerState_Saving
{
    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() { }

    public override void OnPlayerTriggerEnter(Collider other) { }

    protected bool GroundCondition() => false;

    protected void AddToGround() { }

    protected void WaitAnimation(bool forceAnimation) { }
}
