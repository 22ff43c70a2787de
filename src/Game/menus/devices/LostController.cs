namespace Sevens.Menus;

/// <summary>
/// The lost-controller dialog. Its button continues on the keyboard, or without that player if the keyboard is taken.
/// </summary>
public sealed class LostController : Component
{
    public Label seat = null!;
    public Button wayOn = null!;
    public Image wayOnSign = null!;
    public Label wayOnText = null!;

    public void Show(controllersManager controllers, int missing)
    {
        seat.Text = $"P{missing + 1}";
        bool canType = controllers.IsKeyboardFree;
        wayOnSign.Sprite = Resources.Need<Sprite>(canType ? "Icons/keyboard" : "Icons/play");
        wayOnText.Key = canType ? "sides/keyboard" : "menu/go on";
        wayOn.Clicked.RemoveAdded();
        wayOn.Clicked.Add(controllers.GoOnWithout);
        Object.Active = true;
    }

    public void Hide() => Object.Active = false;
}
