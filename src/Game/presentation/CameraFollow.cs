namespace Sevens.Presentation;

/// <summary>Follows somebody smoothly.</summary>
public class CameraFollow : Component
{
    public Transform? target;
    public float smoothSpeed = 0.125f;
    public Vector3 offset;

    /// <summary>Degrees.</summary>
    public Vector3 rotation;
}
