namespace Sevens.Appearance;

/// <summary>The name of somebody in the home side's squad.</summary>
public sealed class AvatarsHandler : Component
{
    public Label name = null!;

    /// <summary>His place in the squad.</summary>
    public int ID;

    protected override void OnEnabled() => EventManager.StartListening(GameEvents.UpdateNames, onUpdateNames);

    protected override void OnDisabled() => EventManager.StopListening(GameEvents.UpdateNames, onUpdateNames);

    protected override void OnFirstFrame() => onUpdateNames(null);

    public void onUpdateNames(EventData? data) => name.Text = matchData.Instance.homeTeam.country!.jugador[ID].name;
}
