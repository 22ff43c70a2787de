namespace Sevens.App;

/// <summary>A button's way to show the door to the trophy room again.</summary>
public sealed class ActivatePlayerProgressIcon : Component
{
    public void OnClick() => EventManager.TriggerEvent(GameEvents.ActivateProgressButton);
}
