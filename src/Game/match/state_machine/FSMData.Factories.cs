namespace Sevens.Match;

/// <summary>One factory for each kind of state, whose parameters name what the fields mean there.</summary>
public sealed partial class FSMData
{
    // ---- the ball

    /// <summary>For <see cref="BallState_Dribbling"/>.</summary>
    public static FSMData Carrier(GamePlayer player, bool inHands = false) => new(player) { boolData = inHands };

    /// <summary>For <see cref="BallState_Loose"/>; a ball that is neither shot nor cross flies with normal physics.</summary>
    /// <param name="isCross">A cross or a lob.</param>
    public static FSMData Flight(bool isShot = false, bool isCross = false) => new() { boolData = isShot, boolData3 = isCross };

    // ---- kicks: GamePlayerState_Kicking and its subclasses

    /// <param name="button">The action whose button charges the kick.</param>
    /// <param name="receiver">For passes and lobs; null aims by itself.</param>
    /// <param name="charged">Seconds already charged.</param>
    /// <param name="showsBar">Always shows the charge bar.</param>
    /// <param name="cannotCancel">No button cancels it.</param>
    /// <param name="isSetPiece">Implied by a dead ball.</param>
    public static FSMData Kick(
        string button, GamePlayer? receiver = null, float charged = 0, bool showsBar = false, bool cannotCancel = false, bool isSetPiece = false) =>
        new(button) { gamePlayerData = receiver, floatData = charged, boolData = showsBar, boolData2 = cannotCancel, boolData3 = isSetPiece };

    public static FSMData Pass(GamePlayer? receiver = null, bool isSetPiece = false) => Kick("pass", receiver, isSetPiece: isSetPiece);

    /// <summary>A pass on the release of the one-button kick.</summary>
    /// <param name="chargeLeft">Seconds of charging that were left, above 0: by them the pass knows where it comes from.</param>
    public static FSMData OneButtonPass(float charged, float chargeLeft) => new("pass") { boolData = true, floatData = charged, floatData2 = chargeLeft };

    public static FSMData DeepPass(bool cannotCancel = false) => Kick("deeppass", cannotCancel: cannotCancel);

    public static FSMData Lob(GamePlayer? receiver = null, float charged = 0, bool showsBar = false, bool cannotCancel = false, bool isSetPiece = false) =>
        Kick("lob", receiver, charged, showsBar, cannotCancel, isSetPiece);

    /// <param name="direction">Where to shoot; zero aims at the goal.</param>
    /// <param name="then">Callback after the kick.</param>
    public static FSMData Shot(float charged = 0, bool showsBar = false, bool cannotCancel = false, Vector3 direction = default, Action? then = null) =>
        new("shot") { floatData = charged, boolData = showsBar, boolData2 = cannotCancel, vector3Data = direction, actionData = then };

    /// <summary>Makes it a goalkeeper's kick or throw from his hands.</summary>
    /// <param name="animation">The animator state that shows it.</param>
    public FSMData FromHands(string animation)
    {
        stringData2 = animation;
        return this;
    }

    // ---- other states of footballers

    /// <summary>For <see cref="GamePlayerState_WaitAnimation"/>.</summary>
    /// <param name="tag">The animator tag of the animation.</param>
    /// <param name="then">Callback at its end; without one he stays until his state is changed from outside.</param>
    /// <param name="endsWithTag">Ends when the tag is gone, not by time.</param>
    /// <param name="endsEarly">Seconds by which he ends before the animation.</param>
    /// <param name="canCancel">Input may cut it short.</param>
    /// <param name="holdsHim">Holds him in place; otherwise he slides on.</param>
    /// <param name="switchesPlayer">A goalkeeper also ends when the tag is gone.</param>
    public static FSMData Animation(
        string tag, Action? then = null, bool endsWithTag = false, float endsEarly = 0,
        bool canCancel = false, bool holdsHim = false, bool switchesPlayer = false) =>
        new(tag)
        {
            actionData = then,
            boolData = endsWithTag,
            floatData = endsEarly,
            boolData2 = canCancel,
            boolData3 = holdsHim,
            stringData2 = switchesPlayer ? SwitchesPlayer : "",
        };

    /// <summary>The <see cref="stringData2"/> of an animation that also ends for a goalkeeper when its tag is gone.</summary>
    public const string SwitchesPlayer = "switch_player";

    /// <summary>For <see cref="GamePlayerState_GoToBallAWhile"/> and its subclasses.</summary>
    public static FSMData Seconds(float seconds) => new(seconds);

    /// <summary>For <see cref="GamePlayerState_GoToPosition"/>.</summary>
    /// <param name="arrival">Squared distance at which he has arrived.</param>
    public static FSMData Position(Vector3 position, float arrival, bool ignoresCarriedBall, Action then) =>
        new(position) { floatData = arrival, boolData = ignoresCarriedBall, actionData = then };

