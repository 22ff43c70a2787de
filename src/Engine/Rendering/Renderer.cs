namespace Sevens.Engine;

/// <summary>Makes an object visible. Materials lie in numbered slots; an empty slot is not drawn.</summary>
public abstract class Renderer : Component
{
    /// <summary>
    /// Reading gives this renderer's own copies: recolouring one footballer leaves the others alone. Writing replaces the list.
    /// </summary>
    public Material?[] Materials { get; set; } = [];
}

/// <summary>Draws a mesh, bent by the joints of an animator if it has any.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>Moves the joints; without one they stay at rest.</summary>
    public Animator? Animator { get; set; }
}
