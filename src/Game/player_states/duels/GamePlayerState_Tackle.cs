namespace Sevens.PlayerStates;

/// <summary>
/// The standing tackle. If the ball is within reach in the first frame, the carrier falls and the ball is loose.
/// </summary>
public class GamePlayerState_Tackle : GamePlayerState
{
    public float duration = 0.45f;

    /// <summary>Squared reach to the ball, from the tackle collider and from where he stands.</summary>
    public float sqrHitDistance = 0.65f;

    private bool alreadyHit;
    private float counter;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        alreadyHit = false;
        player.enableAreaColliders(false);
        player.enableTackleCollider(true);
        player.mover.MoveFunction = StandStill;
        player.animator.FadeTo("Small Tackle");
        counter = duration;
        player.rb.Velocity = Vector3.Zero;
    }

    public override void Leave()
    {
        base.Leave();
        player.enableTackleCollider(false);
        player.enableAreaColliders(true);
    }

    protected override void OnFrame()
    {
        player.OnSwitchInput(dontGoAuto: true, force: false);
        counter -= Time.Delta;
        if (counter <= 0)
        {
            player.GoOn();
        }
        else if (!alreadyHit)
        {
            alreadyHit = true;
            PutFootIn();
        }
    }

    private void PutFootIn()
    {
        var carrier = ball.Dribbler;
        if (!carrier.Exists() || carrier.CurrentState is GamePlayerState_DodgeAir || !player.manager.CheckGoalkeeperHit(carrier)
            || !Reaches(player.tackleCollider.Transform) && !Reaches(player.Transform))
            return;
        EventManager.TriggerEvent(GameEvents.Tack, player);
        carrier.GetHit("getting Hit");
        ball.BreakLoose();
    }

    // From his own place, too: who stands on the ball would put his foot beyond it, again and again.
    private bool Reaches(Transform from) => Vector3.DistanceSquared(ball.Transform.Position, from.Position) < sqrHitDistance;

    public override bool CanBeSwitchTo() => false;
}
