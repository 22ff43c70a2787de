namespace Sevens.PlayerStates;

/// <summary>
/// The receiver of a pass. A human moves him towards or away from the ball and may kick first time; the AI plans a
/// first-time shot or pass. Tuned in "content/Match/tuning.json".
/// </summary>
public class GamePlayerState_RecivePass : GamePlayerState
{
    /// <summary>Seconds in which a carried or dead ball does not end the reception: the passer has not kicked yet.</summary>
    private const float Grace = 1;

    /// <summary>Seconds before first-time kicks and "change" are possible.</summary>
    private const float Reaction = 0.9f;

    /// <summary>Cosine above which the stick counts as unchanged since the kick.</summary>
    private const float SameDirection = 0.9f;

    /// <summary>Timeout in seconds for an AI receiver.</summary>
    private const float PatienceOfComputer = 5;

    /// <summary>Squared distance from the landing point within which the computer stops sprinting.</summary>
    private const float LastSteps = 4;

    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    /// <summary>Chance that the computer shoots first time; set by the difficulty.</summary>
    public float iaShootChance = 1;

    /// <summary>By difficulty: chance that the computer passes on at once when an opponent is near.</summary>
    [Tuned] public float[] passChanceOnAggro = [];

    // Squared distances: to the goal for a first-time shot, to the opponent for a first-time pass.
    [Tuned] public float iaDistanceSqrToShoot;
    public float iaAggroDistanceToPass = 300;

    /// <summary>Timeout in seconds for a human receiver.</summary>
    [Tuned] public float duration;

    /// <summary>Ignore input that points away from the ball.</summary>
    public bool blockBehind = true;

    protected float counter;
    protected float durationCounter;
    protected float inputTimer;

    /// <summary>What the computer plans to do with the ball.</summary>
    protected bool shoot;

    protected bool pass;
    protected GamePlayer? closestEnemy;

    /// <summary>The ball's landing point.</summary>
    protected Vector3 destiny;

    // Smallest distance to the landing point so far, along x and z; 0 after overshooting.
    protected float lastXDist;
    protected float lastYDist;

    private readonly Func<Vector3> toDestiny, toBall, computerToDestiny, computerToBall;
    private bool isIA;

    /// <summary>Direction of the stick at the kick, until it changes; then zero.</summary>
    private Vector3 heldStick;

    public GamePlayerState_RecivePass()
    {
        toDestiny = getDestinyDirection;
        toBall = getBallDirection;
        computerToDestiny = InputIAPoint;
        computerToBall = InputIA;
    }

    /// <param name="data">From <see cref="FSMData.Landing"/>; null if nobody knows where the ball will come down.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        var manager = player.manager;
        isIA = manager.IsTeamIA(player.team);
        lastXDist = lastYDist = float.MaxValue;
        inputTimer = Reaction;
        durationCounter = isIA ? PatienceOfComputer : duration;
        counter = Grace;
        destiny = data?.vector3Data ?? Vector3.Zero;
        heldStick = player.GetControlsVec().Normalized();
        bool isKnown = destiny != Vector3.Zero;

        player.enableAreaColliders(true);
        player.SetAnimationMethod(0, 0, player.mover.SetFacingMovDirection, forwardAnimations, backwardsAnimations, leftAnimations, rightAnimations);
        if (isIA)
        {
            player.mover.MoveFunction = isKnown ? computerToDestiny : computerToBall;
            Plan(isKnown);
        }
        else
        {
            player.mover.MoveFunction = isKnown ? toDestiny : toBall;
            player.mover.SetFacingInputDirection();
        }

