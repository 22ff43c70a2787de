namespace Sevens.Engine;

/// <summary>A mark on the ground: a shadow, a scrape in the grass, a ring around somebody's feet. The picture's upper edge points to its object's z.</summary>
public sealed class Decal : FlatRenderer
{
    // Nearer to the grass, and distant marks would flicker.
    private const float Height = 0.03f;

    public Sprite? Sprite { get; set; }

    /// <summary>Along its object's x and z, in metres.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>It lies on the pitch below its object, however high that flies and however it turns.</summary>
    public bool IsShadow { get; set; }

    internal override void Lay(FlatList list, in View view)
    {
        if (Sprite == null)
            return;
        var place = Transform.Drawn;
        if (IsShadow)
            place = Matrix4x4.CreateTranslation(place.M41, 0, place.M43);
        var at = place.Translation + new Vector3(0, Height, 0);
        Vector3 right = new Vector3(place.M11, place.M12, place.M13) * Size.X / 2, ahead = new Vector3(place.M31, place.M32, place.M33) * Size.Y / 2;
        list.Begin(Sprite.Texture, FlatKind.Ground, Order, Vector3.Distance(at, view.Eye));
        list.Add(at - right - ahead, at + right - ahead, at + right + ahead, at - right + ahead, Sprite.Uv, Color);
    }
}
