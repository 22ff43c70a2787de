namespace Sevens.App;

// Single operations that nothing calls, of classes that the game uses.

public sealed partial class LoadMultipleScenes
{
    /// <summary>Special transitions of single pieces have no effect: every piece plays the default.</summary>
    public TransitionUIID GetTransition(string[] keys, TransitionUIID defaultTransition) => defaultTransition;
}

public sealed partial class splashImage
{
    public void ShowInfo(string infoText) => Append(splashInfoText, infoText);
}

public static partial class PlayerProgressData
{
    public static bool checkAllMedals() => Enumerable.Range(1, 14).All(number => GetMedalAchieved($"medal{number:000}"));
}

public static partial class UtilsTools
{
    /// <summary>The lines of a text. A "|" ends a line, too.</summary>
    public static string[] ParseTextReadLine(string text) => text.Replace("\r", "").Split('\n', '|');
}
