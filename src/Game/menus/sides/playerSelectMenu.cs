namespace Sevens.Menus;

/// <summary>The side selection of the scene "playerSelect". <see cref="formationsANDplayerslct"/> takes the choice on "Select".</summary>
public sealed partial class playerSelectMenu : PolledScreen
{
    public SideLane[] joysticks = [];
    public Image banderaHome = null!, banderaAway = null!;
    public Label countryTextHome = null!, countryTextAway = null!;

    /// <summary>The caption of "Go on".</summary>
    public Label goOn = null!;

    protected override void OnCreated()
    {
        Controls.Connected += updateJoysticks;
        Controls.Disconnected += updateJoysticks;
    }

    protected override void OnDestroyed()
    {
        Controls.Connected -= updateJoysticks;
        Controls.Disconnected -= updateJoysticks;
    }

    protected override void OnEnabled() => updateJoysticks(null);

    protected override void OnFirstFrame()
    {
        matchData.Instance.homeTeam.country!.ShowOn(banderaHome, countryTextHome);
        matchData.Instance.awayTeam.country!.ShowOn(banderaAway, countryTextAway);
        foreach (var lane in joysticks)
            lane.MoveTo(lane.seat == 0 ? matchData.playerTeam.home : matchData.playerTeam.none, atOnce: true);
    }

    // Without a person on either side the computer plays against itself.
    protected override void OnLateFrame() => goOn.Key = joysticks.Any(static lane => lane.Side != matchData.playerTeam.none) ? "menu/go on" : "sides/watch";

    /// <summary>Every lane keeps its side.</summary>
    private void updateJoysticks(Joystick? changed) => Array.ForEach(joysticks, lane => lane.ShowDevice());

    protected override void OnPress(int seat, MenuKey key)
    {
        switch (key)
        {
            case MenuKey.Left or MenuKey.Right when joysticks[seat].Step(key):
                EventManager.TriggerEvent(key == MenuKey.Left ? GameEvents.UISelectPlayerControlLeft : GameEvents.UISelectPlayerControlRight);
                break;
            case MenuKey.Back:
                StandAloneMenu.GoToMainMenu();
                EventManager.TriggerEvent(GameEvents.UICancel);
                break;
        }
    }

    /// <summary>Writes the sides and the controller types into the match settings.</summary>
    public void AssignTeams()
    {
        matchData.Instance.playersTeam = Array.ConvertAll(joysticks, lane => lane.Side);
        controllersManager.CountPeople();
    }
}
