namespace Sevens.PlayerStates;

/// <summary>
/// The one-button kick: charges, then picks the kick on release. A swipe shoots, a short press passes, a long press
/// lobs.
/// </summary>
public class GamePlayerState_SolveKicking : GamePlayerState_OneButtonKick
{
    /// <summary>A goalkeeper who had the ball in his hands.</summary>
    protected bool isGKAndGrabbing;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        isGKAndGrabbing = player.iidd == 0 && player.PreviousState is GamePlayerState_GoalKeeperGrabbing;
    }

    protected override void OnPhysicsStep()
    {
        if (KickBallCondition())
            ShootBall(wasShoot: false, wasCenter: false, superShoot: false);
        else
            OnChargeBar();
    }

    protected override void ChooseKick()
    {
        // Drag shots and lobs start fully charged; passes and stick shots keep the charge so far.
        var gesture = player.PlayerInput.gesture;
        if (gesture.gestureIsSwipe)
        {
            float charged = gesture.isDrawn ? chargeTime : chargeTime - chargeTimeLeft;
            var shot = FSMData.Shot(charged, direction: player.GetShootingDirection());
            player.SetState<GamePlayerState_Shooting>(FromHandsIfHeld(shot, "Goalkeeper Placing Ball"));
        }
        else if (Charge < player.manager.GetTouchInputHandler()!.chargeFactorToLob)
        {
            player.SetState<GamePlayerState_Passing>(FromHandsIfHeld(FSMData.OneButtonPass(chargeTime, chargeTimeLeft), "Goalkeeper Pass"));
        }
        else
        {
            player.SetState<GamePlayerState_Lobbing>(FromHandsIfHeld(FSMData.Lob(charged: chargeTime), "Goalkeeper Placing Ball"));
        }
    }

    private FSMData FromHandsIfHeld(FSMData data, string animation) => isGKAndGrabbing ? data.FromHands(animation) : data;
}
