namespace Sevens.Presentation;

/// <summary>Makes a button heard that is tapped: bind <see cref="PlayTapSound"/> to its click.</summary>
public sealed class PlaySound : Component
{
    public void PlayTapSound() => EventManager.TriggerEvent(GameEvents.TapButton);
}
