namespace Sevens.Menus;

/// <summary>Shows on the first screen that somebody has joined in, with what, and for which side he will play.</summary>
public sealed class JoinedPerson : Component
{
    public int seat;
    public SceneObject plate = null!;
    public Image device = null!;
    public Label side = null!;

    private matchData.playerTeam shown;

    protected override void OnFrame()
    {
        var now = QuickMatch.Instance.SideOf(seat);
        if (now == shown)
            return;
        shown = now;
        plate.Active = now != matchData.playerTeam.none;
        device.Sprite = Resources.Need<Sprite>(Controls.Player(seat).UsesKeyboard ? "Icons/keyboard" : "Icons/controller");
        side.Key = now == matchData.playerTeam.away ? "Away" : "Home";
    }
}
