namespace Sevens.Menus;

/// <summary>Shows one of three sets of button pictures, for the device that was used last. Our screens use pictures in texts, which do so by themselves.</summary>
public sealed class buttonschanger : Component
{
    public List<SceneObject> xboxButtons = [], psxButtons = [], keyboardButtons = [];

    /// <param name="controllerId">The input player; for any other number the first one counts.</param>
    /// <param name="name">"keyboard" shows the keys whatever he holds.</param>
    public void updateInputs(int controllerId, string name)
    {
        var joystick = name == "keyboard" ? null : (Controls.Players.ElementAtOrDefault(controllerId) ?? Controls.Player(0)).Joysticks.FirstOrDefault();
        keyboardButtons.ForEach(picture => picture.Active = joystick == null);
        psxButtons.ForEach(picture => picture.Active = joystick is { Kind: PadKind.DualShock });
        xboxButtons.ForEach(picture => picture.Active = joystick is { Kind: not PadKind.DualShock });
    }

    protected override void OnFirstFrame()
    {
        Controls.Connected += OnConnection;
        Controls.Disconnected += OnConnection;
        updateInputs(0, "name");
    }

    protected override void OnDestroyed()
    {
        Controls.Connected -= OnConnection;
        Controls.Disconnected -= OnConnection;
    }

    protected override void OnFrame()
    {
        foreach (var person in Controls.Players)
        {
            if (person.Joysticks is [{ AnyHeld: true }, ..])
                updateInputs(person.Id, "joystick");
            else if (person.HasKeyboard && Controls.AnyKeyHeld)
                updateInputs(person.Id, "keyboard");
        }
    }

    private void OnConnection(Joystick joystick) => updateInputs(joystick.Id, joystick.Name);
}
