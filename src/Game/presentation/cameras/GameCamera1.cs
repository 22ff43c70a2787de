namespace Sevens.Presentation;

/// <summary>
/// The main match camera, on the near touchline. It follows the ball along x, and blends between a near and a far
/// position by the ball's z. It stays with the ball on purpose, even when a player's footballer leaves the view. Start
/// pose: "content/Match/cameras.json"; movement: "content/Match/tuning.json".
/// </summary>
public partial class GameCamera1 : Component
{
    // Fields of view in degrees: intro, high ball, attack near the goal, normal play.
    private const float IntroView = 15;
    private const float HighBallView = 35;
    private const float AttackView = 15.4f;
    private const float CalmView = 21;

    /// <summary>Metres along z by which the view shifts towards the near side for a high ball.</summary>
    private const float HighBallOffset = -20;

    // From the first |x| to the second, in metres, the view follows a ball on the far wing less and less, down to this share of its way, so
    // that the penalty area stays in the picture.
    private const float WingBegins = 40, WingEnds = 60, FarWingShare = 0.2f;

    // ---- set by the scene

    /// <summary>x: the left limit, mirrored for the right. y and z: the position for a ball on the near touchline.</summary>
    [Tuned] public Vector3 bottomLeftPosition;

    /// <summary>y and z: the position for a ball on the far touchline.</summary>
    [Tuned] public Vector3 topLeftPosition;

    /// <summary>Offset from the target to the camera in the close-up.</summary>
    public Vector3 targetOffset = new(0, 10, -20);

    // ---- look-ahead from the target in metres, along x and z

    public Vector2 offsetAttacking = new(8, 0);
    [Tuned] public Vector2 offsetDefending;

    /// <summary>Fraction of the remaining distance covered per physics step, while the ball is slow.</summary>
    [Tuned] public float fixedSpeed;

    public bool increaseCamSpeedAfterShoot = true;
    public float minBallSpeedToIncreaseCamSpeed = 25;

    // ---- zoom

    public float speedFactor = 1;
    [Tuned] public float BallYPositionForZoomOut;
    public float BallXPositionForZoomIn = 40;
    public float matchZoom = CalmView;

    // ---- zoom at throw-ins and corners, to fit taker and receiver

    [Tuned] public float outOfBoundsSpeedFactor;
    [Tuned] public float zoomMultiplier;
    [Tuned] public float zoomOffset;
    [Tuned] public float zoomOffsetMultiplier;
    public float maxZoomOut = 50;

    /// <summary>The point between taker (0) and receiver (1) that it looks at.</summary>
    public float middlePointZoom = 0.5f;

    // ---- debug free camera

    public bool manualCamera;
    public float speed = 1;
    public float rotationSpeed = 1;

    // ---- runtime state

    /// <summary>The intro is over and the match may begin.</summary>
    public bool introSuperated;

    /// <summary>A player has pressed a button to skip the intro.</summary>
    public bool startPressed;

    public bool closeUp;

    private Camera mainCamera = null!;
    private RigidBody rb = null!;
    private Transform? targetObject;
    private Vector3 desiredPosition;
    private Vector2 offset;
    private int team = -1;
    private bool zoomsByItself = true;

    private static SimpleGameManager Manager => SimpleGameManager.Instance;

    public float FieldOfView { get => mainCamera.FieldOfView; set => mainCamera.FieldOfView = value; }

    // ---- follow target

    /// <param name="target">Null stops following.</param>
    public void SetTargetObject(Transform? target)
    {
        targetObject = target;
        rb.Velocity = Vector3.Zero;
    }

    /// <summary>Resets the offset and follows the ball.</summary>
    public void InitCam()
    {
        offset = Vector2.Zero;
        closeUp = false;
        SetTargetObject(Manager.ball.Transform);
        CallLater(0.15f, camToZero);
    }

    private void camToZero() => offset = Vector2.Zero;

    /// <summary>Call when the picture cuts back to this camera. It glides the rest of the way, but not in from behind the goal.</summary>
    public void MoveToBall() => Transform.Position = Transform.Position with { X = OnTheRails(Manager.ball.Transform.Position).X };

    protected override void OnCreated()
    {
        mainCamera = Object.Get<Camera>()!;
        rb = Object.Get<RigidBody>()!;
        desiredPosition = Transform.Position;
        bottomLeftAtStart = bottomLeftPosition;
    }

    protected override void OnFirstFrame()
    {
        if (Manager.tutorial)
        {
            introSuperated = true;
            StartRoutine(ZoomOut(Fade.Instance.Speed));
            SetTargetObject(Manager.ball.Transform);
        }
        else
        {
            StartRoutine(IntroSequence());
            StartRoutine(NameCountries());
        }
    }

    protected override void OnLateFrame()
    {
        if (manualCamera)
        {
            FreeFlight.Move(mainCamera, Manager.mainHumanInput!, speed, rotationSpeed);
            return;
        }

        if (zoomsByItself && introSuperated && !closeUp)
            NormalZoomUpdate();
        if (targetObject != null && !inPenalties)
            desiredPosition = closeUp ? targetObject.Position + targetOffset : OnTheRails(targetObject.Position);
    }

