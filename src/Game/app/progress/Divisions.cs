namespace Sevens.App;

/// <summary>The badge and the name of a level. All levels from 10 on share the last name, and those above 10 a badge without a number.</summary>
public static class Divisions
{
    private const int Highest = 10;

    public static Sprite Badge(int level) => Resources.Need<Sprite>($"DivisionImages/level_{Math.Clamp(level, 0, Highest + 1):00}");

    /// <summary>The badge itself shows the level.</summary>
    public static bool IsNumbered(int level) => level <= Highest;

    public static string NameKey(int level) => $"divisions/{Math.Clamp(level, 0, Highest):00}";
}
