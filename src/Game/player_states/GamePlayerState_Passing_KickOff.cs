/*
 * Makes the kick-off a pass whose end starts open play: Leave first ends the pass, then puts the
 * manager into GameManagerState_PlayOn.
 */
namespace Sevens.PlayerStates;

/// <summary>A person's kick-off: to whoever stands nearest.</summary>
public class GamePlayerState_Passing_KickOff : GamePlayerState_Passing
{
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave()
    {
        base.Leave();
        player.manager.SetState<GameManagerState_PlayOn>(null);
    }

    protected override Vector3 GetBallVelocityOnKick(float chargeFactor) => Vector3.Zero;

    protected override void OnWaitAnimation()
    {
        base.OnWaitAnimation();
        // Comes after the base step, so he stands still whatever speed that left him.
        player.rb.Velocity = Vector3.Zero;
    }

    protected override void TargetNextState(GamePlayer target) { }
}
