namespace Sevens.Presentation;

/// <summary>Animation event handlers for the purchase animation.</summary>
public sealed class soundInAnimation : Component
{
    /// <summary>The message that <see cref="deactivate"/> closes, at most once.</summary>
    public menumessage menu = null!;

    private bool deactivated;

    public void AnimationSound() => EventManager.TriggerEvent(GameEvents.LockerComprado);

    public void deactivate()
    {
        if (deactivated)
            return;
        deactivated = true;
        menu.OnRewind();
    }
}
