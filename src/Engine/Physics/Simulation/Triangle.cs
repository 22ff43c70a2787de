/*
 * Measures how far a point lies from a triangle and in which direction, which a sweep needs to
 * find when a sphere reaches a mesh. Distance gets the nearest point from Closest, then derives
 * length and normal from the offset.
 */
namespace Sevens.Engine;

/// <summary>A two-sided triangle of a <see cref="MeshCollider"/>, in world space.</summary>
internal readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C) : ISurface
{
    public Bounds Bounds => new(Vector3.Min(A, Vector3.Min(B, C)), Vector3.Max(A, Vector3.Max(B, C)));

    public Vector3 Normal => Vector3.Normalize(Vector3.Cross(C - A, B - A));

    public float Distance(Vector3 point, out Vector3 normal)
    {
        var offset = point - Closest(point);
        float length = offset.Length();
        // The normal points from the triangle to the point, so it flips with the side. A point on
        // the surface leaves no usable direction, so the winding decides.
        normal = length > 1e-7f ? offset / length : Normal;
        return length;
    }

    // Closest point on the triangle: tests the vertex regions, then the edge regions, then the face.
    private Vector3 Closest(Vector3 point)
    {
        Vector3 ab = B - A, ac = C - A;
        float abFromA = Vector3.Dot(ab, point - A), acFromA = Vector3.Dot(ac, point - A);
        if (abFromA <= 0 && acFromA <= 0)
            return A;
        float abFromB = Vector3.Dot(ab, point - B), acFromB = Vector3.Dot(ac, point - B);
        if (abFromB >= 0 && acFromB <= abFromB)
            return B;
        float abFromC = Vector3.Dot(ab, point - C), acFromC = Vector3.Dot(ac, point - C);
        if (acFromC >= 0 && abFromC <= acFromC)
            return C;

        // With A (0,0,0), B (4,0,0), C (0,0,4) and point (1,0,-1), abFromA is 4 and abFromB is
        // -12, giving 4/16 of AB: (1,0,0).
        float towardsC = abFromA * acFromB - abFromB * acFromA;
        if (towardsC <= 0 && abFromA >= 0 && abFromB <= 0)
            return A + ab * (abFromA / (abFromA - abFromB));
        float towardsB = abFromC * acFromA - abFromA * acFromC;
        if (towardsB <= 0 && acFromA >= 0 && acFromC <= 0)
            return A + ac * (acFromA / (acFromA - acFromC));
        float towardsA = abFromB * acFromC - abFromC * acFromB;
        float fromB = acFromB - abFromB, fromC = abFromC - acFromC;
        if (towardsA <= 0 && fromB >= 0 && fromC >= 0)
            return B + (C - B) * (fromB / (fromB + fromC));

        // Each value weighs the corner it is named after; A's share is implicit because the sum
        // starts at A.
        float whole = towardsA + towardsB + towardsC;
        return A + ab * (towardsB / whole) + ac * (towardsC / whole);
    }
}
