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
            ShootBall(false, false, false);
        else
            OnChargeBar();
    }

    protected override void ChooseKick()
    {
        // Drag shots and lobs start fully charged; passes and stick shots keep the charge so far.
        var data = new FSMData { floatData = chargeTime, floatData2 = chargeTimeLeft };
        if (isGKAndGrabbing)
            data.stringData2 = "Goalkeeper Placing Ball";

        if (player.PlayerInput.gesture.gestureIsSwipe)
        {
            data.stringData = "shot";
            data.vector3Data = player.GetShootingDirection();
            if (!player.PlayerInput.gesture.isDrawn)
                data.floatData -= chargeTimeLeft;
            player.SetState<GamePlayerState_Shooting>(data);
        }
        else if (Charge < player.manager.GetTouchInputHandler()!.chargeFactorToLob)
        {
            data.stringData = "pass";
            data.boolData = true;
            if (isGKAndGrabbing)
                data.stringData2 = "Goalkeeper Pass";
            player.SetState<GamePlayerState_Passing>(data);
        }
        else
        {
            data.stringData = "lob";
            player.SetState<GamePlayerState_Lobbing>(data);
        }
    }
}
