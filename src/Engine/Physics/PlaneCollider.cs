namespace Sevens.Engine;

/// <summary>An infinite plane whose normal is the local y axis.</summary>
public sealed class PlaneCollider : Collider
{
    private const float Far = 1e6f;

    internal override float Distance(Vector3 point, out Vector3 normal)
    {
        normal = AxisY;
        return Vector3.Dot(point - WorldCenter, AxisY);
    }

    internal override bool HasFace(Vector3 normal) => true;

    private protected override Bounds ComputeBounds(Vector3 scale) => new(new Vector3(-Far), new Vector3(Far));
}
