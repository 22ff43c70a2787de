/*
 * Keeps the tuning and the four animation sets for blocking an attacker, hands those sets to the
 * player together with the mover's ball-facing method, and resets the mover when the state ends.
 */
namespace Sevens.PlayerStates;

/// <summary>Stands in a given attacker's way.</summary>
public class GamePlayerState_AutoDefenseBlock : GamePlayerState
{
    /// <summary>Squared: he stops blocking when the ball is nearer.</summary>
    public float attackDistance = 200;

    /// <summary>Before the attacker, towards the own goal.</summary>
    public float blockOffset = 2;

    public float blockDistanceInterpolation = 0.8f;
    public float moveBlockOffsetX = 0.3f;
    public float moveBlockOffsetY = 1;
    public float timeBlockMove = 1.5f;
    public float distanceToRun = 100;
    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    protected bool movingBlock;
    protected float timeCounter = -1;
    protected GamePlayer closesAttaker = null!;

    /// <param name="data">gamePlayerData: the attacker.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave()
    {
        base.Leave();
        // The mover belongs to the player and outlives this state, so without the reset its
        // settings could carry over into the next one.
        player.ResetMover();
    }

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() { }

    /// <summary>
    /// The four sets are told apart only by position: forward, backwards, left, right. All are
    /// string arrays, so a swapped pair would still compile.
    /// </summary>
    protected virtual void AnimationMethod() =>
        player.SetAnimationMethod(0, 1, player.mover.SetFacingBall, forwardAnimations, backwardsAnimations, leftAnimations, rightAnimations);

    protected virtual Vector3 getBlockPoint() => Vector3.Zero;
}
