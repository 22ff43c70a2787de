namespace Sevens.Presentation;

/// <summary>A stadium: its name decides light and weather.</summary>
public sealed class ScriptableStadium
{
    public string name = "";
}
