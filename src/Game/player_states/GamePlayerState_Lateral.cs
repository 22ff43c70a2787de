namespace Sevens.PlayerStates;

/// <summary>Takes a throw-in: holds the ball, lets a person choose and charge, and throws when the animation does.</summary>
public class GamePlayerState_Lateral : GamePlayerState
{
    public float chargeTime = 2;
    public float chargeMultiplier = 1;
    public float minStrength = 8;
    public float maxStrength = 18;

    /// <summary>Upward.</summary>
    public float yStrength = 5;

    /// <summary>Seconds for which the computer holds the ball.</summary>
    public float iaTimeToRelease = 2;

    protected Action? OnUpdate;
    protected float exitTimeCounter;
    protected bool exit;
    protected bool release;
    protected float chargeTimeLeft;
    protected float timeCounter;

    /// <summary>The ball is still in his hand.</summary>
    protected bool idle;

    protected GamePlayer playerPass = null!;
    protected GamePlayer playerSelected = null!;
    protected float buttonDelay;
    protected float iaCounter;
    protected bool onePlayerTeam;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() => OnUpdate?.Invoke();

    protected override void OnPhysicsStep() => player.rb.Velocity = Vector3.Zero;

    protected void HumanUpdate() { }

    protected void IAUpdate() { }

    /// <summary>"change" picks another receiver.</summary>
    protected void OnChangeButton() { }

    protected void LateCameraPass() => player.manager.gameCamera.SetTargetObject(player.debugShooting);
}