    private Vector3 OnTheRails(Vector3 target)
    {
        float near = Manager.courtBoundsBottomLeft.Position.Z, far = Manager.courtBoundsTopRight.Position.Z;
        float besideGoal = Math.Clamp((MathF.Abs(target.X) - WingBegins) / (WingEnds - WingBegins), 0, 1);
        float z = target.Z > 0 ? target.Z * float.Lerp(1, FarWingShare, besideGoal) : target.Z;
        float depth = Math.Clamp((z + offset.Y - near) / (far - near), 0, 1);
        return Vector3.Lerp(bottomLeftPosition, topLeftPosition, depth) with { X = Math.Clamp(target.X + offset.X, bottomLeftPosition.X, -bottomLeftPosition.X) };
    }

    protected override void OnPhysicsStep()
    {
        float ballSpeed = MathF.Abs(Manager.ball.rb.Velocity.X);
        bool hurries = increaseCamSpeedAfterShoot && ballSpeed > minBallSpeedToIncreaseCamSpeed;
        float share = hurries ? ballSpeed * 0.06f / 40 + 0.03f : fixedSpeed;
        rb.Velocity = (desiredPosition - Transform.Position) / Time.Delta * share;
    }

    // ---- zoom

    public void SetNormalZoomUpdate() => zoomsByItself = true;

    public void SetNullZoomUpdate()
    {
        zoomsByItself = false;
        offset = Vector2.Zero;
    }

    private void NormalZoomUpdate()
    {
        if (team >= 0)
            offset = Vector2.Lerp(offset, team == 0 ? offsetAttacking : offsetDefending, Math.Min(Time.Delta, 1));
        var ball = Manager.ball;
        float x = ball.Transform.Position.X;
        if (ball.Transform.Position.Y > BallYPositionForZoomOut)
        {
            ZoomTo(HighBallView, speedFactor);
            offset.Y = HighBallOffset;
        }
        else if (ball.Dribbler.Exists() && (ball.Dribbler.team == 0 ? x > BallXPositionForZoomIn : x < -BallXPositionForZoomIn))
        {
            ZoomTo(AttackView, speedFactor * 2);
            offset.Y = 0;
        }
        else if (FieldOfView != CalmView)
        {
            ZoomTo(CalmView, speedFactor);
            offset.Y = 0;
        }
    }

    private void ZoomTo(float view, float speed) => FieldOfView = float.Lerp(FieldOfView, view, Math.Min(Time.Delta * speed, 1));

    /// <summary>Zooms to fit two footballers who are <c>dx</c> and <c>dz</c> metres apart.</summary>
    public void UpdateZoomOnOutOfCamera(float dx, float dz)
    {
        offset.Y = zoomOffset + zoomOffsetMultiplier * (targetObject?.Position.Z ?? 0);
        float wanted = MathF.Max(dx, dz) * zoomMultiplier;
        if (wanted > FieldOfView + 1.5f)
            ZoomTo(maxZoomOut, outOfBoundsSpeedFactor);
        else if (FieldOfView > 30 && wanted < FieldOfView - 1.5f)
            ZoomTo(30, outOfBoundsSpeedFactor);
    }

    // ---- event listeners

    protected override void OnEnabled()
    {
        EventManager.StartListening(GameEvents.Goal, ForgetTeam);
        EventManager.StartListening(GameEvents.StartPenalty, ForgetTeam);
        EventManager.StartListening(GameEvents.KickOff, ForgetTeam);
        EventManager.StartListening(GameEvents.FirstTimeEnd, ForgetTeam);
        EventManager.StartListening(GameEvents.Pass, FollowTeam);
        EventManager.StartListening(GameEvents.BallRecover, FollowTeam);
        EventManager.StartListening(GameEvents.ChangeTeamSide, OnChangeTeamSide);
        EventManager.StartListening(GameEvents.FinalPenalties, OnFinalPenalties);
    }

    protected override void OnDisabled()
    {
        EventManager.StopListening(GameEvents.Goal, ForgetTeam);
        EventManager.StopListening(GameEvents.StartPenalty, ForgetTeam);
        EventManager.StopListening(GameEvents.KickOff, ForgetTeam);
        EventManager.StopListening(GameEvents.FirstTimeEnd, ForgetTeam);
        EventManager.StopListening(GameEvents.Pass, FollowTeam);
        EventManager.StopListening(GameEvents.BallRecover, FollowTeam);
        EventManager.StopListening(GameEvents.ChangeTeamSide, OnChangeTeamSide);
        EventManager.StopListening(GameEvents.FinalPenalties, OnFinalPenalties);
    }

    private void ForgetTeam(EventData data)
    {
        team = -1;
        offset = Vector2.Zero;
    }

    private void FollowTeam(EventData data) => team = data.gamePlayer?.team ?? team;

    private void OnChangeTeamSide(EventData data) => team = data.intData;

    /// <summary>The shoot-out has a camera of its own.</summary>
    private void OnFinalPenalties(EventData data)
    {
        PenaltyCamera(data.intData == 1 ? "cameraPenalLeft" : "cameraPenalRight").Active = true;
        mainCamera.Enabled = false;
    }

    private static SceneObject PenaltyCamera(string tag) => Scenes.Find<CameraManager>()!.GetCamera(tag)!.Object;
}
