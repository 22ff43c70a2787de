namespace Sevens.PlayerStates;

/// <summary>
/// A goalkeeper's save. The predicted ball position decides on entry between block and dive, and the height. Contact
/// and landing are in GamePlayerState_Saving.Contact.cs. Tuned in "content/Match/tuning.json".
/// </summary>
public partial class GamePlayerState_Saving : GamePlayerState
{
    // ---- saves late in a close match play in slow motion: from this match second, up to this goal difference

    private const float LastMinute = 5600;
    private const int CloseScore = 1;

    // ---- blocks straight ahead

    /// <summary>Metres added to the dives' height thresholds for high and middle blocks.</summary>
    private const float BlockedHigher = 0.5f;

    /// <summary>A ball behind him and these metres above the high threshold is tipped over the bar.</summary>
    private const float TippedHigher = 2.1f;

    /// <summary>Squared distance within which a low ball is blocked with the chest instead of a leg.</summary>
    private const float StraightAtHim = 5;

    /// <summary>Metres above his height that he blocks without jumping.</summary>
    private const float OverHisHead = 0.5f;

    private const float HighBlockLasts = 1.06f;
    private const float MiddleBlockLasts = 1;
    private const float LowBlockLasts = 1;

    /// <summary>Forward speed in m/s above which the forward block animation plays.</summary>
    private const float Striding = 1.3f;

    /// <summary>Squared distance from which he uses the long ground dive.</summary>
    private const float FarOnTheGround = 17;

    private const float LowestJump = 2;

    /// <summary>Seconds of sideways movement in a dive; longer than any dive, so the landing ends it.</summary>
    private const float DiveLasts = 4;

    /// <summary>Seconds he stays down after a ground save.</summary>
    public float downThrowTime = 0.7f;

    // Dive speeds (or factors on the distance) and their caps in m/s, for ground, middle, high and central saves.
    [Tuned] public float speedBottom;
    [Tuned] public float speedMiddle;
    [Tuned] public float speed;
    [Tuned] public float centerSpeed;
    public float maxThrowSpeedDown = 7;
    [Tuned] public float maxMiddleThrowSpeed;
    [Tuned] public float maxThrowSpeed;
    [Tuned] public float maxCenterThrowSpeed;
    public float maxCenterStaySpeed = 1;

    // Fractions of his height: how far above the ball he aims a jump, and the thresholds of middle and high saves.
    public float sideJumpOffsetMiddle = 0.5f;
    [Tuned] public float sideJumpOffsetHigh;
    public float heightAnimation1 = 0.35f;
    public float heightAnimation2 = 0.7f;

    public float middleJumpMinimunStrenght = 3;

    /// <summary>Random error of an AI goalkeeper's take-off speed, in m/s; set by the difficulty.</summary>
    public float jumpStrengthRandomOffset;

    /// <summary>Metres to either side that he blocks without diving.</summary>
    public float centerRadius = 0.5f;

    /// <summary>Cosine below which a save goes backwards.</summary>
    [Tuned] public float backThrowDot;

    /// <summary>Squared distance to the kick within which he has no time to dive and only blocks.</summary>
    [Tuned] public float reactionSqrDistance;

    /// <summary>Squared ball speed below which he catches instead of parrying.</summary>
    [Tuned] public float catchSpeed;

    [Tuned] public bool slowMotion;

    /// <summary>Debug: shows the manager's first debug marker, if the scene has one, at the predicted ball position.</summary>
    public bool anticipationDebug = true;

    // ---- which kind of save it is

    private bool centered;
    private bool centerDown;
    private bool backThrow;
    private bool middleThrow;
    private bool bottomSave;

    /// <summary>True for a dive to his right.</summary>
    private bool saveDirection;

    /// <summary>He cannot catch this ball; it only bounces off him.</summary>
    private bool forcedBounce;

    /// <summary>He tips it over the bar.</summary>
    private bool pushUp;

    // ---- direction on the ground and distance to the predicted ball

