namespace Sevens.Engine;

/// <summary>Shows the figure on the same object in the world, upright in the object's x and y, its middle at the object's place.</summary>
public sealed class FigureRenderer : FlatRenderer
{
    /// <summary>Of the whole figure, in metres.</summary>
    public float Height { get; set; } = 2;

    internal override void Lay(FlatList list, in View view)
    {
        if (Object.Get<Figure>() is not { Shape: { } shape } figure)
            return;
        var place = Transform.Drawn;
        float scale = Height / shape.Size.Y;
        list.Begin(figure.Picture, FlatKind.Picture, Order, Vector3.Distance(place.Translation, view.Eye));
        foreach (var part in figure.Pose())
        {
            var (corner, across, up) = (InWorld(part.Corner * scale, place), InWorld(part.Across * scale, place), InWorld(part.Up * scale, place));
            corner += place.Translation;
            list.Add(corner, corner + across, corner + across + up, corner + up, part.Uv, Color);
        }
    }

    private static Vector3 InWorld(Vector2 way, Matrix4x4 place) => Vector3.TransformNormal(new Vector3(way, 0), place);
}
