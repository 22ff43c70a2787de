using System.Globalization;

namespace Sevens.Simulate;

/// <summary>
/// A person's habits. They are the yardstick of the balance: tune the match to them, never them to the match. Times are in
/// physics steps of 0.04 game seconds unless noted, distances in metres.
/// </summary>
public sealed record Habits(string Name)
{
    /// <summary>He sees the match this late.</summary>
    public int Delay { get; init; } = 6;

    /// <summary>Time between two decisions; with the ball up to half of it more.</summary>
    public int Think { get; init; } = 8;

    // ---- shots

    /// <summary>Distance from the goal at which he shoots, and its random error.</summary>
    public float ShootFrom { get; init; } = 20;

    public float Noise { get; init; }

    /// <summary>Game seconds for which he holds the button, and their random error.</summary>
    public float Hold { get; init; } = 0.3f;

    public float HoldNoise { get; init; } = 0.05f;

    /// <summary>He holds a direction when he shoots: any corner, or the one that the goalkeeper leaves open.</summary>
    public bool Aims { get; init; }

    public bool AimsWell { get; init; }

    // ---- with the ball

    /// <summary>He passes when an opponent ahead is this near; 0 never.</summary>
    public float PassWhen { get; init; }

    /// <summary>He runs round opponents ahead who are this near; 0 never.</summary>
    public float Dodge { get; init; }

    /// <summary>Chance at each decision to press any button instead.</summary>
    public float Fumble { get; init; }

    // ---- without the ball

    /// <summary>He tackles from this distance; 0 never.</summary>
    public float StealAt { get; init; }

    public bool Slides { get; init; }

    /// <summary>He changes to a better placed footballer.</summary>
    public bool Switches { get; init; }

    /// <summary>Seconds by which he runs ahead of the carrier, and metres that he stays on the side of his own goal.</summary>
    public float Lead { get; init; }

    public float GoalSide { get; init; }

    private static readonly Habits expert = new("expert")
    {
        Delay = 5, Think = 4, ShootFrom = 17, Noise = 1, HoldNoise = 0.04f, Aims = true, AimsWell = true, PassWhen = 5, Dodge = 6,
        StealAt = 1.7f, Slides = true, Switches = true, Lead = 0.4f, GoalSide = 1,
    };

    public static readonly Habits Decent = new("decent")
    {
        Delay = 7, Think = 7, Noise = 2, Hold = 0.4f, HoldNoise = 0.1f, Aims = true, PassWhen = 6, StealAt = 1.9f, Switches = true, Lead = 0.3f,
    };

    public static readonly Habits[] All =
    [
        new("child") { Delay = 10, Think = 16, ShootFrom = 28, Noise = 8, Hold = 0.4f, HoldNoise = 0.35f, Fumble = 0.12f },
        new("naive") { Delay = 8, Think = 10, ShootFrom = 25, Noise = 5, Hold = 0.4f, HoldNoise = 0.25f, Fumble = 0.04f, StealAt = 2.5f },
        Decent,
        expert,
        expert with { Name = "solo", PassWhen = 0 },
        Decent with { Name = "slider", Slides = true },
        new("tap") { Delay = 7, Think = 7, ShootFrom = 15, Hold = 0.08f, HoldNoise = 0, Aims = true, Dodge = 6, StealAt = 1.9f, Switches = true, Lead = 0.3f },
    ];

    /// <param name="words">A name and changed habits: "decent:Delay=10:ShootFrom=17".</param>
    public static Habits Find(string words)
    {
        string[] parts = words.Split(':');
        var habits = Array.Find(All, habits => habits.Name == parts[0])
            ?? throw new FormatException($"Nobody plays like \"{parts[0]}\". There are {string.Join(", ", All.Select(static habits => habits.Name))}, and tricks such as @walkin.");
        habits = habits with { Name = words };
        foreach (string part in parts.Skip(1))
        {
            string[] habit = part.Split('=');
            var property = typeof(Habits).GetProperty(habit[0]);
            if (habit.Length != 2 || property == null || !float.TryParse(habit[1], CultureInfo.InvariantCulture, out float value))
                throw new FormatException($"\"{part}\" is no habit. Write it like ShootFrom=12.");
            property.SetValue(habits, property.PropertyType == typeof(bool) ? value != 0 : Convert.ChangeType(value, property.PropertyType, CultureInfo.InvariantCulture));
        }

        return habits;
    }
}
