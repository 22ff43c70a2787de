namespace Sevens.Appearance;

/// <summary>Shows the name of one footballer of the player's squad.</summary>
public sealed class AvatarsHandler : Component
{
    public Label name = null!;

    /// <summary>Index in the squad.</summary>
    public int ID;

    protected override void OnEnabled() => EventManager.StartListening(GameEvents.UpdateNames, onUpdateNames);

    protected override void OnDisabled() => EventManager.StopListening(GameEvents.UpdateNames, onUpdateNames);

    protected override void OnFirstFrame() => onUpdateNames(null);

    public void onUpdateNames(EventData? data)
    {
        name.IsPlain = true;
        name.Text = skinner.NameOf(OwnTeam.Country, ID, 0);
    }
}
