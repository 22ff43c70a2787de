namespace Sevens.App;

/// <summary>Button action: shows the start screen's trophy room button again.</summary>
public sealed class ActivatePlayerProgressIcon : Component
{
    public void OnClick() => EventManager.TriggerEvent(GameEvents.ActivateProgressButton);
}
