namespace Sevens.Engine;

/// <summary>A convex thing that can tell how far a point is from it.</summary>
internal interface ISurface
{
    /// <summary>Negative inside; the normal leads from the surface to the point or out of the thing.</summary>
    float Distance(Vector3 point, out Vector3 normal);
}
