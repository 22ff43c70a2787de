namespace Sevens.Engine;

/// <summary>Force and Acceleration act over the step's duration, the others instantly. Force and Impulse are divided by the mass.</summary>
public enum ForceMode { Force, Acceleration, Impulse, VelocityChange }
