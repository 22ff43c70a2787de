namespace Sevens.PlayerStates;

/// <summary>The one-button kick at a loose ball: a swipe shoots, anything else passes.</summary>
public class GamePlayerState_SolveLooseInput : GamePlayerState_OneButtonKick
{
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.mover.SetFacingBall();
        player.mover.SetAnimationMethod(0);
        player.mover.MoveFunction = player.mover.FollowBallMove;

        // At a set piece he stands still while charging.
        if (player.manager.CurrentState is not GameManagerState_PlayOn)
            player.mover.SetMovementMethod(-1);
    }

    protected override void OnPhysicsStep()
    {
        if (KickBallCondition())
        {
            ShootBall(wasShoot: false, wasCenter: false, superShoot: false);
            return;
        }

        OnChargeBar();
        player.mover.Step(1);
    }

    protected override void ChooseKick()
    {
        // A drag shot starts a new charge.
        var gesture = player.PlayerInput.gesture;
        float charged = gesture.isDrawn ? 0 : chargeTime - chargeTimeLeft;
        if (gesture.gestureIsSwipe)
            player.SetState<GamePlayerState_LooseBallStrike>(FSMData.Shot(charged, showsBar: true, direction: player.GetShootingDirection()));
        else
            player.SetState<GamePlayerState_LoosePassing>(FSMData.Pass());
    }
}
