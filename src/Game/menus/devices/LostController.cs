namespace Sevens.Menus;

/// <summary>
/// The lost-controller dialog. Its button continues on the keyboard, or without that player if the keyboard is taken. A press on a
/// controller that nobody plays with continues with that.
/// </summary>
[CallOrder(-110)] // before the focus navigation, so that this press does not also choose a button
public sealed class LostController : Component
{
    public Label seat = null!;
    public Image seatPlate = null!;
    public Button wayOn = null!;
    public Image wayOnSign = null!;
    public Label wayOnText = null!;

    private controllersManager controllers = null!;

    public void Show(controllersManager controllers, int missing)
    {
        this.controllers = controllers;
        seat.Text = $"P{missing + 1}";
        seatPlate.Color = MatchHud.PeopleColors[missing];
        bool canType = controllers.IsKeyboardFree;
        wayOnSign.Sprite = Resources.Need<Sprite>(canType ? "Icons/keyboard" : "Icons/play");
        wayOnText.Key = canType ? "sides/keyboard" : "menu/go on";
        wayOn.Clicked.RemoveAdded();
        wayOn.Clicked.Add(controllers.GoOnWithout);
        Object.Active = true;
    }

    public void Hide() => Object.Active = false;

    protected override void OnFrame() => controllers.TakeOver();
}
