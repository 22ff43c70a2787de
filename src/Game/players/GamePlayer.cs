namespace Sevens.Players;

/// <summary>
/// A footballer. His behaviour is in his current <see cref="GamePlayerState"/>; this class holds his data and the
/// helpers that the states share. Tuned in "content/Match/tuning.json".
/// </summary>
public partial class GamePlayer : Human, ICollisionListener
{
    /// <summary>Metres below the ground at which a falling footballer is put back on it.</summary>
    private const float DeepestLanding = 0.5f;

    /// <summary>In kilograms.</summary>
    public const float Mass = 70;

    /// <summary>Mass of a goalkeeper who holds the ball.</summary>
    private const float Unmovable = 1e6f;

    public bool isDefender = true;

    // ---- from the squad

    public int shirtnumber;
    public string playerName = "";

    // ---- side and goal

    /// <summary>His side, 0 or 1. It changes at half-time.</summary>
    public int team = 1;

    public int otherteam;

    /// <summary>His direction of attack along x: +1 or -1.</summary>
    public int courtSide = 1;

    /// <summary>The goal he attacks, on the ground.</summary>
    public Vector3 goalPoint;

    public Transform goalPointTransform = null!;

    /// <summary>His formation positions in attack and in defence.</summary>
    public Vector3 initialAtkPosition;

    public Vector3 initialDefPosition = Vector3.UnitX;
    public Quaternion initialRotation = Quaternion.Identity;

    /// <summary>The marker object that his side's shots are aimed at.</summary>
    public Transform debugShooting = null!;

    // ---- set by the template

    /// <summary>Scale of <see cref="shootingBar"/> at charge 0.</summary>
    public static readonly Vector3 FullBar = new(33, 15, 1);

    /// <summary>The cover of the charge bar over his head.</summary>
    public Transform shootingBar = null!;

    public SceneObject shootingBarBackground = null!;

    // ---- cached in Init

    public Animator animator = null!;
    public PlayerControlledIndicator? controlledIndicator;

    private FiniteStateMachine<GamePlayerState> stateMachine = null!;

    public GamePlayerState? CurrentState => (GamePlayerState?)stateMachine.CurrentState;
    public GamePlayerState? PreviousState => (GamePlayerState?)stateMachine.PreviousState;

    /// <summary>The AI difficulty of his club.</summary>
    public matchData.Difficulty Difficulty => manager.DifficultyOf(team);

    public override State? GetCurrentState() => CurrentState;

    public override void OnPlayerTriggerEnter(Collider other) => CurrentState?.OnPlayerTriggerEnter(other);

    // ---- lifecycle

    /// <summary>Call once, after his states and side are set.</summary>
    public override void Init(SimpleGameManager manager)
    {
        this.manager = manager;
        rb = Object.Get<RigidBody>()!;
        stateMachine = new FiniteStateMachine<GamePlayerState>(Object);
        SetState<GamePlayerState_Iddle>(null);
        MakeModel();
        base.Init(manager);

        staminaUpdate = NormalUpdateBar;
        controlledIndicator = Object.GetBelow<PlayerControlledIndicator>(hidden: true);
        mover = new GamePlayerMover(this);
        debugShooting = Scenes.FindByTag("shootingreference" + team)!.Transform;
        NewInit();
    }

    /// <summary>Resets speed, jump values, name and number.</summary>
    public void NewInit()
    {
        shootingBarBackground.Active = false;
        Stop();
        SetJump(maxJumpStrength, playerHeight);
        enableBlockColliders(false);
        var club = team == 0 ? manager.team1 : manager.team2;
        int side = club == matchData.Instance.homeTeam ? 0 : 1;
        playerName = skinner.NameOf(club.country!, iidd, side);
        shirtnumber = skinner.ShirtNumberOf(club.country!, iidd, side);
    }

    protected override void OnFirstFrame()
    {
        AdjustPosition();
        if (iidd > 0)
            MakeEffects();
    }

    protected override void OnFrame()
    {
        animationDemo.Settle();
        SmoothTurns(calmly: IsOffTheBall
            && CurrentState is not (GamePlayerState_Kicking or GamePlayerState_Saving or GamePlayerState_SavingPenalties or GamePlayerState_SlideTackling));
        if (!canTouchBall)
            canTouchBall = manager.ball.LastPlayerTouched != this;

        // Safety net: if his state changed in mid-jump, nothing else would stop the fall.
        if (rb.UseGravity && Transform.Position.Y < manager.gamePlayerY - DeepestLanding)
            AddToGround();
        controlledIndicator?.SetIndicatorY(Transform.Position.Y);
    }

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        if (manager == null)
            return; // a footballer in a menu

