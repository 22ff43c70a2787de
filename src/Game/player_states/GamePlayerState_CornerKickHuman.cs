namespace Sevens.PlayerStates;

/// <summary>A person's corner: he moves the receiver about and chooses between lob and pass.</summary>
public class GamePlayerState_CornerKickHuman : GamePlayerState
{
    /// <summary>How the taker's model is turned, in degrees.</summary>
    public Vector3 facingDirection;

    protected Action? OnUpdate;
    protected float timeCounter;
    protected GamePlayer playerPass = null!;
    protected float buttonDelay;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() => player.rb.Velocity = Vector3.Zero;

    protected void HumanUpdate() { }

    protected void OnChangeButton() { }

    protected void LateCameraPass() => player.manager.gameCamera.SetTargetObject(player.debugShooting);
}