    /// <summary>For <see cref="GamePlayerState_Chase"/>.</summary>
    /// <param name="whom">Null for the ball.</param>
    /// <param name="howeverFar">No distance makes him give up.</param>
    /// <param name="sentBy">The seat of the person who sent him out; -1 for nobody.</param>
    public static FSMData Chase(GamePlayer? whom, bool mayTackle, bool howeverFar = false, int sentBy = -1) =>
        new() { gamePlayerData = whom, boolData = mayTackle, boolData2 = howeverFar, intData = sentBy + 1 };

    /// <summary>For <see cref="GamePlayerState_TutorialChase"/>.</summary>
    /// <param name="attackDistance">Squared.</param>
    /// <param name="pushes">He pushes instead of sliding.</param>
    public static FSMData TutorialChase(GamePlayer whom, float attackDistance, bool pushes) =>
        new() { gamePlayerData = whom, floatData = attackDistance, boolData = pushes };

    /// <summary>For <see cref="GamePlayerState_AutoDefenseBlock"/>.</summary>
    public static FSMData Attacker(GamePlayer? attacker) => new() { gamePlayerData = attacker };

    /// <summary>For <see cref="GamePlayerState_SlideTackling"/>.</summary>
    /// <param name="scoops">A goalkeeper scoops the ball up.</param>
    public static FSMData Slide(bool scoops) => new() { boolData = scoops };

    /// <summary>For <see cref="GamePlayerState_Hit"/>.</summary>
    /// <param name="bodyPart">The name of the body trigger that the ball hit.</param>
    public static FSMData Blow(Vector3 direction, bool isPush = false, bool keepsVelocity = false, string bodyPart = "") =>
        new(direction) { boolData = keepsVelocity, boolData2 = isPush, stringData = bodyPart };

    /// <summary>For <see cref="GamePlayerState_RecivePass"/>.</summary>
    /// <param name="point">Where the ball will come down.</param>
    public static FSMData Landing(Vector3 point) => new(point);

    /// <summary>For <see cref="GamePlayerState_GoalkeeperAnticipate"/>.</summary>
    /// <param name="landing">Where the ball will come down.</param>
    /// <param name="reach">He leaves the state when the ball is within these seconds of flight from him.</param>
    public static FSMData HighBall(Vector3 landing, float reach) => new(landing) { floatData = reach };

    /// <summary>For <see cref="GamePlayerState_Saving"/>.</summary>
    /// <param name="point">The predicted position of the ball.</param>
    /// <param name="seconds">Time until the ball is there.</param>
    public static FSMData Save(Vector3 point, float seconds) => new(point) { floatData = seconds };

    /// <summary>For <see cref="GamePlayerState_SavingPenalties"/>.</summary>
    /// <param name="direction">X is the height input and y the sideways input, each -1 to 1.</param>
    public static FSMData Dive(Vector3 direction) => new(direction);

    /// <summary>For <see cref="GamePlayerState_PenaltyKick"/>.</summary>
    public static FSMData PenaltyKick(bool isShootOut) => new() { intData = isShootOut ? 1 : 0 };

    /// <summary>For <see cref="GamePlayerState_GoalCheer"/>.</summary>
    public static FSMData Celebration(int number) => new() { intData = number };

    /// <summary>For <see cref="GamePlayerState_Lateral"/>.</summary>
    public static FSMData ThrowIn(GamePlayer receiver) => new() { gamePlayerData = receiver };

    // ---- phases of the match

    /// <summary>For <see cref="GameManagerState_Delay"/>.</summary>
    public static FSMData Delay(Action then) => new() { actionData = then };

    /// <summary>For <see cref="GameManagerState_Goal"/>.</summary>
    /// <param name="side">The side that scored.</param>
    public static FSMData Goal(GamePlayer? scorer, int side) => new() { gamePlayerData = scorer, intData = side };

    /// <summary>For a free kick, a penalty, and the preparation of a corner or goal kick.</summary>
    /// <param name="place">On the ground: where the foul was, or for a corner or goal kick where the kicker stands.</param>
    /// <param name="spot">For a corner or goal kick: the ball's place among the manager's goalKickPoints.</param>
    public static FSMData SetPiece(GamePlayer kicker, Vector3 place, int spot = 0) => new(place) { gamePlayerData = kicker, intData = spot };

    /// <summary>For the phases in which a penalty is taken.</summary>
    public static FSMData Penalty(GamePlayer kicker) => new() { gamePlayerData = kicker, intData = kicker.team };

    /// <summary>For <see cref="GameManagerState_End"/>.</summary>
    /// <param name="delay">Seconds until the scene changes.</param>
    public static FSMData End(float delay, bool isRematch = false, bool skipsResult = false) =>
        new() { floatData = delay, boolData = isRematch, boolData2 = skipsResult };
}
