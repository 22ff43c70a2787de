namespace Sevens.Balls;

/// <summary>Makes a net solid: its mesh collider takes the shape of the drawn net in every frame.</summary>
public class NetCollider : Component
{
    protected override void OnFrame() => CopyShape(Object);

    internal static void CopyShape(SceneObject net)
    {
        var mesh = net.Get<MeshRenderer>()!.Mesh!;
        net.Get<MeshCollider>()!.Triangles = Array.ConvertAll(mesh.Indices, index => mesh.Vertices[index].Position);
    }
}
