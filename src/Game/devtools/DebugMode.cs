namespace Sevens.DevTools;

/// <summary>Whether the game was started with "--debug". Players never see what depends on it.</summary>
public static class DebugMode
{
    public static bool IsOn => Game.Current.Platform.CommandLine.Contains("--debug");
}
