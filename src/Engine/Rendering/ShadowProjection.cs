namespace Sevens.Engine;

/// <summary>Computes the shadow map's projection: an orthographic box along the sunlight, fitted to the ground that a camera sees.</summary>
internal static class ShadowProjection
{
    // Shadow distance in metres. A larger box would lower the resolution of nearby shadows.
    private const float ShadowDistance = 85;
    private const float MinRadius = 3;
    private const float MaxRadius = 60;

    /// <param name="pixels">Shadow map size. The box snaps to whole texels, or shadow edges would shimmer when the camera moves.</param>
    public static Matrix4x4 Fit(in View view, Vector3 toSun, int pixels)
    {
        var (middle, radius) = SeenGround(view);
        radius = MathF.Pow(1.25f, MathF.Ceiling(MathF.Log(Math.Clamp(radius, MinRadius, MaxRadius), 1.25f)));
        toSun = Vector3.Normalize(toSun);
        var lightRotation = Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, -toSun, Vector3.UnitY);
        var at = Vector3.Transform(middle, lightRotation);
        float texel = 2 * radius / pixels;
        at = new Vector3(MathF.Round(at.X / texel) * texel, MathF.Round(at.Y / texel) * texel, at.Z);
        return lightRotation * Matrix4x4.CreateTranslation(-at)
            * Matrix4x4.CreateOrthographicOffCenterLeftHanded(-radius, radius, -radius, radius, -radius * 2, radius * 2) * View.DepthForOpenGl;
    }

    // A circle around the points where the view's corner rays hit the ground or reach the shadow distance.
    private static (Vector3 Middle, float Radius) SeenGround(in View view)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        for (int corner = 0; corner < 4; corner++)
        {
            var aside = (corner % 2 * 2 - 1) * view.HalfWidth * view.Right + (corner / 2 * 2 - 1) * view.HalfHeight * view.Up;
            Vector3 from = view.IsOrthographic ? view.Eye + aside : view.Eye, along = view.IsOrthographic ? view.Forward : Vector3.Normalize(view.Forward + aside);
            float toGround = along.Y < -1e-4f ? -from.Y / along.Y : float.MaxValue;
            var place = (from + along * Math.Clamp(toGround, 0, ShadowDistance)).Flat();
            (low, high) = (Vector3.Min(low, place), Vector3.Max(high, place));
        }

        return ((low + high) / 2, (high - low).Length() / 2);
    }
}
