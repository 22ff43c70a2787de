namespace Sevens.PlayerStates;

/// <summary>The goalkeeper before a penalty. Where the stick points when the ball leaves, he dives.</summary>
public class GamePlayerState_PenaltyDefense : GamePlayerState
{
    /// <summary>Speed of the ball along the pitch below which he holds it standing.</summary>
    public float catchSpeed = 50;

    protected Action? onUpdate;
    protected bool alreadyHit;

    /// <summary>x: how high, y: to which side.</summary>
    protected Vector3 savingDirection;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave()
    {
        base.Leave();
        player.enableBlockColliders(false);
    }

    protected override void OnPhysicsStep() { }

    public override void OnPlayerTriggerEnter(Collider other) { }

    protected void OnHumanUpdate() { }

    protected void OnIAUpdate() { }
}
