namespace Sevens.Match;

/// <summary>
/// Physics and render layers of a match. The layer decides what an object collides with, and tells the boundary
/// triggers apart.
/// </summary>
public static class Layers
{
    public const int Default = 0;

    /// <summary>A torso on this layer does not collide with the ball.</summary>
    public const int OpenTorso = 1;

    public const int Referee = 2;
    public const int Ball = 8;
    public const int Body = 9;
    public const int KeeperBody = 10;
    public const int Areas = 11;
    public const int Damage = 12;
    public const int Tackle = 13;
    public const int Touch = 14;
    public const int Barrier = 15;
    public const int SolidTorso = 16;
    public const int Block = 17;
    public const int Net = 18;
    public const int Lateral = 19;
    public const int GoalLeft = 20;
    public const int GoalRight = 21;
    public const int GoalSideLeft = 22;
    public const int GoalSideRight = 23;
    public const int Yard = 24;

    /// <summary>Gameplay markers: arrows, rings and bars. The goal cameras do not draw this layer.</summary>
    public const int Marker = 25;

    /// <summary>Mask of the touchline, goal and goal-line triggers.</summary>
    public const uint Lines = 1u << Lateral | 1u << GoalLeft | 1u << GoalRight | 1u << GoalSideLeft | 1u << GoalSideRight;

    /// <summary>Layer numbers by name, for content files.</summary>
    private static readonly Dictionary<string, int> byName = typeof(Layers).GetFields().Where(field => field.FieldType == typeof(int)).ToDictionary(field => field.Name, field => (int)field.GetRawConstantValue()!);

    private static readonly (int, int[])[] meetings =
    [
        (Ball, [Default, Areas, Damage, Tackle, SolidTorso, Block, Net, Lateral, GoalLeft, GoalRight, GoalSideLeft, GoalSideRight, Yard]),
        (Body, [Body, KeeperBody, Barrier]),
        (KeeperBody, [KeeperBody]),
        (Damage, [Default, Tackle]),
        (Tackle, [Touch]),
    ];

    public static int Named(string name) =>
        byName.TryGetValue(name, out int layer) ? layer : throw new FormatException($"There is no layer \"{name}\". There are: {string.Join(", ", byName.Keys)}.");

    /// <summary>Sets the collision matrix.</summary>
    public static void Apply()
    {
        for (int a = 0; a < 32; a++)
        {
            for (int b = a; b < 32; b++)
                Physics.SetLayers(a, b, false);
        }

        foreach (var (layer, others) in meetings)
        {
            foreach (int other in others)
                Physics.SetLayers(layer, other, true);
        }
    }
}
