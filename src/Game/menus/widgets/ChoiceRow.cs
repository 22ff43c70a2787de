namespace Sevens.Menus;

/// <summary>A row that offers several answers: left and right go through them, and so does a press.</summary>
public sealed class ChoiceRow : Component
{
    /// <summary>Takes the next answer or, with -1, the one before.</summary>
    public Action<int> Step = null!;
}
