namespace Sevens.Menus;

/// <summary>Relays two events of an animation clip.</summary>
public sealed class TransitionAnimation : Component
{
    public ActionList onEndEvent = new(), onMediumEvent = new();

    public void OnEnd() => onEndEvent.Run();

    public void OnMedium() => onMediumEvent.Run();
}
