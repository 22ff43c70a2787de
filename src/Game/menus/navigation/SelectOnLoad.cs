namespace Sevens.Menus;

/// <summary>Marks the control that gets a screen's initial focus.</summary>
public sealed class SelectOnLoad : Component, IUIStart
{
    public void OnMenuReady() { }

    /// <summary>Takes the focus, unless a pop-up is open.</summary>
    public void OnChargedMenu(EventData? data)
    {
        if (PopUpSelectButtonHandler.Top == null)
            NavigableButttonManager.BeginAt(Object.Get<Selectable>());
    }

    /// <summary>Takes the focus as soon as the focused control is hidden.</summary>
    public void UnSelect(EventData? data) => StartRoutine(NavigableButttonManager.DesSelecting(() => OnChargedMenu(null)));
}
