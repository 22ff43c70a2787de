namespace Sevens.Engine;

/// <summary>The lighting environment of the open scenes. The first shown one applies; without any, noon lighting is used.</summary>
public sealed class Surroundings : Component
{
    internal static readonly Mood Noon = new();

    public Mood Mood { get; set; } = Noon;

    /// <summary>Positions of up to four floodlights, for highlights on wet grass.</summary>
    public Vector3[] Lamps { get; set; } = [];

    /// <summary>Detail texture of grass blades, tiled every four metres on grass materials.</summary>
    public Texture? GrassDetail { get; set; }

    internal static Surroundings? Current => Scenes.Find<Surroundings>();
}
