namespace Sevens.PlayerStates;

/// <summary>The goalkeeper's dive at a penalty, and what he thinks of the result.</summary>
public class GamePlayerState_SavingPenalties : GamePlayerState
{
    /// <summary>To the side.</summary>
    public float velocity = 2.5f;

    /// <summary>Up to this he stays in the middle.</summary>
    public float centerOffset = 0.2f;

    public float centerJumpStr = 8;
    public float diagonalJumpStr = 13;

    // Below the first a save is low, below the second at middle height.
    public float division1 = 0.3f;
    public float division2 = 0.6f;

    /// <summary>Off the line, towards the ball.</summary>
    public float xOffset = 0.5f;

    /// <summary>The dive is corrected towards the shot.</summary>
    public bool help;

    public float brakeStr = 0.1f;

    /// <summary>Written by the phase when the kick is decided.</summary>
    public bool wasGoal;

    protected string currentAnimationName = "";
    protected bool centered;
    protected bool bottomSave;
    protected bool downThrow;
    protected float counterTime;

    /// <param name="data">vector3Data: x how high, y to which side.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    public override void OnPlayerTriggerEnter(Collider other) { }

    protected void AddToGround() { }

    protected void waitAnimation() { }

    protected void CheckNextState() { }
}
