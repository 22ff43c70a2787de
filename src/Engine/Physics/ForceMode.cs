namespace Sevens.Engine;

/// <summary>The first two work over the length of a step, the others at once. Force and impulse move heavy things less.</summary>
public enum ForceMode { Force, Acceleration, Impulse, VelocityChange }
