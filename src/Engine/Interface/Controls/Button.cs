namespace Sevens.Engine;

/// <summary>Runs its callbacks when clicked, or when "Select" is pressed while it has the focus.</summary>
public sealed class Button : Selectable
{
    /// <summary>The click callbacks. Calling <c>Run</c> on them bypasses the check that the button is usable.</summary>
    public ActionList Clicked { get; set; } = new();

    /// <summary>Simulates a click; does nothing if the button is hidden or not interactable.</summary>
    public void Press()
    {
        if (IsUsable)
            Clicked.Run();
    }

    public override void Click() => Press();
}
