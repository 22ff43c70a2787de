namespace Sevens.Presentation;

/// <summary>
/// A smooth follow camera; the default target is the ball. Offset and rotation are set in "content/Match/cameras.json".
/// </summary>
public partial class CameraFollow : Component
{
    public Transform? target;

    /// <summary>Fraction of the remaining distance covered per physics step.</summary>
    public float smoothSpeed = 0.125f;

    public Vector3 offset;

    /// <summary>Euler angles in degrees.</summary>
    public Vector3 rotation;

    /// <summary>
    /// Largest |x| and |z| of the followed point in metres, which keeps the goal in view and the camera out of the
    /// stands.
    /// </summary>
    public Vector2 reach = new(float.PositiveInfinity);

    /// <summary>Metres from the target's place to where it is drawn, if that differs.</summary>
    public Vector3 shift;

    private Vector3 Place
    {
        get
        {
            var at = target!.Position + shift;
            return offset + at with { X = Math.Clamp(at.X, -reach.X, reach.X), Z = Math.Clamp(at.Z, -reach.Y, reach.Y) };
        }
    }

    protected override void OnCreated() => target ??= Scenes.Find<Ball>()!.Transform;

    protected override void OnPhysicsStep()
    {
        Transform.EulerAngles = rotation;
        Transform.Position = Vector3.Lerp(Transform.Position, Place, Math.Clamp(smoothSpeed, 0, 1));
    }

    /// <summary>Snaps to the target without smoothing; call after a camera cut.</summary>
    public void Arrive() => Transform.Position = Place;
}
