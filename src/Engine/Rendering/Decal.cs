namespace Sevens.Engine;

/// <summary>
/// A sprite flat on the ground, such as a blob shadow, a skid mark or a selection ring. The top of the sprite points along local
/// z.
/// </summary>
public sealed class Decal : FlatRenderer
{
    // Metres above the grass; any lower and distant decals would z-fight.
    private const float Height = 0.03f;

    public Sprite? Sprite { get; set; }

    /// <summary>Along its object's x and z, in metres.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>Keeps it on the pitch directly below its object, ignoring the object's height, rotation and scale.</summary>
    public bool IsShadow { get; set; }

    internal override void AddQuads(FlatList list, in View view)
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
