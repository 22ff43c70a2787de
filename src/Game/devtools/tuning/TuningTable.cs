/*
 * Lists the tunable values as rows that each join a marker with a way to find the holders, a
 * getter and a setter. The helpers at the end build the rows, nearly all through Entry, which
 * looks the holders up anew at each read and write. A read takes the last holder and gives null if
 * there is none, while a write goes to all of them. TuningPanel draws the rows whose read is not
 * null and changes them through TuningEntry, which keeps values in bounds before they get here.
 */
using Targets = Sevens.DevTools.TuningTargets;

namespace Sevens.DevTools;

/// <summary>Everything that can be tuned in a running match. A change lasts for that match; what is to stay goes into "content/Match/tuning.json".</summary>
public static class TuningTable
{
    /// <summary>
    /// The order here is the order on the panel, and groups appear there as they first occur. A
    /// camera value has two rows with equal markers, one for each kind of camera, and the row whose
    /// camera is missing stays hidden. "Restart Positions" has no group, so it shows under each of
    /// them; its read gives 0 rather than null, or it would be hidden too. SetJump takes both jump
    /// values at once, so each of those two rows passes the other value on unchanged.
    /// </summary>
    public static IReadOnlyList<TuningEntry> Entries { get; } =
    [
        Entry(CameraSpeed, PlainCamera, it => it.speed, (it, value) => it.speed = value),
        Entry(CameraSpeed, MatchCamera, it => it.speed, (it, value) => it.speed = value),
        Entry(CameraTurn, PlainCamera, it => it.rotationSpeed, (it, value) => it.rotationSpeed = value),
        Entry(CameraTurn, MatchCamera, it => it.rotationSpeed, (it, value) => it.rotationSpeed = value),
        Entry(CameraView, PlainCamera, it => it.FieldOfView, (it, value) => it.FieldOfView = value),
        Entry(CameraView, MatchCamera, it => it.FieldOfView, (it, value) => it.FieldOfView = value),
        Entry(CameraManual, PlainCamera, it => it.manualCamera ? 1 : 0, (it, value) => it.manualCamera = value > 0),
        Entry(CameraManual, MatchCamera, it => it.manualCamera ? 1 : 0, (it, value) => it.manualCamera = value > 0),

        Entry(new DebuggableFloat("[PLAYER]Player Run Factor", 1, 3, 0.05f), Footballers, it => it.runFactor, (it, value) => it.runFactor = value),
        Entry(new DebuggableFloat("[PLAYER]Max Jump Strength", 0, 300, 0.5f), Footballers, it => it.maxJumpStrength, (it, value) => it.SetJump(value, it.playerHeight)),
        Entry(new DebuggableFloat("[PLAYER]Player Height", 0, 300, 0.5f), Footballers, it => it.playerHeight, (it, value) => it.SetJump(it.maxJumpStrength, value)),
        Entry(new DebuggableFloat("[PLAYER]AutoTime after pass", 0, 50, 0.1f), States<GamePlayerState_GoToBallAWhile>, it => it.autoTime, (it, value) => it.autoTime = value),
        Entry(new DebuggableFloat("[HIT]Hit recovery time", 0, 80, 0.1f), States<GamePlayerState_Hit>, it => it.duration, (it, value) => it.duration = value),
        new(new DebuggableFunction("Restart Positions"), _ => 0, (targets, _) => targets.Match.RestartPositions()),

        Entry(new DebuggableFloat("[Disparos]SqrDistance to start kicking", 0, 300, 0.5f), Footballers, it => it.maxLooseKickingDistance, (it, value) => it.maxLooseKickingDistance = value),
        .. Kick<GamePlayerState_Lobbing>("LOB"),
        Charge<GamePlayerState_Passing>("PASS"),
        .. Kick<GamePlayerState_Passing>("PASS"),
        Charge<GamePlayerState_Shooting>("SHOOT"),
        .. Kick<GamePlayerState_Shooting>("SHOOT"),

        Drag("Angular Drag On Air", it => it.AngularDragOnAir, (it, value) => it.AngularDragOnAir = value),
        Drag("Drag On Air", it => it.DragOnAir, (it, value) => it.DragOnAir = value),
        Drag("Angular Drag On Ground", it => it.AngularDragOnGround, (it, value) => it.AngularDragOnGround = value),
        Drag("Drag On Ground", it => it.DragOnGround, (it, value) => it.DragOnGround = value),
        Share("Ground Dynamic Friction", it => it.GroundDynamicFriction, (it, value) => it.GroundDynamicFriction = value),
        Share("Ground Static Friction", it => it.GroundStaticFriction, (it, value) => it.GroundStaticFriction = value),
        Share("Ground Bounciness", it => it.GroundBounciness, (it, value) => it.GroundBounciness = value),
        Rule("Ground Friction Combine", it => it.GroundFrictionCombine, (it, rule) => it.GroundFrictionCombine = rule),
        Rule("Ground Bounce Combine", it => it.GroundBounceCombine, (it, rule) => it.GroundBounceCombine = rule),
        Share("Ball Bounciness", it => it.BallBounciness, (it, value) => it.BallBounciness = value),
        Share("Ball Dynamic Friction", it => it.BallDynamicFriction, (it, value) => it.BallDynamicFriction = value),
        Share("Ball Static Friction", it => it.BallStaticFriction, (it, value) => it.BallStaticFriction = value),
        Rule("Ball Friction Combine", it => it.BallFrictionCombine, (it, rule) => it.BallFrictionCombine = rule),
        Rule("Ball Bounce Combine", it => it.BallBounceCombine, (it, rule) => it.BallBounceCombine = rule),
        Entry(new DebuggablePropertyFloat("[Ball]Gravity", 0, 40, 0.1f), World, it => it.Gravity, (it, value) => it.Gravity = value),
    ];

