namespace Sevens.Engine;

/// <summary>A camera's axes, view-projection matrix and frustum for one pose. Left-handed, with OpenGL's depth range of -1 to 1.</summary>
internal readonly struct View
{
    /// <param name="place">The camera's world matrix, interpolated or true.</param>
    /// <param name="size">Viewport size in pixels.</param>
    public View(Camera camera, in Matrix4x4 place, Vector2 size)
    {
        Eye = place.Translation;
        Right = Vector3.Normalize(new Vector3(place.M11, place.M12, place.M13));
        Up = Vector3.Normalize(new Vector3(place.M21, place.M22, place.M23));
        Forward = Vector3.Normalize(new Vector3(place.M31, place.M32, place.M33));
        Size = size;

        float ratio = size.X / Math.Max(1, size.Y);
        HalfHeight = camera.Widening * (camera.Orthographic ? camera.OrthographicSize : MathF.Tan(camera.FieldOfView * Vectors.ToRadians / 2));
        HalfWidth = HalfHeight * ratio;
        IsOrthographic = camera.Orthographic;
        var projection = IsOrthographic
            ? Matrix4x4.CreateOrthographicLeftHanded(HalfWidth * 2, HalfHeight * 2, camera.Near, camera.Far)
            : Matrix4x4.CreatePerspectiveLeftHanded(HalfWidth * 2 * camera.Near, HalfHeight * 2 * camera.Near, camera.Near, camera.Far);
        ViewProjection = Matrix4x4.CreateLookToLeftHanded(Eye, Forward, Up) * projection * DepthForOpenGl;
        Frustum = new Frustum(ViewProjection);
    }

    public Vector3 Eye { get; }
    public Vector3 Right { get; }
    public Vector3 Up { get; }
    public Vector3 Forward { get; }
    public Vector2 Size { get; }

    /// <summary>Half the view's width in metres, at a distance of one metre (at any distance if orthographic).</summary>
    public float HalfWidth { get; }

    public float HalfHeight { get; }
    public bool IsOrthographic { get; }
    public Matrix4x4 ViewProjection { get; }
    public Frustum Frustum { get; }

    /// <summary>Half the view's height in metres, at this point's distance; 0 behind the camera.</summary>
    public float HalfHeightAt(Vector3 point) => IsOrthographic ? HalfHeight : HalfHeight * MathF.Max(0, Vector3.Dot(point - Eye, Forward));

    /// <summary>Remaps depth from the 0 to 1 of System.Numerics to OpenGL's -1 to 1.</summary>
    public static readonly Matrix4x4 DepthForOpenGl = new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);
}
