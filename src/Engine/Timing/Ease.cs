namespace Sevens.Engine;

/// <summary>Easing curves for tweens and property clips.</summary>
public enum Ease { OutQuad, Linear, InQuad, InOutQuad, InCubic }

internal static class Easing
{
    /// <summary>The eased progress at normalized time t, 0 to 1.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.OutQuad => t * (2 - t),
        Ease.InQuad => t * t,
        Ease.InOutQuad => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        Ease.InCubic => t * t * t,
        _ => t,
    };
}
