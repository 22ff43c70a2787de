namespace Sevens.Engine;

/// <summary>A picture, or part of one, for canvas and world.</summary>
public sealed class Sprite(Texture texture, Rect? part = null)
{
    public Texture Texture { get; } = texture;

    /// <summary>In pixels from the picture's upper left corner.</summary>
    public Rect Part { get; } = part ?? new Rect(0, 0, texture.Width, texture.Height);

    public Vector2 Size => Part.Size;

    /// <summary>Where the part lies in the picture: its upper left corner and its size, 0 to 1.</summary>
    internal Rect Uv => new(Part.X / Texture.Width, Part.Y / Texture.Height, Part.Width / Texture.Width, Part.Height / Texture.Height);

    public static Sprite Load(ResourceFile file) => new(Resources.Need<Texture>(file.Path));
}
