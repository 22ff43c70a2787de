namespace Sevens.Presentation;

/// <summary>A button's tap sound: bind <see cref="PlayTapSound"/> to its click.</summary>
public sealed class PlaySound : Component
{
    public void PlayTapSound() => EventManager.TriggerEvent(GameEvents.TapButton);
}
