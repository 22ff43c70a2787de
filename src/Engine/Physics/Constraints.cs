namespace Sevens.Engine;

/// <summary>Axes on which a rigid body's position or rotation is frozen.</summary>
[Flags]
public enum Constraints { None = 0, PositionX = 1, PositionY = 2, PositionZ = 4, RotationX = 8, RotationY = 16, RotationZ = 32, Rotation = 56 }
