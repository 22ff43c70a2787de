namespace Sevens.Engine;

/// <summary>A convex shape with a signed distance function.</summary>
internal interface ISurface
{
    /// <summary>Signed distance, negative inside. The normal points out of the shape.</summary>
    float Distance(Vector3 point, out Vector3 normal);
}
