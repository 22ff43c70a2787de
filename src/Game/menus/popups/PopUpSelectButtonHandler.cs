namespace Sevens.Menus;

/// <summary>Marks a pop-up. The top one keeps the focus and is the only one that answers "Back".</summary>
public sealed class PopUpSelectButtonHandler : Component, IUIStart
{
    /// <summary>The shown pop-ups, in the order in which they opened.</summary>
    private static readonly GameSlot<List<PopUpSelectButtonHandler>> shown = new(() => []);

    /// <summary>Pressed by "Back"; if null, "Back" does nothing.</summary>
    public Button? Back;

    /// <summary>Where the focus begins; if null, at the control that the screen file marks as first.</summary>
    public Button? Select;

    /// <summary>The pop-up that has the input; null if the screen has it. Covered and closing pop-ups do not count.</summary>
    public static PopUpSelectButtonHandler? Top => shown.Value.FindLast(static popUp => popUp.IsAlive && CanvasGroup.Allows(popUp.Object));

    /// <summary>Where the focus returns when a pop-up above this one closes.</summary>
    internal Selectable? LastFocus { get; set; }

    public void OnMenuReady() { }

    protected override void OnEnabled()
    {
        LastFocus = null;
        shown.Value.Add(this);
    }

    protected override void OnDisabled() => shown.Value.Remove(this);

    protected override void OnFrame()
    {
        if (Back != null && MenuInput.Take("Back", Object))
            Back.Press();
    }
}
