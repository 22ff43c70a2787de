namespace Sevens.Players;

/// <summary>
/// The team AI. It assigns the roles that need a view of the whole pitch: pressing the ball carrier, supporting him,
/// and chasing a loose ball. Tuned in "content/Match/tuning.json".
/// </summary>
public partial class IAManager : Component
{
    /// <summary>How many of the foremost footballers are searched for a carrier of side 1.</summary>
    private const int CarriersToTheLeft = 4;

    /// <summary>Metres ahead of the next footballer at which a carrier has broken away.</summary>
    private const float AloneBy = 5;

    /// <summary>Longest chase of a loose ball, in seconds.</summary>
    private const float LongestRun = 20;

    /// <summary>Seconds after which a loose ball is forgotten: then also a man who was running to support a carrier fetches it.</summary>
    private const float Forgotten = 2.5f;

    /// <summary>Metres beyond the half-way line up to which carriers are pressed at once.</summary>
    private const float PressedUpToX = 20;

    /// <summary>Seconds after which the nearest man attacks a carrier, wherever he is and whoever leads. Otherwise he could stand with the ball until the end.</summary>
    private const float LongestStay = 4;

    /// <summary>Metres towards the goal that count as an attack. Who runs up the wing is not pressed as one who keeps the ball.</summary>
    private const float Progress = 3;

    private static readonly GameSlot<IAManager?> instance = new();

    public SimpleGameManager manager = null!;

    /// <summary>Largest distance along z, in metres, from which a defender is sent to press.</summary>
    public float zChaseDistanse = 20;

    /// <summary>Seconds between two decisions.</summary>
    [Tuned] public float doubleCheckTime;

    // End indices of the two search ranges in the sorted list of outfielders.
    [Tuned] public int firstIndex;
    public int lastIndex = 6;

    /// <summary>The side that touched the ball last, and the other.</summary>
    public int currentTeamPosesion;

    public int currentTeamDefending;

    /// <summary>The footballer last sent to press.</summary>
    public GamePlayer? chaser;

    public bool active = true;

    private readonly Action onDribbling, onLooseBall;
    private readonly List<GamePlayer> sorted = [];
    private readonly List<GamePlayer> behindBall = [];
    private Ball ball = null!;
    private Action? currentBehavior;

    /// <summary>Seconds until the next decision.</summary>
    private float counter;

    /// <summary>Seconds since the carrier last made progress towards the goal.</summary>
    private float carriedFor;

    /// <summary><see cref="BallAhead"/> when he did.</summary>
    private float farthest;

    /// <summary>
    /// The defending AI team's lead in goals when the dribble began. While it leads it does not press in midfield at once;
    /// this is kept on purpose.
    /// </summary>
    private int goalVariation;

    /// <summary>"alonePlayer" has been raised during this dribble.</summary>
    private bool aloneCheck;

    /// <summary>The carrier has kept the ball for long: the nearest man sprints at him.</summary>
    public bool IsBallHogged => carriedFor > LongestStay;

    public IAManager()
    {
        onDribbling = OnDribbling;
        onLooseBall = OnLooseBall;
    }

    /// <summary>Null outside a match.</summary>
    public static IAManager Instance => instance.Value!;

    protected override void OnCreated() => instance.Value = this;

    protected override void OnFirstFrame()
    {
        ball = manager.ball;
        active = !manager.tutorial;
    }

    protected override void OnFrame()
    {
        if (!active)
            return;
        currentBehavior?.Invoke();
        FollowProgress();
        CheckToPress();
    }

    public void UpdateTeamPosetion(int team)
    {
        currentTeamPosesion = team;
        currentTeamDefending = 1 - team;
    }

    // ---- while the ball is carried

    /// <summary>Starts the dribble routine for a carrier of that side.</summary>
    public void GoDribbling(int team)
    {
        currentBehavior = null;
        if (!manager.iaManagerDefense)
            return;
        aloneCheck = false;
        chaser = null;
        carriedFor = 0;
        farthest = float.MinValue;
        counter = doubleCheckTime;
        currentBehavior = onDribbling;
        UpdateTeamPosetion(team);
        goalVariation = manager.IsTeamIA(currentTeamDefending) ? manager.GoalsOf(currentTeamDefending) - manager.GoalsOf(team) : 0;
    }

    // Assigns presser and helper. A carrier of side 0 is only searched among the first firstIndex footballers, one of
    // side 1 among the first four.
    private void OnDribbling()
    {
        counter -= Time.Delta;
        if (counter >= 0)
            return;
        counter = doubleCheckTime;
        SortForemostFirst();
        int carrier = IndexOfCarrier(0, currentTeamPosesion == 0 ? firstIndex : CarriersToTheLeft);
        if (carrier < 0 || FindChaserNHelper(carrier + 1, firstIndex))
            return;
        FindChaserNHelper(Math.Max(carrier, IndexOfCarrier(firstIndex, lastIndex)) + 1, lastIndex);
    }

    private int IndexOfCarrier(int from, int end)
    {
        for (int i = from; i < Math.Min(end, sorted.Count); i++)
        {
            if (sorted[i] == ball.Dribbler)
                return i;
        }

        return -1;
    }

    /// <summary>
    /// Sorts the outfielders of both teams along the attack direction of the side in possession. Insertion sort,
    /// without allocation.
    /// </summary>
    private void SortForemostFirst()
    {
        sorted.Clear();
        int ahead = currentTeamPosesion == 0 ? 1 : -1;
        foreach (var side in manager.players)
        {
            for (int i = 1; i < side.Length; i++)
            {
                int place = sorted.Count;
                while (place > 0 && (sorted[place - 1].Transform.Position.X - side[i].Transform.Position.X) * ahead <= 0)
                    place--;
                sorted.Insert(place, side[i]);
            }
        }
    }