    // ---- the markers that both cameras share

    private static DebuggableFloat CameraSpeed => new("[CAMERA]Camera Speed", 0, 30, 0.2f);
    /// <summary>
    /// The markers are computed properties for a reason: static initialisers run in textual order,
    /// so a field down here would still be null while Entries is filled above. Each read makes a
    /// new record, equal to the others by value.
    /// </summary>
    private static DebuggableFloat CameraTurn => new("[CAMERA]Camera Rotation Speed", 0, 30, 0.2f);
    /// <summary>
    /// The bounds keep the angle strictly between 0 and 180 degrees, where a perspective view is
    /// possible.
    /// </summary>
    private static DebuggablePropertyFloat CameraView => new("[CAMERA]Field of View", 1, 179, 0.25f);
    /// <summary>
    /// A flag has no bounds or step of its own. TuningEntry steps it by 1 and turns the result into
    /// 0 or 1, so "+" on a set flag gives 2 and then 1 again.
    /// </summary>
    private static DebuggablePropertyBool CameraManual => new("[CAMERA]Manual Camera");

    // ---- the objects that hold the values

    private static IEnumerable<GameCamera> PlainCamera(Targets targets) => targets.PlainCamera is { } camera ? [camera] : [];

    /// <summary>
    /// An empty list stands for a missing camera: Entry then reads null and a write changes
    /// nothing.
    /// </summary>
    private static IEnumerable<GameCamera1> MatchCamera(Targets targets) => targets.MatchCamera is { } camera ? [camera] : [];

    /// <summary>
    /// The single manager is wrapped in a list only to fit the holders that Entry expects.
    /// </summary>
    private static IEnumerable<PhysicsManager> World(Targets targets) => [targets.Physics];

    /// <summary>
    /// Side 0 comes first and index 0 of a side is its goalkeeper, so the last holder, from which
    /// Entry reads, is the last man of side 1.
    /// </summary>
    private static IEnumerable<GamePlayer> Footballers(Targets targets) => targets.Match.players.SelectMany(static side => side);

