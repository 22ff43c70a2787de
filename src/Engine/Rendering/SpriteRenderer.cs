namespace Sevens.Engine;

/// <summary>An unlit sprite in the world, in its object's local XY plane.</summary>
public sealed class SpriteRenderer : FlatRenderer
{
    public Sprite? Sprite { get; set; }

    /// <summary>Width and height in metres.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>Makes it a billboard that always faces the camera.</summary>
    public bool FacesCamera { get; set; }

    internal override void AddQuads(FlatList list, in View view)
    {
        if (Sprite == null)
            return;
        var place = Transform.Drawn;
        Vector3 at = place.Translation, right = new(place.M11, place.M12, place.M13), up = new(place.M21, place.M22, place.M23);
        if (FacesCamera)
        {
            right = view.Right * right.Length();
            up = view.Up * up.Length();
        }

        right = right * Size.X / 2;
        up = up * Size.Y / 2;
        list.Begin(Sprite.Texture, IsLight ? FlatKind.Light : FlatKind.Picture, Order, Vector3.Distance(at, view.Eye));
        list.Add(at - right - up, at + right - up, at + right + up, at - right + up, Sprite.Uv, Color);
    }
}
