namespace Sevens.Engine;

/// <summary>Draws its object's <see cref="Figure"/> in the 3D world, in the local XY plane and centred on the object.</summary>
public sealed class FigureRenderer : FlatRenderer
{
    /// <summary>Height of the whole figure in metres.</summary>
    public float Height { get; set; } = 2;

    internal override void AddQuads(FlatList list, in View view)
    {
        if (Object.Get<Figure>() is not { Shape: { } shape } figure)
            return;
        var place = Transform.Drawn;
        float scale = Height / shape.Size.Y;
        list.Begin(figure.Picture, FlatKind.Picture, Order, Vector3.Distance(place.Translation, view.Eye));
        foreach (var part in figure.Pose())
        {
            var corner = InWorld(part.Corner * scale, place);
            var across = InWorld(part.Across * scale, place);
            var up = InWorld(part.Up * scale, place);
            corner += place.Translation;
            list.Add(corner, corner + across, corner + across + up, corner + up, part.Uv, Color);
        }
    }

    private static Vector3 InWorld(Vector2 way, Matrix4x4 place) => Vector3.TransformNormal(new Vector3(way, 0), place);
}
