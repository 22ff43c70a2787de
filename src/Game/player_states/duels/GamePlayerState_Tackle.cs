namespace Sevens.PlayerStates;

/// <summary>
/// The standing tackle. If the ball is within reach in the first frame, the carrier falls and the ball is loose.
/// </summary>
public class GamePlayerState_Tackle : GamePlayerState
{
    public float duration = 0.45f;

    /// <summary>Squared reach from the tackle collider to the ball.</summary>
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
            || Vector3.DistanceSquared(ball.Transform.Position, player.tackleCollider.Transform.Position) >= sqrHitDistance)
            return;
        EventManager.TriggerEvent(GameEvents.Tack, player);
        carrier.GetHit("getting Hit");
        ball.BreakLoose();
    }

    public override bool CanBeSwitchTo() => false;
}
