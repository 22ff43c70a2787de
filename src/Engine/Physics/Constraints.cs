namespace Sevens.Engine;

/// <summary>Directions in which a body neither moves nor turns.</summary>
[Flags]
public enum Constraints { None = 0, PositionX = 1, PositionY = 2, PositionZ = 4, RotationX = 8, RotationY = 16, RotationZ = 32, Rotation = 56 }
