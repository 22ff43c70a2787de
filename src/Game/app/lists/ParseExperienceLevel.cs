namespace Sevens.App;

/// <summary>
/// The experience (XP) needed per level: a table of some levels, interpolated and extrapolated linearly for the others.
/// From "content/Experience/xp.json".
/// </summary>
public sealed class ParseExperienceLevel
{
    /// <summary>Pairs of a level and its experience, two or more, in rising order.</summary>
    public int[][] lvlxp = [];

    public static ParseExperienceLevel GetInstance() => Resources.Need<ParseExperienceLevel>("Experience/xp");

    /// <summary>The experience that completes a level.</summary>
    public int GetXPForLvl(int lvl)
    {
        int[] before = [1, 1];
        foreach (int[] row in lvlxp)
        {
            if (row[0] == lvl)
                return row[1];
            if (row[0] > lvl)
                return CreateEcuationAndGetX(before[0], before[1], row[0], row[1], lvl);
            before = row;
        }

        return CreateEcuationAndGetX(lvlxp[^1][0], lvlxp[^1][1], lvlxp[^2][0], lvlxp[^2][1], lvl);
    }

    /// <summary>Height at x of the line through (a, y1) and (b, y2), rounded down.</summary>
    public static int CreateEcuationAndGetX(int a, int y1, int b, int y2, int x) => (int)MathF.Floor(y1 + (y2 - y1) * ((x - a) / (float)(b - a)));
}
