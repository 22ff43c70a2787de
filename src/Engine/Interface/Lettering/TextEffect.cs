namespace Sevens.Engine;

/// <summary>Outline and drop shadow of a text. White text over the pitch needs them to be readable.</summary>
/// <param name="Outline">Thickness in units of the canvas.</param>
/// <param name="Shadow">Offset in canvas units, y up (so y is usually negative).</param>
public sealed record TextEffect(float Outline, Color OutlineColor, Vector2 Shadow = default, Color ShadowColor = default);
