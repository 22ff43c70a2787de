namespace Sevens.Menus;

/// <summary>Gives its control the focus once each time it appears, as soon as it can be used. For a main button that comes late or replaces another.</summary>
public sealed class TakesFocus : Component
{
    private bool isWaiting;

    protected override void OnEnabled() => isWaiting = true;

    protected override void OnLateFrame()
    {
        if (!isWaiting || Object.Get<Selectable>() is not { IsUsable: true } control || !MenuInput.Reaches(Object))
            return;
        isWaiting = false;
        NavigableButttonManager.BeginAt(control);
    }
}