    /// <summary>Of exactly that class: states derived from it have values of their own.</summary>
    private static IEnumerable<T> States<T>(Targets targets) where T : GamePlayerState
    {
        // One list goes through the calls for all footballers, which relies on GetAllBelow adding
        // to it. Hidden objects are included, so states on inactive ones are tuned as well.
        var states = new List<T>();
        foreach (var player in Footballers(targets))
            player.Object.GetAllBelow(states, hidden: true);
        // A test with "is T" would let derived states through, and a PASS row would then overwrite
        // the values of a class derived from GamePlayerState_Passing.
        return states.Where(static state => state.GetType() == typeof(T));
    }

    // ---- kinds of rows

    /// <summary>Writes to all holders, and reads from the last: among footballers that is no goalkeeper.</summary>
    private static TuningEntry Entry<T>(DebuggableAttribute marker, Func<Targets, IEnumerable<T>> holders, Func<T, float> read, Action<T, float> write) => new(
        marker,
        targets => holders(targets).LastOrDefault() is { } holder ? read(holder) : null,
        (targets, value) => holders(targets).ToList().ForEach(holder => write(holder, value)));

    /// <summary>
    /// Kept apart from Kick because the lob has no such row in Entries. The bracketed group is cut
    /// off for display: "[Disparos]PASS Charge Time" shows as "PASS Charge Time" under Disparos.
    /// </summary>
    private static TuningEntry Charge<T>(string kick) where T : GamePlayerState_Kicking =>
        Entry(new DebuggablePropertyFloat($"[Disparos]{kick} Charge Time", 0, 3, 0.1f), States<T>, it => it.chargeTime, (it, value) => it.chargeTime = value);

    /// <summary>
    /// Gives the four rows of one kind of kick, which Entries spreads into its own list. The type
    /// chooses the states to be tuned, and the text only labels them.
    /// </summary>
    private static TuningEntry[] Kick<T>(string kick) where T : GamePlayerState_Kicking
    {
        return
        [
            Row("Min Strength", it => it.minStrength, (it, value) => it.minStrength = value),
            Row("Max Strength", it => it.maxStrength, (it, value) => it.maxStrength = value),
            Row("Min Angle", it => it.minAngle, (it, value) => it.minAngle = value),
            Row("Max Angle", it => it.maxAngle, (it, value) => it.maxAngle = value),
        ];

        // Strengths and angles share one range and a step of 1, so "++" on the panel adds 10, and
        // 145 ends at 150.
        TuningEntry Row(string name, Func<T, float> read, Action<T, float> write) => Entry(new DebuggablePropertyFloat($"[Disparos]{kick} {name}", 0, 150, 1), States<T>, read, write);
    }

    /// <summary>
    /// Puts "Ball " before the name, so "Drag On Air" becomes "[Ball]Ball Drag On Air". The ball is
    /// taken from the match at each access.
    /// </summary>
    private static TuningEntry Drag(string name, Func<Ball, float> read, Action<Ball, float> write) =>
        Entry(new DebuggablePropertyFloat("[Ball]Ball " + name, 0, 50, 0.05f), static targets => [targets.Match.ball], read, write);

    /// <summary>
    /// For values from 0 to 1: ten steps of 0.05 from 0.6 would make 1.1, which is clamped to 1.
    /// </summary>
    private static TuningEntry Share(string name, Func<PhysicsManager, float> read, Action<PhysicsManager, float> write) =>
        Entry(new DebuggablePropertyFloat("[Ball]" + name, 0, 1, 0.05f), World, read, write);

    /// <summary>
    /// Carries the enum as its number. TuningEntry.Set rounds and clamps that to 0 up to the number
    /// of rules less one before the cast back, which fits as long as the values of Combine run from
    /// 0 without gaps.
    /// </summary>
    private static TuningEntry Rule(string name, Func<PhysicsManager, Combine> read, Action<PhysicsManager, Combine> write) =>
        Entry(new DebuggablePropertyEnum("[Ball]" + name), World, it => (int)read(it), (it, value) => write(it, (Combine)(int)value));
}
