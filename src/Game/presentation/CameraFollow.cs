namespace Sevens.Presentation;

/// <summary>Follows somebody smoothly.</summary>
public class CameraFollow : Component
{
    public Transform? target;
    public float smoothSpeed = 0.125f;
    public Vector3 offset;

    /// <summary>Degrees.</summary>
    public Vector3 rotation;

    protected override void OnPhysicsStep()
    {
        if (target == null)
            return;
        Transform.EulerAngles = rotation;
        Transform.Position = Vector3.Lerp(Transform.Position, target.Position + offset, smoothSpeed);
    }
}
