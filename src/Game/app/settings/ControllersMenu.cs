namespace Sevens.App;

/// <summary>The controls page of the settings: the device in use, and the button layout, which <see cref="PauseInMenu"/> applies and stores.</summary>
public sealed class ControllersMenu : Component
{
    /// <summary>Shown only with that layout. Button pictures in texts follow the layout by themselves.</summary>
    public List<SceneObject> type1 = [], type2 = [];

    public SceneObject joyXbox = null!, joyPs4 = null!, keyboard = null!;
    public Label typeText = null!;
    public PauseInMenu options = null!;

    public bool istype1 => matchData.Instance.controller != matchData.Controller.type2;

    public void Changetype()
    {
        options.selected_controller = istype1 ? PauseInMenu.Controller.type2 : PauseInMenu.Controller.type1;
        options.updateController();
        UpdateType();
    }

    public void UpdateType()
    {
        ShowDevice();
        typeText.Key = istype1 ? "Type 1" : "Type 2";
        type1.ForEach(part => part.Active = istype1);
        type2.ForEach(part => part.Active = !istype1);
    }

    protected override void OnEnabled() => UpdateType();

    protected override void OnFrame() => ShowDevice();

    // The device that the button pictures beside it belong to.
    private void ShowDevice()
    {
        var person = Controls.LastUsed;
        bool isPsx = !person.UsesKeyboard && person.Joysticks[0].Kind == PadKind.DualShock;
        keyboard.Active = person.UsesKeyboard;
        joyPs4.Active = isPsx;
        joyXbox.Active = !person.UsesKeyboard && !isPsx;
    }
}
