namespace Sevens.Presentation;

/// <summary>For the animation of something bought: it calls these at the right moments.</summary>
public sealed class soundInAnimation : Component
{
    /// <summary>Goes away when the animation says so, but only once.</summary>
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
