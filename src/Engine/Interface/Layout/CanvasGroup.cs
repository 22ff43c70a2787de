namespace Sevens.Engine;

/// <summary>
/// Fades a whole subtree and decides whether it can be used.
/// At alpha 0 it takes neither click nor focus, whatever <see cref="Interactable"/> says.
/// </summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>False: its controls look on, but still cover what lies behind them.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>What the groups above leave of a thing's opacity.</summary>
    internal static float AlphaAbove(SceneObject? it)
    {
        float alpha = 1;
        for (; it != null; it = it.Parent)
            alpha *= it.Get<CanvasGroup>() is { Enabled: true } group ? group.Alpha : 1;
        return alpha;
    }

    /// <summary>Whether no group from here upwards holds it back.</summary>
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
