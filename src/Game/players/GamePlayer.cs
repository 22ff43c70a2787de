namespace Sevens.Players;

/// <summary>
/// A footballer. He does little by himself: his current state decides, and calls what stands here.
/// </summary>
public partial class GamePlayer : Human, ICollisionListener
{
    /// <summary>Metres below the ground at which a falling footballer is put back on it.</summary>
    private const float DeepestLanding = 0.5f;

    public bool isDefender = true;

    // ---- from the squad

    public int shirtnumber;
    public string playerName = "";

    // ---- side and goal

    /// <summary>The end of the pitch he plays from, 0 or 1.</summary>
    public int team = 1;

    public int otherteam;

    /// <summary>+1 or -1: where he attacks along x.</summary>
    public int courtSide = 1;

    /// <summary>The goal he attacks, on the ground.</summary>
    public Vector3 goalPoint;

    public Transform goalPointTransform = null!;

    /// <summary>His places when the team attacks and defends.</summary>
    public Vector3 initialAtkPosition;

    public Vector3 initialDefPosition = Vector3.UnitX;
    public Quaternion initialRotation = Quaternion.Identity;

    /// <summary>The mark that shots of his side are aimed at.</summary>
    public Transform debugShooting = null!;

    // ---- on the template

    /// <summary>Scale of <see cref="shootingBar"/> at charge 0.</summary>
    public static readonly Vector3 FullBar = new(33, 15, 1);

    /// <summary>The cover of the charge bar over his head.</summary>
    public Transform shootingBar = null!;

    public SceneObject shootingBarBackground = null!;

    // ---- found when he is made

    public Animator animator = null!;
    public PlayerControlledIndicator? controlledIndicator;

    private FiniteStateMachine<GamePlayerState> stateMachine = null!;

    public GamePlayerState? CurrentState => (GamePlayerState?)stateMachine.CurrentState;
    public GamePlayerState? PreviousState => (GamePlayerState?)stateMachine.PreviousState;

    /// <summary>How well the computer plays for his club.</summary>
    public matchData.Difficulty Difficulty => manager.DifficultyOf(team);

    public override State? GetCurrentState() => CurrentState;

    public override void OnPlayerTriggerEnter(Collider other) => CurrentState?.OnPlayerTriggerEnter(other);

    // ---- life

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
        playerName = club.country!.jugador[iidd].name;
        shirtnumber = skinner.ShirtNumberOf(club.country, iidd, club == matchData.Instance.homeTeam ? 0 : 1);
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
        if (!canTouchBall)
            canTouchBall = manager.ball.LastPlayerTouched != this;

        // Whoever was called out of a jump has no state that would land him.
        if (rb.UseGravity && Transform.Position.Y < manager.gamePlayerY - DeepestLanding)
            AddToGround();
        controlledIndicator?.SetIndicatorY(Transform.Position.Y);
    }

    private void Stop() => rb.Velocity = rb.AngularVelocity = Vector3.Zero;

    // ---- side and goal

    /// <param name="client">Which of several goals with the same tag; 0 where there is one pitch.</param>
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

    // ---- places

    /// <param name="marker">Its children "atk" and "def" are his places in attack and defence.</param>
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

    /// <summary>Back to his place in the formation.</summary>
    public void Reset()
    {
        Transform.Position = initialPosition;
        Transform.Rotation = initialRotation;
        Stop();
        if (PlayerInput is Input_AI)
            SetState<GamePlayerState_Auto>(null);
    }

    /// <summary>Ends a jump that is nearly over.</summary>
    public void AddToGround()
    {
        if (Transform.Position.Y >= manager.gamePlayerY + 1)
            return;
        SetGravity(false);
        Transform.Position = Transform.Position with { Y = manager.gamePlayerY };
        rb.Velocity = 0.1f * rb.Velocity.Flat();
    }

    public void AdjustPosition() => Transform.Position = Transform.Position.Flat();

    /// <summary>Gravity means that he is in the air; else his height is held.</summary>
    public void SetGravity(bool on)
    {
        rb.UseGravity = on;
        rb.Frozen = on ? Constraints.Rotation : Constraints.Rotation | Constraints.PositionY;
    }

    // ---- states

    public void SetState<S>(FSMData? data) where S : GamePlayerState => stateMachine.SetState<S>(data);

    public S GetState<S>() where S : GamePlayerState => stateMachine.GetState<S>();

    public void SetPreviusState(FSMData? data) => stateMachine.SetPreviousState(data);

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

    /// <summary>Ends the current action: returns to the person's control or the automatic state.</summary>
    public void GoOn()
    {
        if (PlayerInput is Input_Human)
            SetState<GamePlayerState_PlayerControlled>(null);
        else
            SetState<GamePlayerState_Auto>(null);
    }

    /// <summary>As <see cref="GoOn"/> after a duel: left to himself he first runs for a ball that nobody has.</summary>
    public void GoOnFromDuel()
    {
        if (PlayerInput is Input_AI && manager.ball.CurrentState is BallState_Loose)
            SetState<GamePlayerState_GoToBallAWhile>(new FSMData(3));
        else
            GoOn();
    }

    /// <summary>Back to his zone or his goal.</summary>
    public void GoDefend()
    {
        if (iidd == 0)
            SetState<GamePlayerState_AutoDefenseGoalKeeper>(null);
        else
            SetState<GamePlayerState_AutoDefense>(null);
    }

    public void Rest() => SetState<GamePlayerState_Iddle>(null);

    public void GoDribbling() => SetState<GamePlayerState_Dribbling>(null);

    /// <summary>He moves where his input points, facing that way.</summary>
    public void ResetMover()
    {
        mover.MoveFunction = mover.InputMove;
        animationDemo.ResetAnimationStates();
        mover.SetMovementMethod(0);
        mover.SetAnimationMethod(0);
        mover.SetFacingMovDirection();
    }

    // ---- input and its marker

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
