namespace Sevens.Engine;

/// <summary>
/// Seeded random numbers, identical on every machine, so that a match can be reproduced. Visual and sound effects use the
/// separate <see cref="Show"/> stream, so that they never affect gameplay.
/// </summary>
public static class Chance
{
    private static readonly GameSlot<Dice> match = new(() => new Dice(1));
    private static readonly GameSlot<Dice> show = new(() => new Dice(2));

    public static Dice Show => show.Value;

    /// <summary>Seeds both random streams; they give different numbers.</summary>
    public static void Seed(ulong seed)
    {
        match.Value = new Dice(seed);
        show.Value = new Dice(~seed);
    }

    /// <summary>A random integer from a (inclusive) to b (exclusive); a if the range is empty.</summary>
    public static int Int(int a, int b) => match.Value.Int(a, b);

    /// <summary>A random number from a to b, both inclusive.</summary>
    public static float Float(float a, float b) => match.Value.Float(a, b);
}
