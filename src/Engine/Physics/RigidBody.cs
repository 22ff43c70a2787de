namespace Sevens.Engine;

public enum ForceMode { Force, Acceleration, Impulse, VelocityChange }

[Flags]
public enum Constraints { None = 0, PositionX = 1, PositionY = 2, PositionZ = 4, RotationX = 8, RotationY = 16, RotationZ = 32, Rotation = 56 }

/// <summary>
/// Lets an object move by the laws of physics, with the solid colliders on it and below it.
/// Setting the transform's position teleports it and keeps the velocity.
/// </summary>
public sealed class RigidBody : Component
{
    public Vector3 Velocity { get; set; }
    public Vector3 AngularVelocity { get; set; }
    public float Mass { get; set; } = 1;
    public float Drag { get; set; }
    public float AngularDrag { get; set; } = 0.05f;
    public bool UseGravity { get; set; } = true;

    /// <summary>It goes only where it is put. Becoming so clears the velocity; one written later counts once it is free.</summary>
    public bool IsKinematic { get; set; }

    public Constraints Frozen { get; set; }

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force) { }

    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Force) { }

    /// <summary>Moves there during the next step, meeting triggers on the way.</summary>
    public void MovePosition(Vector3 position) { }
}
