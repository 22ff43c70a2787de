/*
 * Keeps the passer running to the ball on each frame, before the kick logic and then the distance
 * check.
 */
namespace Sevens.PlayerStates;

/// <summary>Passes a ball that nobody has, first time.</summary>
public class GamePlayerState_LoosePassing : GamePlayerState_Passing
{
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        // Set after base.Enter, so this move function is the one that stays.
        player.mover.MoveFunction = player.mover.FollowBallMove;
    }

    protected override void OnFrame()
    {
        RunToBall();
        base.OnFrame();
        CheckLooseDistance();
    }

    protected override bool CancelButton() => false;

    protected override void ShootAnimation(float charge, Vector3 velocity, bool direct) => base.ShootAnimation(charge, velocity, StrikesAtOnce());
}