        manager.ApplyPlayerToUI(player);
        if (manager.CurrentState is not (GameManagerState_PenaltiesOn or GameManagerState_PenalTransition or GameManagerState_PenalTopDown))
            manager.activateTouchButton(attack: true, jumpButton: false, switchButtonAttack: true);
    }

    private void Plan(bool isKnown)
    {
        shoot = isKnown ? player.Difficulty > matchData.Difficulty.easy : Chance.Float(0, 1) < iaShootChance;
        pass = passChanceOnAggro[(int)player.Difficulty] > Chance.Float(0, 1);
        closestEnemy = pass ? player.manager.GetClosetPlayerToPoint(player.otherteam, isKnown ? destiny : player.Transform.Position) : null;
    }

    protected override void OnFrame()
    {
        player.mover.UpdateAnimation();
        durationCounter -= Time.Delta;
        counter -= Time.Delta;
        inputTimer -= Time.Delta;
        if (durationCounter < 0 || counter < 0 && IsOver() || IsIntercepted())
        {
            player.SetState<GamePlayerState_Auto>(null);
            return;
        }

        if (isIA)
            player.mover.SetRunning(IsLate());
        else
            player.PlayerRunInput();
        if (inputTimer >= 0)
        {
            player.HearWishes();
        }
        else
        {
            if (isIA)
                DesitionIA();
            else
                player.OnLooseInput(forceShowBar: false, buttonDown: true, cannotCancel: false);
            player.OnSwitchInput(dontGoAuto: false, force: true);
        }

        player.UpdateRunningBar();
    }

    private bool IsIntercepted() => ball.Dribbler.Exists() && ball.Dribbler.team != player.team;

    private bool IsOver() =>
        ball.CurrentState is BallState_OutOfBounds || ball.Dribbler is { CurrentState: GamePlayerState_Dribbling } carrier && carrier != player || !isIA && HasMissedHim();

    /// <summary>The ball rolls away from him, so a person must be free to run after it.</summary>
    private bool HasMissedHim() =>
        ball.CurrentState is BallState_Loose && ball.Transform.Position.Y < player.playerHeight && Vector3.Dot(ball.rb.Velocity, player.mover.FollowBallMove()) > 0;

    protected override void OnPhysicsStep() => player.mover.Step(1);

    public override bool CanBeSwitchTo() => false;

    public override void OnPlayStopped() => player.GoOn();

    public override void OnControlChanged()
    {
        if (isIA != player.manager.IsTeamIA(player.team))
            player.GoOn();
    }

    // ---- human: the stick only selects towards or away

    protected virtual Vector3 getDestinyDirection()
    {
        var way = (destiny - player.Transform.Position).Flat();
        int towards = Towards(way);

        // While the stick is unchanged since the kick, stay in this state: free movement would take him away from the
        // ball.
        if (heldStick == Vector3.Zero && ball.CurrentState is BallState_Loose && ball.rb.Velocity.Y < 0 && ball.Transform.Position.Y < player.playerHeight)
            player.GoOn();
        return way * towards;
    }

    protected virtual Vector3 getBallDirection()
    {
        var way = player.mover.FollowBallMove();
        int towards = Towards(way);
        return towards < 0 && blockBehind ? Vector3.Zero : way * towards;
    }

    /// <summary>1 if the stick points along the way, -1 against it, 0 without input. The stick that aimed the kick is no input until it changes.</summary>
    private int Towards(Vector3 way)
    {
        var stick = player.GetControlsVec().Normalized();
        if (Vector3.Dot(stick, heldStick) > SameDirection)
            return 0;
        heldStick = Vector3.Zero;
        return MathF.Sign(Vector3.Dot(way, stick));
    }

    // ---- AI

    private bool IsLate() => player.mover.MoveFunction == computerToDestiny
        ? (destiny - player.Transform.Position).Flat().LengthSquared() > LastSteps
        : GamePlayerState_Kicking.IsLate(player);

    protected Vector3 InputIA() => player.mover.FollowBallMove().Normalized();

    /// <summary>Approaches the landing point along x and z, and stops correcting an axis once he overshoots it.</summary>
    protected Vector3 InputIAPoint()
    {
        if (ball.rb.Velocity.Y <= 0 && ball.Transform.Position.Y < player.playerHeight && ball.CurrentState is BallState_Loose)
        {
            player.mover.MoveFunction = computerToBall;
            return Vector3.Zero;
        }

        var way = destiny - player.Transform.Position;
        return new Vector3(Approach(way.X, ref lastXDist), 0, Approach(way.Z, ref lastYDist)).Normalized();
    }

    private static float Approach(float way, ref float least)
    {
        float distance = MathF.Abs(way);
        bool comesNearer = distance < least;
        least = comesNearer ? distance : 0;
        return comesNearer ? way : 0;
    }

    /// <summary>Starts the planned first-time shot or pass when the ball is falling.</summary>
    protected void DesitionIA()
    {
        if (ball.rb.Velocity.Y >= 0 || !GamePlayerState_Kicking.IsThere(player))
            return;
        if (shoot && Vector3.DistanceSquared(player.Transform.Position, player.goalPointTransform.Position) < iaDistanceSqrToShoot)
        {
            player.SetState<GamePlayerState_LooseBallStrike>(FSMData.Shot());
        }
        else if (pass && closestEnemy.Exists() && Vector3.DistanceSquared(player.Transform.Position, closestEnemy.Transform.Position) < iaAggroDistanceToPass)
        {
            var mate = player.manager.GetClosetPlayerToPoint(player.team, player.Transform.Position, player, player.manager.GetPlayers(player.team)[0]);
            player.facingDirection = player.modelTransform.Forward;
            player.SetState<GamePlayerState_LoosePassing>(FSMData.Pass(mate));
        }
    }
}
