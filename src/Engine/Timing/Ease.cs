namespace Sevens.Engine;

/// <summary>How a movement begins and ends.</summary>
public enum Ease { OutQuad, Linear, InQuad, InOutQuad, InCubic }

internal static class Easing
{
    /// <summary>How much of the way is done after that share of the time.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.OutQuad => t * (2 - t),
        Ease.InQuad => t * t,
        Ease.InOutQuad => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        Ease.InCubic => t * t * t,
        _ => t,
    };
}
