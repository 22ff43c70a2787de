namespace Sevens.Menus;

/// <summary>Marks a pop-up: while it is shown nothing outside it gets the focus.</summary>
public sealed class PopUpSelectButtonHandler : Component
{
    /// <summary>Where the focus begins.</summary>
    public Button Select = null!;
}
