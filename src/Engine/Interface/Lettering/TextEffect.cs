namespace Sevens.Engine;

/// <summary>An edge around letters and their shadow. White text over a match cannot be read without.</summary>
/// <param name="Outline">Thickness in units of the canvas.</param>
/// <param name="Shadow">Units to the right and upwards; mostly it falls down.</param>
public sealed record TextEffect(float Outline, Color OutlineColor, Vector2 Shadow = default, Color ShadowColor = default);
