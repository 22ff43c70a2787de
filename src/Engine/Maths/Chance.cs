namespace Sevens.Engine;

/// <summary>
/// The dice of the match, the same on every machine. Seed them at its start and it can be played again.
/// Pictures and sound draw from <see cref="Show"/>, so that what is seen never moves what happens.
/// </summary>
public static class Chance
{
    private static readonly GameSlot<Dice> match = new(() => new Dice(1));
    private static readonly GameSlot<Dice> show = new(() => new Dice(2));

    public static Dice Match => match.Value;
    public static Dice Show => show.Value;

    /// <summary>The show begins anew, too, but its numbers are others.</summary>
    public static void Seed(ulong seed) => (match.Value, show.Value) = (new Dice(seed), new Dice(~seed));

    /// <summary>From a up to but without b; a when there is nothing between them.</summary>
    public static int Int(int a, int b) => match.Value.Int(a, b);

    /// <summary>Between both, ends included.</summary>
    public static float Float(float a, float b) => match.Value.Float(a, b);
}
