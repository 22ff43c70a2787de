namespace Sevens.Appearance;

/// <summary>Which haircuts fit under which hats, by item number.</summary>
internal sealed class Headwear
{
    // Haircuts
    public int[] bigHair = [];
    public int[] bareTemples = [];

    // Hats
    public int[] hidesFringe = [];
    public int[] hidesBigHair = [];
    public int[] hidesHair = [];

    private const int Cropped = 0, WithSideburns = 1, Fringe = 14, RoomForFringe = 10;
    private const string LongAtTheBack = "9";

    public static Headwear Current => Resources.Need<Headwear>("ItemLists/headwear");

    /// <summary>The haircut to show under a hat: a shorter one if the chosen one would clip through.</summary>
    public Haircut Under(int hat, Haircut hair)
    {
        if (Array.IndexOf(hidesHair, hat) >= 0)
            return Shortened(hair, "");
        bool comesThrough = Array.IndexOf(bigHair, hair.Number) >= 0
            ? Array.IndexOf(hidesBigHair, hat) >= 0
            : Array.IndexOf(hidesFringe, hat) >= 0 && HasFringe(hair);
        return comesThrough ? Shortened(hair, hair.Extra.Contains(LongAtTheBack) ? LongAtTheBack : "") : hair;
    }

    private static bool HasFringe(Haircut hair) =>
        hair.Number == Fringe || hair.Extra.Contains("14") || (hair.Number == RoomForFringe && hair.Extra != "");

    private static Haircut Shortened(Haircut hair, string extra) =>
        hair.Number < 0 ? hair : new Haircut(hair.Number is 1 or 4 or 25 or 28 ? WithSideburns : Cropped, extra);
}

/// <summary>A haircut by item number, -1 for none, and up to three pieces that go with it, such as "9_14".</summary>
internal readonly record struct Haircut(int Number, string Extra);
