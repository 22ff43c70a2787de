namespace Sevens.Menus;

/// <summary>
/// The lost-controller dialog. Its button continues on the keyboard, or without that player if the keyboard is taken. A press on a
/// controller that nobody plays with continues with that. The buttons come on after a second: the others are still pressing theirs for the match.
/// </summary>
[CallOrder(-110)] // before the focus navigation, so that this press does not also choose a button
public sealed class LostController : Component
{
    private const float SecondsWithoutButtons = 1, SecondsToTakeHold = 1;

    public Label seat = null!;
    public Label hint = null!;
    public Image seatPlate = null!;
    public Button wayOn = null!;
    public Image wayOnSign = null!;
    public Label wayOnText = null!;
    public Button leave = null!;

    private controllersManager controllers = null!;
    private int missing;
    private float shownAt;
    private float? goesOnAt;

    public void Show(controllersManager controllers, int missing)
    {
        this.controllers = controllers;
        this.missing = missing;
        seat.Text = $"P{missing + 1}";
        seatPlate.Color = MatchHud.PeopleColors[missing];
        bool canType = controllers.IsKeyboardFree;
        wayOnSign.Sprite = Resources.Need<Sprite>(canType ? "Icons/keyboard" : "Icons/play");
        wayOnText.Key = canType ? "sides/keyboard" : "menu/go on";
        wayOn.Clicked.RemoveAdded();
        wayOn.Clicked.Add(controllers.GoOnWithout);
        shownAt = Time.RealNow;
        goesOnAt = null;
        TurnButtonsOn();
        AskForPress();
        Object.Active = true;
    }

    /// <summary>Everybody has a controller: the match goes on in a moment.</summary>
    public void GoOnSoon()
    {
        goesOnAt = Time.RealNow + SecondsToTakeHold;
        hint.Key = "pause/controller back";
        wayOn.Interactable = leave.Interactable = false;
    }

    public void Hide() => Object.Active = false;

    protected override void OnFrame()
    {
        if (goesOnAt is { } time)
        {
            if (Time.RealNow >= time)
                controllers.GoOn();
            return;
        }

        TurnButtonsOn();
        AskForPress();
        controllers.TakeOver();
    }

    /// <summary>Several controllers were gone, and one that is back could be anybody's: the dialog says who shall press a button.</summary>
    private void AskForPress()
    {
        if (controllersManager.HasUnclaimed)
            hint.Say("pause/controller press", $"P{missing + 1}");
        else
            hint.Key = "pause/controller hint";
    }

    private void TurnButtonsOn() => wayOn.Interactable = leave.Interactable = Time.RealNow >= shownAt + SecondsWithoutButtons;
}
