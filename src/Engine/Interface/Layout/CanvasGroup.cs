namespace Sevens.Engine;

/// <summary>
/// Sets opacity and interactivity for a whole subtree. At alpha 0 it takes neither clicks nor focus, whatever
/// <see cref="Interactable"/> says.
/// </summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>When false, its controls ignore input but still block clicks on what lies behind them.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Product of the alphas of all groups on the object and its ancestors.</summary>
    internal static float AlphaAbove(SceneObject? it)
    {
        float alpha = 1;
        for (; it != null; it = it.Parent)
            alpha *= it.Get<CanvasGroup>() is { Enabled: true } group ? group.Alpha : 1;
        return alpha;
    }

    /// <summary>True if no group on the object or its ancestors blocks input.</summary>
    public static bool Allows(SceneObject? it)
    {
        for (; it != null; it = it.Parent)
        {
            if (it.Get<CanvasGroup>() is { Enabled: true } group && (!group.Interactable || group.Alpha <= 0))
                return false;
        }

        return true;
    }
}
