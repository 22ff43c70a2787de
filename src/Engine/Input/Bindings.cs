/*
 * Holds the rows that tie gamepad buttons, sticks and keys to named actions and axes, and turns
 * those names into small numbers that can index arrays. On first use the static fields are filled
 * from top to bottom: the two tables, then the name-to-number dictionaries, then the two arrays
 * derived from them. Each field reads only fields above it, so moving one upwards would make it
 * read null. After that, callers translate a name to its number with the lookup methods.
 */
namespace Sevens.Engine;

/// <summary>
/// The input map: which buttons and keys trigger which action. Actions that never apply together, such as pass and steal, share a
/// button. "solvepass" must not share one with "pass", and "gkrush" must not share one at all.
/// </summary>
internal static class Bindings
{
    /// <summary>
    /// An action may have several rows, one per layout or extra key; "Back", for instance, has a
    /// second row for Backspace. The first row that names an action fixes its number, so inserting
    /// a new action shifts the numbers of those after it. Look numbers up by name instead of
    /// storing them.
    /// </summary>
    public static readonly ActionBinding[] Actions =
    [
        new("Game", "Default", "pass", PadButton.South, Key.J),
        new("Game", "Default", "shot", PadButton.East, Key.K),
        new("Game", "Default", "lob", PadButton.West, Key.L),
        new("Game", "Default", "deeppass", PadButton.North, Key.I),

        new("Game", "Type2", "pass", PadButton.East, Key.K),
        new("Game", "Type2", "shot", PadButton.South, Key.J),
        new("Game", "Type2", "lob", PadButton.North, Key.I),
        new("Game", "Type2", "deeppass", PadButton.West, Key.L),

        new("Default", "Default", "steal", PadButton.South, Key.J),
        new("Default", "Default", "tackle", PadButton.East, Key.K),
        new("Default", "Default", "push", PadButton.West, Key.L),
        new("Default", "Default", "jump", PadButton.RightShoulder, Key.Space),
        new("Default", "Default", "change", PadButton.LeftShoulder, Key.Q),
        new("Default", "Default", "run", PadButton.RightTrigger, Key.Shift),
        new("Default", "Default", "gkrush", PadButton.LeftTrigger, Key.E),
        new("Default", "Default", "solvepass", PadButton.Down, Key.U),
        new("Default", "Default", "R1", PadButton.RightShoulder),
        new("Default", "Default", "L1", PadButton.LeftShoulder),
        new("Default", "Default", "R3Button", PadButton.RightStick),

        new("Menu", "Default", "UIUp", PadButton.Up, Key.Up),
        new("Menu", "Default", "UIUp", PadButton.StickUp),
        new("Menu", "Default", "UIDown", PadButton.Down, Key.Down),
        new("Menu", "Default", "UIDown", PadButton.StickDown),
        new("Menu", "Default", "UILeft", PadButton.Left, Key.Left),
        new("Menu", "Default", "UILeft", PadButton.StickLeft),
        new("Menu", "Default", "UIRight", PadButton.Right, Key.Right),
        new("Menu", "Default", "UIRight", PadButton.StickRight),
        new("Menu", "Default", "Up", PadButton.Up, Key.Up),
        new("Menu", "Default", "Up", PadButton.StickUp),
        new("Menu", "Default", "Down", PadButton.Down, Key.Down),
        new("Menu", "Default", "Down", PadButton.StickDown),
        new("Menu", "Default", "Select", PadButton.South, Key.Enter),
        new("Menu", "Default", "Back", PadButton.East, Key.Escape), // only in menus, see ControlsState.EscapeFeeds
        new("Menu", "Default", "Back", null, Key.Backspace),
        new("Menu", "Default", "Options", PadButton.Menu, Key.Escape), // only in play
        new("Menu", "Default", "PageUp", PadButton.LeftTrigger, Key.Z),
        new("Menu", "Default", "PageUp", null, Key.PageUp),
        new("Menu", "Default", "PageDown", PadButton.RightTrigger, Key.C),
        new("Menu", "Default", "PageDown", null, Key.PageDown),
        new("Menu", "Default", "Options", null, Key.Tab),
        new("Menu", "Default", "UINorth", PadButton.North, Key.Y),
        new("Menu", "Default", "UIWest", PadButton.West, Key.X),
        new("Menu", "Default", "Delete", PadButton.West, Key.Backspace), // for the on-screen keyboard
        new("Menu", "Default", "Previous", PadButton.LeftShoulder, Key.Q),
        new("Menu", "Default", "Next", PadButton.RightShoulder, Key.E),
    ];

