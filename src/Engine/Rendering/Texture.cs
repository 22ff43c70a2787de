namespace Sevens.Engine;

/// <summary>A picture for surfaces. Pixels are read when somebody draws it.</summary>
public sealed class Texture
{
    public int Width { get; private init; }
    public int Height { get; private init; }

    public static Texture Load(ResourceFile file) => throw new NotImplementedException();
}

/// <summary>A picture, or part of one, for canvas and world.</summary>
public sealed class Sprite
{
    public static Sprite Load(ResourceFile file) => throw new NotImplementedException();
}
