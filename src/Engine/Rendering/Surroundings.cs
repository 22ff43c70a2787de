namespace Sevens.Engine;

/// <summary>Says in what light the open scenes lie. The first one shown counts; without any it is noon.</summary>
public sealed class Surroundings : Component
{
    internal static readonly Mood Noon = new();

    public Mood Mood { get; set; } = Noon;

    /// <summary>Where up to four floodlights stand: wet grass mirrors them.</summary>
    public Vector3[] Lamps { get; set; } = [];

    /// <summary>Blades of grass, repeated every four metres on what is grassy.</summary>
    public Texture? GrassDetail { get; set; }

    internal static Surroundings? Current => Scenes.Find<Surroundings>();
}
