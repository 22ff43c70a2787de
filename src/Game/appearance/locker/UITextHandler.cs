namespace Sevens.Appearance;

/// <summary>Marks a cell of the number picker, and holds its label.</summary>
public sealed class UITextHandler : Component
{
    /// <summary>Holds the plain decimal number and nothing else.</summary>
    public Label text = null!;
}
