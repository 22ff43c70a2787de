namespace Sevens.PlayerStates;

/// <summary>
/// A save: where the ball will be decides at the start whether he blocks or dives, and how high. Contact, landing and getting up follow.
/// </summary>
public partial class GamePlayerState_Saving : GamePlayerState
{
    /// <summary>Seconds he stays down after a ground save.</summary>
    public float downThrowTime = 0.7f;

    // How fast he throws himself, and at most: ground, middle, high, straight on.
    public float speedBottom = 4;
    public float speedMiddle = 2;
    public float speed = 1;
    public float centerSpeed = 2.4f;
    public float maxThrowSpeedDown = 7;
    public float maxMiddleThrowSpeed = 4;
    public float maxThrowSpeed = 10;
    public float maxCenterThrowSpeed = 10;
    public float maxCenterStaySpeed = 1;

    // Shares of his height: how much higher he jumps than the ball, and from where a save is a middle or a high one.
    public float sideJumpOffsetMiddle = 0.5f;
    public float sideJumpOffsetHigh = 2.5f;
    public float heightAnimation1 = 0.35f;
    public float heightAnimation2 = 0.7f;

    public float middleJumpMinimunStrenght = 3;

    /// <summary>Error of the computer's jumps; set by the difficulty.</summary>
    public float jumpStrengthRandomOffset;

    /// <summary>Half the width before his body that he covers without a dive.</summary>
    public float centerRadius = 0.5f;

    /// <summary>Cosine below which a save goes backwards.</summary>
    public float backThrowDot = 0.2f;

    /// <summary>Squared: from nearer he has no time to dive.</summary>
    public float reactionSqrDistance = 150;

    /// <summary>Squared speed of the ball below which he holds it.</summary>
    public float catchSpeed = 50;

    public bool slowMotion = true;

    protected bool centered;
    protected bool centerDown;
    protected bool backThrow;
    protected bool middleThrow;
    protected bool bottomSave;
    protected bool saveDirection;

    /// <summary>The ball bounces off him, whatever he does.</summary>
    protected bool forcedBounce;

    protected bool pushUp;
    protected bool alreadyHit;
    protected bool catchBall;
    protected bool waitingAnimation;
    protected bool forceSlowMotion;
    protected Vector3 nextKeyVector;
    protected float nextKeyDistance;
    protected Vector3 throwVector;
    protected float currentMaxThrow;
    protected float timerToEngageBall;
    protected float initialY;
    protected float debugTime;
    protected float counterForce;
    protected float downThrowCounter;
    protected string currentAnimationName = "";
    protected string grabString = "";

    /// <param name="data">vector3Data: where the ball will be; floatData: in so many seconds.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override bool CanBeSwitchTo() => false;
}