    /// <summary>
    /// The first key list belongs to the left or down side, the second to the right or up side.
    /// "Move Horizontal" and "Horizontal" have equal inputs but separate numbers, 0 and 2. The
    /// camera axes have empty lists, so no key moves them.
    /// </summary>
    public static readonly AxisBinding[] Axes =
    [
        new("Default", "Move Horizontal", PadAxis.LeftX, [Key.A, Key.Left], [Key.D, Key.Right]),
        new("Default", "Move Vertical", PadAxis.LeftY, [Key.S, Key.Down], [Key.W, Key.Up]),
        new("Default", "Horizontal", PadAxis.LeftX, [Key.A, Key.Left], [Key.D, Key.Right]),
        new("Default", "Vertical", PadAxis.LeftY, [Key.S, Key.Down], [Key.W, Key.Up]),
        new("Default", "Camera Horizontal", PadAxis.RightX, [], []),
        new("Default", "Camera Vertical", PadAxis.RightY, [], [], MouseWheel: true),
    ];

    /// <summary>
    /// Must stay below both tables and above the fields that use the numbers, because static
    /// initializers run in textual order.
    /// </summary>
    private static readonly Dictionary<string, int> actionNumbers = Number(Actions.Select(binding => binding.Action));
    private static readonly Dictionary<string, int> axisNumbers = Number(Axes.Select(binding => binding.Axis));

    /// <summary>Action index of each row of <see cref="Actions"/>.</summary>
    public static readonly int[] ActionOfRow = [.. Actions.Select(binding => actionNumbers[binding.Action])];

    /// <summary>Per action index: true if a stick direction also triggers it.</summary>
    public static readonly bool[] IsDirection = FindDirections();

    /// <summary>
    /// Counts distinct names, not rows, so it is the right length for an array indexed by action
    /// number.
    /// </summary>
    public static int ActionCount => actionNumbers.Count;

    /// <summary>
    /// Unlike FindAction, a miss here writes nothing to the log, which suits a mere question.
    /// </summary>
    public static bool HasAction(string name) => actionNumbers.ContainsKey(name);

    public static bool FindAction(string name, out int number) => Find(actionNumbers, name, out number);

    public static bool FindAxis(string name, out int number) => Find(axisNumbers, name, out number);

    private static bool[] FindDirections()
    {
        // Runs inside a static initializer, so the action numbers and ActionOfRow must already be
        // filled.
        bool[] directions = new bool[ActionCount];
        // Results are combined with "or" because one row is enough: "UIUp" has a row for Up and
        // another for StickUp, and ends as true. A row without a button compares as false. The
        // test relies on the order of PadButton: every value from StickUp onwards counts as a
        // stick direction.
        for (int i = 0; i < Actions.Length; i++)
            directions[ActionOfRow[i]] |= Actions[i].Button >= PadButton.StickUp;
        return directions;
    }

    private static bool Find(Dictionary<string, int> numbers, string name, out int number)
    {
        // A miss leaves 0 in number, which is also the valid number of "pass" and "Move
        // Horizontal", so callers must check the result before using it.
        bool found = numbers.TryGetValue(name, out number);
        if (!found)
            Log.Once($"No button or stick feeds \"{name}\".");
        return found;
    }

    private static Dictionary<string, int> Number(IEnumerable<string> names)
    {
        var numbers = new Dictionary<string, int>();
        // TryAdd ignores a name that is already present, and Count grows only with new ones, so
        // numbers run from 0 without gaps. "pass" gets 0 and "deeppass" 3; the Type2 rows repeat
        // those names, so "steal" in the ninth row gets 4.
        foreach (string name in names)
            numbers.TryAdd(name, numbers.Count);
        return numbers;
    }
}

/// <summary>
/// A null Button or Key means that the row has no such input, as in the stick rows, which have no
/// key.
/// </summary>
internal sealed record ActionBinding(string Category, string Layout, string Action, PadButton? Button, Key? Key = null);

internal sealed record AxisBinding(string Category, string Axis, PadAxis Stick, Key[] Less, Key[] More, bool MouseWheel = false);
