namespace Sevens.Presentation;

/// <summary>A stadium: the same ground at another hour and in other weather. One file each in "Stadiums"; <see cref="Mood"/> reads the light from the same file.</summary>
public sealed class ScriptableStadium
{
    /// <summary>The commentary knows the weather by it.</summary>
    public string name = "";

    /// <summary>"midday", "evening" or "night".</summary>
    public string light = "";

    /// <summary>"normal", "rain" or "snow".</summary>
    public string weather = "";

    /// <summary>Picture of the grass.</summary>
    public string pitch = "";
}
