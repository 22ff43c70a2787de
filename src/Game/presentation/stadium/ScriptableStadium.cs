namespace Sevens.Presentation;

/// <summary>
/// A stadium variant: time of day, weather and pitch texture. One file each in "Stadiums"; <see cref="Mood"/> reads the
/// lighting from the same file.
/// </summary>
public sealed class ScriptableStadium
{
    /// <summary>The file's name; it also selects the weather commentary.</summary>
    public string name = "";

    /// <summary>"midday", "evening" or "night".</summary>
    public string light = "";

    /// <summary>"normal", "rain" or "snow".</summary>
    public string weather = "";

    /// <summary>Path of the pitch texture.</summary>
    public string pitch = "";
}
