namespace Sevens.PlayerStates;

/// <summary>The one-button kick at a ball that nobody has: a swipe shoots, anything else passes.</summary>
public class GamePlayerState_SolveLooseInput : GamePlayerState_Kicking
{
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnPhysicsStep() { }

    protected override void ShootBall(bool wasShoot, bool wasCenter, bool superShoot) { }
}
