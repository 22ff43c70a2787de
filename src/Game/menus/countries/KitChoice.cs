namespace Sevens.Menus;

/// <summary>Chooses kits that can be told apart from the match camera: the guests change if needed, and goalkeepers and referee differ from everybody.</summary>
public static class KitChoice
{
    // Colour distances in CIE L*a*b*: 20 is red against crimson, 110 red against blue.
    private const float TeamsDiffer = 60;
    private const float ChosenTeamsDiffer = 50; // on the sofa, where both sides see each other's shirt and choose their own
    private const float RefereeDiffers = 75;
    private const float KeeperDiffers = 45;
    private const float GroundDiffers = 55;

    private static readonly Color grass = Color.Parse("#56a538");
    private static readonly Color snow = Color.Parse("#e8f0fa");

    /// <summary>Weights of shirt, shorts and socks.</summary>
    private static readonly float[] parts = [0.75f, 0.15f, 0.1f];

    private const int Kits = 4;
    private const int KeeperKits = 2;

    /// <summary>A shirt counts as halved when its second colour covers more than this share.</summary>
    private const float HalvedFrom = 0.4f;

    private static readonly (string Name, Color Shirt)[] refereeKits = [("black", Color.Parse("#17171f")), ("yellow", Color.Parse("#ffd83a")), ("pink", Color.Parse("#ff5fc0"))];

    /// <summary>
    /// The first or second kit, whichever contrasts more with the pitch (grass or snow). Used when the player has not
    /// chosen one.
    /// </summary>
    public static int SeenIn(ScriptableStadium stadium, ScriptableCountry country) =>
        StandsOut(country, 0, stadium) >= StandsOut(country, 1, stadium) ? 0 : 1;

    /// <param name="stadium">Null means a grass pitch.</param>
    public static void TellApart(matchData.Team host, matchData.Team guest, ScriptableStadium? stadium = null)
    {
        if (LooksLike(host, guest, guest.camiseta))
            ChangeKit(host, guest, stadium);
        DressKeeper(host, guest);
        DressKeeper(guest, host);
    }

    /// <summary>In this kit the guests could be taken for the hosts.</summary>
    public static bool LooksLike(matchData.Team host, matchData.Team guest, int kit) =>
        Difference(host, host.camiseta, guest, kit) < (matchData.Instance.gameMode == matchData.GameMode.local ? ChosenTeamsDiffer : TeamsDiffer);

    /// <summary>Like <see cref="TellApart"/>. A computer's side also changes a kit that is hard to see on the pitch; people keep such a kit.</summary>
    public static void DressComputer(matchData.Team person, matchData.Team computer, ScriptableStadium stadium)
    {
        if (StandsOut(computer.country!, computer.camiseta, stadium) < GroundDiffers)
            ChangeKit(person, computer, stadium);
        TellApart(person, computer, stadium);
    }

    // Takes the first kit with enough contrast. Contrast to the opponent counts more than contrast to the ground.
    private static void ChangeKit(matchData.Team host, matchData.Team guest, ScriptableStadium? stadium) => guest.camiseta = Enumerable.Range(0, Kits)
        .MaxBy(kit => 10 * MathF.Min(Difference(host, host.camiseta, guest, kit), TeamsDiffer) + StandsOut(guest.country!, kit, stadium));

    /// <summary>The first of the referee's kits that differs enough from both teams, or else the one that differs most.</summary>
    public static string RefereeKit(matchData.Team host, matchData.Team guest) => refereeKits.MaxBy(kit => MathF.Min(
        RefereeDiffers, MathF.Min(ShirtDifference(host.country!, host.camiseta, kit.Shirt), ShirtDifference(guest.country!, guest.camiseta, kit.Shirt)))).Name;

    /// <summary>The team's colour in this match: the kit colour nearest to its own shirt and furthest from the opponent's.</summary>
    public static Color ColorOf(matchData.Team team, matchData.Team other)
    {
        Vector3 own = Seen(team.country!.kitShades[team.camiseta][0]), others = Seen(other.country!.kitShades[other.camiseta][0]);
        return team.country.kitColors[team.camiseta].MaxBy(color => Vector3.Distance(Seen(color), others) - Vector3.Distance(Seen(color), own));
    }

