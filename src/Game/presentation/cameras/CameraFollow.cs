namespace Sevens.Presentation;

/// <summary>
/// Follows somebody smoothly. Without a target it is the ball.
/// Its offset and turn are set in "content/Match/cameras.json".
/// </summary>
public class CameraFollow : Component
{
    public Transform? target;

    /// <summary>Share of the way that it makes up in a step.</summary>
    public float smoothSpeed = 0.125f;

    public Vector3 offset;

    /// <summary>Degrees.</summary>
    public Vector3 rotation;

    /// <summary>How far from the middle of the pitch it goes along, in x and z: near a goal it stays where goal and shooter are in view, and it never dives into the stands.</summary>
    public Vector2 reach = new(float.PositiveInfinity);

    private Vector3 Place
    {
        get
        {
            var at = target!.Position;
            return offset + at with { X = Math.Clamp(at.X, -reach.X, reach.X), Z = Math.Clamp(at.Z, -reach.Y, reach.Y) };
        }
    }

    protected override void OnCreated() => target ??= Scenes.Find<Ball>()!.Transform;

    protected override void OnPhysicsStep()
    {
        Transform.EulerAngles = rotation;
        Transform.Position = Vector3.Lerp(Transform.Position, Place, Math.Clamp(smoothSpeed, 0, 1));
    }

    /// <summary>Shows somebody else from now on.</summary>
    public void SetActiveTransform(Transform t) => target = t;

    /// <summary>Is there at once, for the first picture after a cut.</summary>
    public void Arrive() => Transform.Position = Place;
}