        // Nobody can shove a goalkeeper who holds the ball: he would be shoved into his goal with it.
        if (iidd > 0)
            ClearCarrier();
        else
            rb.Mass = manager.ball.Dribbler == this && manager.ball.ballPlayerFollow.IsBallGrabbed ? Unmovable : Mass;
    }

    private void Stop() => rb.Velocity = rb.AngularVelocity = Vector3.Zero;

    // ---- side and goal

    /// <param name="client">Index among several goals with the same tag; 0 with a single pitch.</param>
    public void SetTeam(int t, int client, bool setTeamGoals)
    {
        team = t;
        courtSide = t == 0 ? 1 : -1;
        otherteam = 1 - t;
        if (setTeamGoals)
            SetTeamGoals(t, client);
    }

    /// <summary>He attacks the goal that side t attacks.</summary>
    public void SetTeamGoals(int t, int client)
    {
        var goals = new List<SceneObject>();
        Scenes.FindAllByTag(t == 0 ? "rightgoal" : "leftgoal", goals);
        goalPointTransform = goals[client].Transform;
        goalPoint = goalPointTransform.Position.Flat();
    }

    /// <summary>Further up the pitch than the ball.</summary>
    public bool IsBeforeBall()
    {
        float x = Transform.Position.X, ballX = manager.ball.Transform.Position.X;
        return courtSide == 1 ? x > ballX : x <= ballX;
    }

    // ---- formation positions

    /// <param name="marker">Its children "atk" and "def" are his positions in attack and defence.</param>
    public override void SetInitialPosition(Transform marker, int flip, float offset)
    {
        base.SetInitialPosition(marker, flip, offset);
        for (int i = 0; i < marker.ChildCount; i++)
        {
            var child = marker.ChildAt(i);
            var spot = new Vector3(initialPosition.X + child.LocalPosition.X * flip, initialPosition.Y, child.Position.Z);
            if (child.Object.Name == "atk")
                initialAtkPosition = spot;
            else if (child.Object.Name == "def")
                initialDefPosition = spot;
        }
    }

    /// <summary>Teleports him back to his formation position.</summary>
    public void Reset()
    {
        Transform.Position = initialPosition;
        Transform.Rotation = initialRotation;
        Stop();
        if (PlayerInput is Input_AI)
            SetState<GamePlayerState_Auto>(null);
    }

    /// <summary>Snaps him to the ground and slows him, unless he is a metre or more above it.</summary>
    public void AddToGround()
    {
        if (Transform.Position.Y >= manager.gamePlayerY + 1)
            return;
        SetGravity(false);
        Transform.Glide(Transform.Position with { Y = manager.gamePlayerY });
        rb.Velocity = 0.1f * rb.Velocity.Flat();
    }

    public void AdjustPosition() => Transform.Glide(Transform.Position.Flat());

    /// <summary>On during jumps. While it is off, his y position is frozen.</summary>
    public void SetGravity(bool on)
    {
        rb.UseGravity = on;
        rb.Frozen = on ? Constraints.Rotation : Constraints.Rotation | Constraints.PositionY;
    }

    // ---- states

    public void SetState<S>(FSMData? data) where S : GamePlayerState => stateMachine.SetState<S>(data);

    public S GetState<S>() where S : GamePlayerState => stateMachine.GetState<S>();

    /// <summary>See <see cref="SimpleGameManager.StopPlay"/>.</summary>
    public void OnPlayStopped()
    {
        wish = "";
        CurrentState!.OnPlayStopped();
    }

    public void GoAuto()
    {
        if (CurrentState is not GamePlayerState_Iddle)
            SetState<GamePlayerState_Auto>(null);
    }

    public void GoLateAuto() => CallLater(1.5f, GoAuto);

    /// <summary>Ends the current action: goes to the human-controlled state or the AI's.</summary>
    public void GoOn()
    {
        if (PlayerInput is Input_Human)
            SetState<GamePlayerState_PlayerControlled>(null);
        else
            SetState<GamePlayerState_Auto>(null);
    }

    /// <summary>Like <see cref="GoOn"/>, but an AI footballer first runs after the ball if it is loose.</summary>
    public void GoOnFromDuel()
    {
        if (PlayerInput is Input_AI && manager.ball.CurrentState is BallState_Loose)
            SetState<GamePlayerState_GoToBallAWhile>(FSMData.Seconds(3));
        else
            GoOn();
    }

    /// <summary>Enters the AI's defence state, or the goalkeeper's.</summary>
    public void GoDefend()
    {
        if (iidd == 0)
            SetState<GamePlayerState_AutoDefenseGoalKeeper>(null);
        else
            SetState<GamePlayerState_AutoDefense>(null);
    }

    public void Rest() => SetState<GamePlayerState_Iddle>(null);

    public void GoDribbling() => SetState<GamePlayerState_Dribbling>(null);

    /// <summary>Resets the mover to its default: follow the input and face the direction of movement.</summary>
    public void ResetMover()
    {
        mover.MoveFunction = mover.InputMove;
        animationDemo.ResetAnimationStates();
        mover.SetMovementMethod(0);
        mover.SetAnimationMethod(0);
        mover.SetFacingMovDirection();
    }

    // ---- input and the selection marker

    public void SetPlayerInput(GameInput input)
    {
        playerInput = input;
        input.currentPlayer = this;
        UpdateControllerIndicator();
    }

    public override void UpdateControllerIndicator() => controlledIndicator?.SetInputController(playerInput);

    public void HideControlledIndicator() => controlledIndicator?.HideController();

    public void ShowControlledIndicator() => controlledIndicator?.ShowController(playerInput);

    public void UpdatePlayerMovementSprite(float x, float y) => controlledIndicator?.UpdatePlayerMovementSprite(x, y);

    public void ShowPlayerSelectedSprite(bool show) => controlledIndicator?.ShowPlayerSelectedSprite(show);

    public void TurnControlledIndicatorToPenalCamera(int courtside) => controlledIndicator?.TurnToPenalCamera(courtside);

    public void TurnControlledIndicatorToNormalCamera() => controlledIndicator?.ReturnRotation();
}
