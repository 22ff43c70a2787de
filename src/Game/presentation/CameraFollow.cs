namespace Sevens.Presentation;

/// <summary>Follows somebody smoothly. Without a target it is the ball.</summary>
public class CameraFollow : Component
{
    public Transform? target;

    /// <summary>Share of the way that it makes up in a step.</summary>
    public float smoothSpeed = 0.125f;

    public Vector3 offset;

    /// <summary>Degrees.</summary>
    public Vector3 rotation;

    protected override void OnCreated() => target ??= Scenes.Find<Ball>()!.Transform;

    protected override void OnPhysicsStep()
    {
        Transform.EulerAngles = rotation;
        Transform.Position = Vector3.Lerp(Transform.Position, target!.Position + offset, Math.Clamp(smoothSpeed, 0, 1));
    }

    /// <summary>Shows somebody else from now on.</summary>
    public void SetActiveTransform(Transform t) => target = t;

    /// <summary>Is there at once, for the first picture after a cut.</summary>
    public void Arrive() => Transform.Position = target!.Position + offset;
}
