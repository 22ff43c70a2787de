namespace Sevens.Engine;

/// <summary>A picture, or part of one, for canvas and world.</summary>
public sealed class Sprite(Texture texture, Rect? part = null)
{
    public Texture Texture { get; } = texture;

    /// <summary>In pixels from the picture's upper left corner.</summary>
    public Rect Part { get; } = part ?? new Rect(0, 0, texture.Width, texture.Height);

    /// <summary>How large it is meant to be seen, in units of the canvas.</summary>
    public Vector2 Size { get; init; } = part?.Size ?? new Vector2(texture.Width, texture.Height);

    /// <summary>Left, top, right and bottom edges that keep their width when it is stretched, in units of the canvas.</summary>
    public Vector4 Borders { get; init; }

    /// <summary>How far the picture reaches beyond the thing that it belongs to: outline, studs, shadow.</summary>
    public float Margin { get; init; }

    /// <summary>Where the part lies in the picture: its upper left corner and its size, 0 to 1.</summary>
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
