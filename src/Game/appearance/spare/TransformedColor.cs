namespace Sevens.Appearance;

/// <summary>A cached result of <see cref="UtilsColor.AdjustColor"/>, with the adjustments that gave it.</summary>
public sealed record TransformedColor(float hueOffset, float saturationAdjustment, float lightnessAdjustment, Color transformedColorRGB);
