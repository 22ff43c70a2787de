namespace Sevens.Menus;

/// <summary>The scene "Formaciones": the player's formation before a match of the Nations Cup, the ranking or the online menu.</summary>
public sealed class formationsMenu : Component
{
    private const float AnnouncerDelay = 1;

    public formacionesMenu formations = null!;

    protected override void OnFirstFrame()
    {
        controllersManager.SeatAlone();
        CallLater(AnnouncerDelay, Announce);
        formations.Initialize();
    }

    private static void Announce() => EventManager.TriggerEvent(GameEvents.Formations);
}
