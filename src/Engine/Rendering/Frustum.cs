/*
 * Derives the planes from a view's combined matrix and rejects a box only if it lies wholly behind
 * one of them, so a box just outside a corner may still pass.
 */
namespace Sevens.Engine;

/// <summary>The six clip planes of a view, for frustum culling.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 left, right, bottom, top, near, far;

    public Frustum(in Matrix4x4 m)
    {
        var (x, y, z, w) = (new Vector4(m.M11, m.M21, m.M31, m.M41), new Vector4(m.M12, m.M22, m.M32, m.M42),
            new Vector4(m.M13, m.M23, m.M33, m.M43), new Vector4(m.M14, m.M24, m.M34, m.M44));
        // A point is inside while -w <= x <= w in clip space, so w + x >= 0 is the left plane.
        left = w + x;
        right = w - x;
        bottom = w + y;
        top = w - y;
        near = w + z;
        far = w - z;
    }

    public bool Intersects(in Bounds box)
    {
        Vector3 middle = box.Center, half = box.Size / 2;
        return IsInFront(left, middle, half) && IsInFront(right, middle, half) && IsInFront(bottom, middle, half)
            && IsInFront(top, middle, half) && IsInFront(near, middle, half) && IsInFront(far, middle, half);
    }

    // Tests the box corner that lies furthest along the plane's normal.
    private static bool IsInFront(Vector4 plane, Vector3 middle, Vector3 half)
    {
        var normal = new Vector3(plane.X, plane.Y, plane.Z);
        // Only the sign counts, so the planes need no normalising. Touching counts as inside.
        return Vector3.Dot(normal, middle) + Vector3.Dot(Vector3.Abs(normal), half) + plane.W >= 0;
    }
}
