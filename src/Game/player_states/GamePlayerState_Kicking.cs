namespace Sevens.PlayerStates;

/// <summary>
/// Every kick. A person charges it by holding a button; the kicker runs or jumps to the ball; at the moment of contact the ball's
/// velocity is chosen, and the ball leaves when the animator shows a state tagged "kick", never by a timer.
/// </summary>
public abstract class GamePlayerState_Kicking : GamePlayerState
{
    /// <summary>Seconds of holding for a full charge.</summary>
    public float chargeTime = 2;

    // Speed of the ball and its elevation in degrees, at charge 0 and 1; the jump angles are for a ball off the ground.
    public float minStrength = 0.01f;
    public float maxStrength = 1;
    public float minAngle = -1;
    public float maxAngle = 2;
    public float minJumpAngle = -3;
    public float maxJumpAngle = 0.1f;

    /// <summary>Squared: so near the place where the ball comes down he stops and gets ready to jump.</summary>
    public float distSqrToJump = 10;

    /// <summary>Seconds from the run-up of a jump to the ball.</summary>
    public float preJumpTime = 0.542f;

    public bool showChargeBar = true;

    /// <summary>How much higher than his head he reaches.</summary>
    public float heightOffset;

    public string[] forwardAnimations = [];

    /// <summary>The action whose button charges the kick.</summary>
    protected string button = "pass";

    protected Vector3 ballVelocity;
    protected float chargeTimeLeft;

    /// <summary>The kick has begun: nothing stops it now.</summary>
    protected bool shootAlReady;

    /// <summary>The ball has left.</summary>
    protected bool shootDone;

    protected float distSQR = float.MaxValue;
    protected bool jump;

    /// <summary>Seconds until the ball can be reached by a jump, and where that is.</summary>
    protected float debugTime;

    protected Vector3 ballDestiny;
    protected bool preJumpAnimation;
    protected Action? nextState;
    protected Action? chargeBarAction;

    /// <summary>A set piece: the ball need not be in play.</summary>
    protected bool shootOutOfBounds;

    protected bool canCancel;
    protected bool cannotCancel;

    /// <summary>Seconds until a kick that never shows gives up.</summary>
    protected float fixCounter;

    /// <summary>The ball has met him in the air: he strikes now.</summary>
    protected bool forceKick;

    /// <param name="data">
    /// stringData: the button; floatData: seconds already charged; boolData: the charge is shown in any case; boolData2: no button cancels it;
    /// boolData3: a set piece; actionData: what comes after the kick.
    /// </param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() { }

    public override void OnPlayerTriggerEnter(Collider other) { }

    public override bool CanBeSwitchTo() => false;

    // ---- what kinds of kicks differ in

    protected virtual void SetAnimationMethod() { }

    protected virtual bool CancelButton() => player.PlayerInput.GetButtonDown("solvepass");

    protected virtual bool ChargeCondition() => true;

    /// <summary>He may strike as soon as he reaches the ball.</summary>
    protected virtual bool KickBallCondition() => !player.PlayerInput.GetButton(button) || chargeTimeLeft <= 0;

    /// <summary>How much the computer charges.</summary>
    protected virtual float IaRandomCharge() => 1;

    /// <summary>Where he runs while the ball is out of reach.</summary>
    protected virtual void SetMoveToDestinyFunction() { }

    /// <param name="chargeFactor">0.1 to 1.</param>
    protected virtual Vector3 GetBallVelocityOnKick(float chargeFactor) => Vector3.Zero;

    /// <summary>The kick is one from before the goal.</summary>
    protected virtual bool checkCenter(Vector3 target) => player.manager.IsOnArea(player.Transform.Position, right: player.team == 0, center: true);

    /// <param name="direct">The ball has left already.</param>
    protected virtual void ShootAnimation(float charge, Vector3 velocity, bool direct) { }

    /// <summary>With the head, or over it.</summary>
    protected virtual void AirHit() { }

    /// <summary>The ball leaves.</summary>
    protected virtual void ShootBall(bool wasShoot, bool wasCenter, bool superShoot) { }

    protected virtual void ShootEvent() => EventManager.TriggerEvent("onlyShoot", EventManager.Instance.GetEventData(player));

    /// <summary>Waits for the end of the animation.</summary>
    protected virtual void OnWaitAnimation() { }

    // ---- tools

    protected void GoNextState() { }

    /// <summary>Gives up when the ball has gone to somebody else or too far.</summary>
    protected void CheckLooseDistance() { }

    protected void CheckBallCloseness() { }

    protected void BrakePlayer(float maxSpeed) { }

    protected void OnChargeBar() { }

    protected void SetMoveToDestiny(Vector3 destination) =>
        player.mover.MoveFunction = () => (destination - player.Transform.Position).Flat().Normalized();

    /// <summary>Take-off speed from one height to another in so many seconds.</summary>
    protected static float GetYSpeed(float from, float to, float seconds) => (to - from - Physics.Gravity.Y * seconds * seconds / 2) / seconds;
}
