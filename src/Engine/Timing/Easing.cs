namespace Sevens.Engine;

internal static class Easing
{
    /// <summary>How much of the way is done after that share of the time.</summary>
    public static float At(this Ease ease, float share) => ease switch
    {
        Ease.OutQuad => share * (2 - share),
        Ease.InQuad => share * share,
        Ease.InOutQuad => share < 0.5f ? 2 * share * share : 1 - 2 * (1 - share) * (1 - share),
        Ease.InCubic => share * share * share,
        _ => share,
    };
}