    private Vector3 nextKeyVector;
    private float nextKeyDistance;
    private Vector3 throwVector;
    private float currentMaxThrow;

    /// <summary>Seconds left in which <c>throwVector</c> moves him.</summary>
    private float timerToEngageBall;

    private float initialY;
    private string currentAnimationName = "";

    private float HighFrom => player.playerHeight * heightAnimation2;
    private float MiddleFrom => player.playerHeight * heightAnimation1;

    /// <param name="data">From <see cref="FSMData.Save"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        ForgetLastSave();
        timerToEngageBall = data!.floatData;
        BeginSlowMotion(timerToEngageBall);
        player.rb.Velocity = Vector3.Zero;
        if (Vector3.DistanceSquared(ball.lastKickPoint, player.Transform.Position) < reactionSqrDistance)
        {
            centered = true;
            BlockWithChest();
            return;
        }

        var point = CorrectPosition(data.vector3Data);
        FindWay(point);
        FaceBall();
        if (anticipationDebug && player.manager.selectionDebugObject is [var marker, ..])
        {
            marker.Active = true;
            marker.Transform.Position = point;
        }

        player.enableAreaColliders(false);
        player.enableBlockColliders(true);
        if (!centered && !backThrow)
            ChooseDive(point);
        if (centered ? point.Y > player.playerHeight + OverHisHead : !bottomSave)
            TakeOff(point.Y);
        if (centered || backThrow)
            ChooseBlock(point);
        player.animator.SetBool("CanSave", false);
        Throw();
    }

    private void ForgetLastSave()
    {
        centered = centerDown = backThrow = middleThrow = bottomSave = forcedBounce = pushUp = false;
        waitingAnimation = catchBall = alreadyHit = poseSeen = false;
        grabString = currentAnimationName = "";
        throwVector = Vector3.Zero;
    }

    public override bool CanBeSwitchTo() => false;

    // ---- the predicted ball position, relative to him

    /// <summary>
    /// A predicted point behind the goal line is moved to his own x, and the ball can then only be parried.
    /// </summary>
    private Vector3 CorrectPosition(Vector3 point)
    {
        if (!IsBehindGoalLine(point.X))
            return point;
        forcedBounce = true;
        return point with { X = player.Transform.Position.X };
    }

    private bool IsBehindGoalLine(float x)
    {
        var manager = player.manager;
        return player.courtSide == 1 ? x <= manager.courtBoundsBottomLeft.Position.X : x >= manager.courtBoundsTopRight.Position.X;
    }

    private void FindWay(Vector3 point)
    {
        var way = point - player.Transform.Position;
        var toKicker = (ball.lastKickPoint - player.Transform.Position).Flat().Normalized();
        nextKeyDistance = way.Length();
        nextKeyVector = way.Flat().Normalized();
        centered = MathF.Abs(Vector3.Dot(ToRight(toKicker), way)) < centerRadius;
        backThrow = Vector3.Dot(toKicker, nextKeyVector) < backThrowDot;
    }

    private static Vector3 ToRight(Vector3 direction) => new(direction.Z, direction.Y, -direction.X);

    /// <summary>For a dive, turns him at right angles to its direction, facing up the pitch.</summary>
    private void FaceBall()
    {
        var look = player.modelTransform.Forward;
        if (!centered && !backThrow)
        {
            look = ToRight(nextKeyVector);
            if (look.X * player.courtSide < 0)
                look = -look;
            player.LookAlong(look);
        }

        saveDirection = Vector3.Dot(ToRight(look), nextKeyVector) > 0;
    }

    // ---- dives

    private void ChooseDive(Vector3 point)
    {
        if (point.Y > HighFrom)
        {
            SetSaving("Top Right Save", "Top Left Save");
            currentMaxThrow = maxThrowSpeed;
        }
        else if (point.Y > MiddleFrom)
        {
            middleThrow = true;
            SetSaving("Goalkeeper Diving Save R", "Goalkeeper Diving Save L");
            currentMaxThrow = maxMiddleThrowSpeed;
        }
        else
        {
            bottomSave = true;
            if (SqrGroundDistance(point) < FarOnTheGround)
                SetSaving("Bottom Right Save", "Bottom Left Save");
            else
                SetSaving("Bottom Right Save Fast", "Bottom Left Save Fast");
            downThrowCounter = downThrowTime;
            currentMaxThrow = maxThrowSpeedDown;
        }
    }

    private void SetSaving(string right, string left) => currentAnimationName = player.animationDemo.SetSaving(saveDirection, right, left);

    private float SqrGroundDistance(Vector3 point) => Vector3.DistanceSquared(point.Flat(), player.Transform.Position);

    private void TakeOff(float height)
    {
        float above = centered ? 0 : player.playerHeight * (middleThrow ? sideJumpOffsetMiddle : sideJumpOffsetHigh);
        float strength = player.GetJumpStrenghToTime(timerToEngageBall, height + above) + Chance.Float(-jumpStrengthRandomOffset, jumpStrengthRandomOffset);
        initialY = MathF.Max(player.Transform.Position.Y, 0);
        player.SetGravity(true);

        // A minimum take-off speed, so that a large random error does not land him at once.
        player.rb.Velocity = Vector3.UnitY * MathF.Max(strength, centered || middleThrow ? middleJumpMinimunStrenght : LowestJump);
    }

    // ---- blocks

    private void ChooseBlock(Vector3 point)
    {
        var animation = player.animationDemo;
        currentMaxThrow = maxCenterThrowSpeed;
        if (forcedBounce && !backThrow)
        {
            BlockWithChest();
        }
        else if (point.Y > HighFrom + BlockedHigher)
        {
            timerToEngageBall = HighBlockLasts;
            bool isAhead = (point.X - player.Transform.Position.X) * player.courtSide > 0;
            if (isAhead || point.Y < HighFrom + TippedHigher)
            {
                currentAnimationName = animation.SetCenterBlocking();
            }
            else
            {
                forcedBounce = pushUp = true;
                currentAnimationName = animation.SetCenterBlockingBack();
            }
        }
        else if (point.Y > MiddleFrom + BlockedHigher)
        {
            timerToEngageBall = MiddleBlockLasts;
            currentAnimationName = animation.SetCenterMiddle();
            nextKeyVector = Vector3.Zero;
        }
        else
        {
            BlockLow(point);
        }
    }

    private void BlockLow(Vector3 point)
    {
        centerDown = true;
        counterForce = LowBlockLasts;
        timerToEngageBall = 0;
        currentMaxThrow = maxCenterStaySpeed;
        if (SqrGroundDistance(point) < StraightAtHim)
            player.animationDemo.ForceAnimation("clear chest ball");
        else
            SetSaving("clear chest ball R", "clear chest ball L");
    }

    /// <summary>The reflex save at point-blank range: he only stands in the way.</summary>
    private void BlockWithChest()
    {
        player.animationDemo.ForceAnimation("clear chest ball");
        WaitAnimation(forceAnimation: true);
        timerToEngageBall = 0;
    }

    // ---- the dive's velocity

    private void Throw()
    {
        if (!centered || !forcedBounce)
            throwVector = nextKeyVector * ThrowSpeed();
        if (throwVector.Length() > currentMaxThrow)
            throwVector = throwVector.Normalized() * currentMaxThrow;
        if (IsBehindGoalLine(player.Transform.Position.X + 2 * throwVector.X * timerToEngageBall))
            forcedBounce = true;
        if (centered && !centerDown && !player.rb.UseGravity && throwVector.X * player.courtSide > Striding)
            currentAnimationName = player.animationDemo.SetCenterBlockingForward();
        if (!centered)
            timerToEngageBall = DiveLasts;
    }

    private float ThrowSpeed()
    {
        if (centered)
            return nextKeyDistance * centerSpeed;
        return bottomSave ? speedBottom : nextKeyDistance * (middleThrow ? speedMiddle : speed);
    }
}
