namespace Sevens.PlayerStates;

/// <summary>The one-button kick: charges, and decides on release what it was. A swipe shoots, a short press passes, a long one lobs.</summary>
public class GamePlayerState_SolveKicking : GamePlayerState_Kicking
{
    /// <summary>A goalkeeper who had the ball in his hands.</summary>
    protected bool isGKAndGrabbing;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnPhysicsStep() { }

    protected override void ShootBall(bool wasShoot, bool wasCenter, bool superShoot) { }
}
