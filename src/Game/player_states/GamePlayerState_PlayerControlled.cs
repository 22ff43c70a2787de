namespace Sevens.PlayerStates;

/// <summary>A person's man without the ball: he runs with the stick, and what the buttons do depends on who has the ball.</summary>
public class GamePlayerState_PlayerControlled : GamePlayerState
{
    public string[] forwardAnimations = [];

    /// <summary>By controller.</summary>
    protected outsideIndicator?[] outsideIndicators = new outsideIndicator?[4];

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected override void OnPhysicsStep()
    {
        player.mover.Step(1);
        player.UpdateRunningBar();
    }

    public override void OnPowerUpSpeed(bool active)
    {
        if (active)
            player.StartPlayerTrail();
        else
            player.StopPlayerTrail();
    }

    /// <summary>The arrow at the edge of the screen lets go of him.</summary>
    public void DisableHudPointer() { }

    /// <summary>The stick; pushed roughly towards a ball on the ground it means the ball.</summary>
    protected virtual Vector3 GetBallDirection() => player.mover.InputMove();
}
