namespace Sevens.Engine;

/// <summary>A texture or a rectangle of one, for drawing on a canvas or in the world.</summary>
public sealed class Sprite(Texture texture, Rect? part = null)
{
    public Texture Texture { get; } = texture;

    /// <summary>In pixels from the picture's upper left corner.</summary>
    public Rect Part { get; } = part ?? new Rect(0, 0, texture.Width, texture.Height);

    /// <summary>Intended display size in canvas units.</summary>
    public Vector2 Size { get; init; } = part?.Size ?? new Vector2(texture.Width, texture.Height);

    /// <summary>Nine-slice borders (left, top, right, bottom) in canvas units; they keep their size when it stretches.</summary>
    public Vector4 Borders { get; init; }

    /// <summary>Canvas units by which the image extends beyond its layout rectangle, for outline, studs and shadow.</summary>
    public float Margin { get; init; }

    /// <summary>The UV rectangle of <see cref="Part"/>, 0 to 1 from the upper left corner.</summary>
    internal Rect Uv => new(Part.X / Texture.Width, Part.Y / Texture.Height, Part.Width / Texture.Width, Part.Height / Texture.Height);

    /// <summary>Size, borders and margin come from "slices.json" in the same folder, if the picture is listed there.</summary>
    public static Sprite Load(ResourceFile file)
    {
        var texture = Resources.Need<Texture>(file.Path);
        if (SpriteSlices.Of(file) is not { } slice)
            return new Sprite(texture);
        return new Sprite(texture) { Size = slice.Size, Borders = slice.Borders, Margin = slice.Margin };
    }
}
