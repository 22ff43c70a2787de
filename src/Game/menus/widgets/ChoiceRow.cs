namespace Sevens.Menus;

/// <summary>An option row whose value is cycled with left, right or a press.</summary>
public sealed class ChoiceRow : Component
{
    /// <summary>Callback: 1 selects the next value, -1 the previous.</summary>
    public Action<int> Step = null!;
}
