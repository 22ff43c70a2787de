namespace Sevens.Engine;

/// <summary>Runs its actions when somebody clicks it or presses it with the focus on it.</summary>
public sealed class Button : Selectable
{
    /// <summary>Run it directly to get the actions whether the button can be used or not.</summary>
    public ActionList Clicked { get; set; } = new();

    /// <summary>As a user would: it does nothing on a hidden or blocked button.</summary>
    public void Press()
    {
        if (IsUsable)
            Clicked.Run();
    }

    public override void Click() => Press();
}
