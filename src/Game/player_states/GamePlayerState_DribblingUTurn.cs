namespace Sevens.PlayerStates;

/// <summary>Turns about with the ball. A button pressed meanwhile chooses the kick that follows.</summary>
public class GamePlayerState_DribblingUTurn : GamePlayerState
{
    /// <summary>What is left of his speed.</summary>
    public float speedMultiplier = 0.01f;

    protected Vector3 lastDirection;
    protected bool pass;
    protected bool shoot;
    protected bool lob;
    protected float passCounter;
    protected float shootCounter;
    protected float lobCounter;
    protected float chargeTime;

    /// <summary>Whether the turn may end now.</summary>
    protected Func<bool>? inputType;

    protected float iaTime;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() { }

    public override bool CanBeSwitchTo() => false;

    protected void GoDribbling() { }
}