    /// <summary>Like <see cref="ColorOf"/>, but darkened if needed so that white text is readable on it.</summary>
    public static Color PlateOf(matchData.Team team, matchData.Team other)
    {
        const float Palest = 72;
        var color = ColorOf(team, other);
        float lightness = Seen(color).X;
        return lightness > Palest ? Color.Lerp(color, Style.Color("ink"), (lightness - Palest) / lightness) : color;
    }

    /// <summary>The colour that the team's goalkeeper wears.</summary>
    public static Color KeeperColorOf(matchData.Team team) => team.country!.keeperSleeves[Math.Min(team.camisetaArquero, KeeperKits - 1)];

    private static void DressKeeper(matchData.Team team, matchData.Team other)
    {
        team.camisetaArquero = Math.Min(team.camisetaArquero, KeeperKits - 1); // the team menus set it to the outfield kit's number, up to 3
        if (Standout(team.camisetaArquero) < KeeperDiffers)
            team.camisetaArquero = Enumerable.Range(0, KeeperKits).MaxBy(Standout);

        // In kitShades the goalkeeper kits follow the outfield kits.
        float Standout(int kit) => MathF.Min(Difference(team, Kits + kit, team, team.camiseta), Difference(team, Kits + kit, other, other.camiseta));
    }

    /// <summary>Contrast of a kit to the ground, capped at GroundDiffers.</summary>
    private static float StandsOut(ScriptableCountry country, int kit, ScriptableStadium? stadium)
    {
        var ground = Seen(stadium?.weather == "snow" ? snow : grass);
        float sum = 0;
        for (int i = 0; i < parts.Length; i++)
            sum += parts[i] * Vector3.Distance(Seen(country.kitShades[kit][i]), ground);
        return MathF.Min(sum, GroundDiffers);
    }

    private static float Difference(matchData.Team a, int kitOfA, matchData.Team b, int kitOfB)
    {
        Color[] one = a.country!.kitShades[kitOfA], two = b.country!.kitShades[kitOfB];
        float sum = 0;
        for (int i = 1; i < parts.Length; i++)
            sum += parts[i] * Vector3.Distance(Seen(one[i]), Seen(two[i]));
        return sum + parts[0] * ShirtLooks(b.country, kitOfB).Min(look => ShirtDifference(a.country, kitOfA, look));
    }

    /// <summary>Distance from a colour to the nearest colour in which the shirt is seen.</summary>
    private static float ShirtDifference(ScriptableCountry country, int kit, Color color) => ShirtLooks(country, kit).Min(look => Vector3.Distance(Seen(look), Seen(color)));

    /// <summary>The colours in which a shirt is seen: its mean, and for a halved shirt each half, since from the side only one shows.</summary>
    private static Color[] ShirtLooks(ScriptableCountry country, int kit)
    {
        var mean = country.kitShades[kit][0];
        if (kit >= Kits || country.kitColors[kit] is not [var first, var second])
            return [mean];
        float toFirst = Vector3.Distance(Rgb(mean), Rgb(first)), toSecond = Vector3.Distance(Rgb(mean), Rgb(second));
        bool isHalved = MathF.Min(toFirst, toSecond) > HalvedFrom * (toFirst + toSecond);
        return isHalved ? [mean, first, second] : [mean];

        static Vector3 Rgb(Color color) => new(color.R, color.G, color.B);
    }

    /// <summary>Converts a colour to CIE L*a*b*, where equal distances look equally different.</summary>
    private static Vector3 Seen(Color color)
    {
        float r = Light(color.R), g = Light(color.G), b = Light(color.B);
        float x = Bend((0.4124f * r + 0.3576f * g + 0.1805f * b) / 0.9505f), y = Bend(0.2126f * r + 0.7152f * g + 0.0722f * b);
        float z = Bend((0.0193f * r + 0.1192f * g + 0.9505f * b) / 1.089f);
        return new Vector3(116 * y - 16, 500 * (x - y), 200 * (y - z));
    }

    private static float Light(float part) => part > 0.04045f ? MathF.Pow((part + 0.055f) / 1.055f, 2.4f) : part / 12.92f;

    private static float Bend(float light) => light > 0.008856f ? MathF.Cbrt(light) : 7.787f * light + 16 / 116f;
}
