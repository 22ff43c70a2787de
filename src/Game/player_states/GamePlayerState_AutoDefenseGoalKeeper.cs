namespace Sevens.PlayerStates;

/// <summary>
/// A goalkeeper without the ball: stands between it and his goal, steps to slow balls, runs under high ones and decides when to dive.
/// </summary>
public class GamePlayerState_AutoDefenseGoalKeeper : GamePlayerState_AutoDefense
{
    /// <summary>Seconds he looks ahead.</summary>
    public float timeToEngageBall = 0.34f;

    /// <summary>By difficulty: seconds until he reacts to a shot.</summary>
    public float[] reactionTime = new float[4];

    // Squared speeds of the ball: below the first he reaches nothing, above the second he dives, above the third he leads it.
    public float throwDistanceRefOffset = 700;
    public float throwAtSqrMagnitud = 900;
    public float anticipationSpeed = 150;

    // Squared distances to the ball.
    public float throwSqrDistance = 150;
    public float maxThrowSqrDistance = 400;

    public float throwDistanceRefMultiplier = 0.7f;
    public float timeToDistanceAnticipateMultiplier = 100;

    public string[] forwardFarAnimations = [];
    public string[] leftFarAnimations = [];
    public string[] rightFarAnimations = [];

    protected bool looseBall;
    protected bool react;
    protected bool ballLooseCheck;
    protected float tick2 = 1;

    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() => base.OnFrame();

    protected override void OnPhysicsStep() { }

    protected override void CheckClearBall() { }

    protected override Vector3 getBallDirection() => base.getBallDirection();

    protected override Vector3 getWaipointDirection() => Vector3.Zero;

    /// <returns>False when the ball will come down out of his reach.</returns>
    protected bool CheckAnticipation() => false;
}
