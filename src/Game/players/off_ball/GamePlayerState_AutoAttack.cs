namespace Sevens.Players;

/// <summary>
/// Offers himself while a team-mate has the ball: keeps his place in the attack, shakes off his marker, keeps clear of the others,
/// and runs at a loose ball.
/// </summary>
public class GamePlayerState_AutoAttack : GamePlayerState
{
    // Distances are squared.

    /// <summary>How far he follows the ball along the pitch, and the same for defenders.</summary>
    public float interpolation = 0.8f;

    public float interpolationDefender = 0.8f;

    // Against a marker he stands, drifts or sprints away, each for a random time up to these.
    public float evadeMaxTime = 3.1f;
    public float stayMaxTime = 6;
    public float stayChance = 0.3f;
    public float runStrenght = 3;

    public float distanceToRun = 300;
    public float sqrDistToDodgeTeammates = 130;
    public float sqrDistanceToAvoidDefense = 300;
    public float sqrDistanceToLook4LooseBall = 300;

    /// <summary>Seconds between two looks around.</summary>
    public float tick = 1;

    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    protected bool stayMarked;
    protected bool allowRun = true;
    protected Vector3 refPivotPoint;
    protected float runCounter;
    protected float counter;
    protected float runningCounter;
    protected bool ia;
    protected bool iaLooseShot;
    protected GamePlayer? closesDefense;
    protected readonly List<GamePlayer> allysList = [];

    protected float Interpolation => player.isDefender ? interpolationDefender : interpolation;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave()
    {
        base.Leave();
        player.ResetMover();
    }

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() { }

    protected virtual void AnimationMethod() =>
        player.SetAnimationMethod(0, 1, player.mover.SetFacingBall, forwardAnimations, backwardsAnimations, leftAnimations, rightAnimations);

    /// <summary>He starts to run once a second at most, and stops at once.</summary>
    protected void SetRunning(bool run) { }

    protected Vector3 GetDodgeTeammatesVector() => Vector3.Zero;

    protected virtual Vector3 getWaipointDirection() => Vector3.Zero;

    protected virtual Vector3 getBallDirection() => Vector3.Zero;
}