    /// <summary>
    /// Sends one opponent from that range of the sorted list to press the carrier, and one team-mate from there on to
    /// support him.
    /// </summary>
    /// <returns>True if a helper was found.</returns>
    private bool FindChaserNHelper(int from, int end)
    {
        TellIfAlone();
        bool isPressed = false, isSupported = false;
        for (int i = from; i < end; i++)
        {
            isPressed = isPressed || Presses(sorted[i], isLast: i == end - 1);
            isSupported = isSupported || Supports(sorted[i]);
        }

        for (int i = Math.Max(from, end); i < sorted.Count && !isSupported; i++)
            isSupported = Supports(sorted[i]);
        return isSupported;
    }

    private void TellIfAlone()
    {
        var next = sorted[1];
        if (aloneCheck || sorted[0] != ball.Dribbler || next.team == currentTeamPosesion || MathF.Abs(sorted[0].Transform.Position.X - next.Transform.Position.X) <= AloneBy)
            return;
        aloneCheck = true;
        EventManager.TriggerEvent(GameEvents.AlonePlayer);
    }

    private bool Presses(GamePlayer player, bool isLast)
    {
        bool isNear = isLast || MathF.Abs(player.Transform.Position.Z - ball.Transform.Position.Z) < zChaseDistanse;
        if (player.team == currentTeamPosesion || !player.isDefender || player.Difficulty == matchData.Difficulty.easy || !isNear || !MayPress(player, howeverFar: false))
            return false;
        Press(player, howeverFar: false);
        return true;
    }

    private static bool MayPress(GamePlayer player, bool howeverFar) =>
        player.CurrentState is GamePlayerState_AutoDefense && GamePlayerState_Chase.IsNeeded(player, howeverFar);

    private void Press(GamePlayer player, bool howeverFar)
    {
        chaser = player;
        player.SetState<GamePlayerState_Chase>(FSMData.Chase(ball.Dribbler, mayTackle: true, howeverFar));
    }

    private bool Supports(GamePlayer player)
    {
        if (player.team != currentTeamPosesion || player.isDefender)
            return false;
        if (player.CurrentState is GamePlayerState_HelpAtack)
            return true;
        if (player.CurrentState is not GamePlayerState_AutoAttack)
            return false;
        player.SetState<GamePlayerState_HelpAtack>(null);
        return true;
    }

    /// <summary>Metres from the half-way line to the ball, positive in the half that is attacked.</summary>
    private float BallAhead => ball.Transform.Position.X * (currentTeamPosesion == 0 ? 1 : -1);

    private void FollowProgress()
    {
        carriedFor += Time.Delta;
        if (BallAhead <= farthest + Progress)
            return;
        farthest = BallAhead;
        carriedFor = 0;
    }

    /// <summary>Sends a presser at a carrier in midfield, unless the defending computer leads, and the nearest man at everybody who keeps the ball for long.</summary>
    private void CheckToPress()
    {
        if (chaser.Exists() || !ball.Dribbler.Exists() || ball.ballPlayerFollow.IsBallGrabbed)
            return;
        if (IsBallHogged)
            SendNearest(ball.Transform.Position);
        else if (goalVariation <= 0 && BallAhead < PressedUpToX)
            FindChaser(ball.Transform.Position);
    }

    private void SendNearest(Vector3 place)
    {
        var keeper = manager.GetPlayers(currentTeamDefending)[0];
        if (manager.GetClosetPlayerToPoint(currentTeamDefending, place, keeper, anyInput: false) is { } nearest && MayPress(nearest, howeverFar: true))
            Press(nearest, howeverFar: true);
    }

    private void FindChaser(Vector3 place)
    {
        manager.GetClosetPlayersToPoint(place, currentTeamDefending, toLeft: currentTeamDefending == 0, 0, float.MaxValue, behindBall);
        for (int i = behindBall.Count - 1; i >= 0; i--)
        {
            if (behindBall[i].iidd == 0 || !MayPress(behindBall[i], howeverFar: true))
                continue;
            Press(behindBall[i], howeverFar: true);
            return;
        }
    }

    // ---- while the ball is loose

    public void GoBallLoose()
    {
        counter = doubleCheckTime;
        currentBehavior = onLooseBall;
    }

    private void OnLooseBall()
    {
        if (counter < 0)
        {
            SendToBall<GamePlayerState_AutoAttack>(currentTeamPosesion);
            SendToBall<GamePlayerState_AutoDefense>(currentTeamDefending);
            counter = doubleCheckTime;
        }

        counter -= Time.Delta;
    }

    /// <summary>
    /// Sends the nearest outfielder of an AI team after the loose ball, if he is in the given state. A forgotten ball is also fetched from the
    /// other automatic states.
    /// </summary>
    private void SendToBall<S>(int team) where S : GamePlayerState
    {
        // Never chase the dead ball of a set piece.
        if (manager.CurrentState is not GameManagerState_PlayOn || ball.CurrentState is not BallState_Loose || !manager.IsTeamIA(team))
            return;
        var nearest = manager.GetClosetPlayerToPoint(team, ball.Transform.Position, manager.GetPlayers(team)[0]);
        bool mayGo = manager.looseTime > Forgotten
            ? nearest?.CurrentState is GamePlayerState_AutoAttack or GamePlayerState_AutoDefense or GamePlayerState_HelpAtack
            : nearest?.CurrentState is S;
        if (!mayGo)
            return;
        nearest!.SetState<GamePlayerState_GoToBallAWhile>(FSMData.Seconds(LongestRun));
        nearest.mover.SetRunning(true);
    }
}
