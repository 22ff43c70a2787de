/*
 * Lets a person pick one of three buttons by input, mouse or click, then closes with the callback
 * that belongs to it. setCallbacks supplies the callbacks, and OnFirstFrame wires the clicks and
 * selects the shoot-out. The choice is kept in the buttons themselves: Choose marks one, Read and
 * FollowMouse move the mark, and Confirm asks the buttons which one holds it.
 */
namespace Sevens.Presentation;

/// <summary>The dialog after a draw: shoot-out, rematch or menu.</summary>
public class goToPenaltiesConfirm : MatchSummary
{
    public Action? toPenaltiesAction;
    public Action? rematchAction;
    public Action? toMenuAction;

    // ---- the buttons, top to bottom

    public buttonMenu buttonToPenalties = null!;
    public buttonMenu buttonToRematch = null!;
    public buttonMenu buttonToMenu = null!;

    public void setCallbacks(Action toPenalties, Action rematch, Action toMenu)
    {
        toPenaltiesAction = toPenalties;
        rematchAction = rematch;
        toMenuAction = toMenu;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        ShowTouchControls(false);
        buttonToPenalties.Object.Get<Button>()!.Clicked.Add(OnButtonToPenaltiesSelected);
        buttonToRematch.Object.Get<Button>()!.Clicked.Add(OnButtonToRematchSelected);
        buttonToMenu.Object.Get<Button>()!.Clicked.Add(OnButtonToMenuSelected);
        Choose(buttonToPenalties);
    }

    public void OnButtonToPenaltiesSelected()
    {
        Close(toPenaltiesAction);
        ShowTouchControls(true);
    }

    public void OnButtonToRematchSelected() => Close(rematchAction);

    public void OnButtonToMenuSelected() => Close(toMenuAction);

    private static void ShowTouchControls(bool show) => SimpleGameManager.Instance.touchControls?.Active = show;

    protected override void Read(InputPlayer person)
    {
        // The row does not wrap. Up leads from the menu button to the rematch, and from either of
        // the other two to the shoot-out; Down mirrors this.
        if (person.Pressed("UIUp"))
            Go(buttonToMenu.isSelected() ? buttonToRematch : buttonToPenalties, GameEvents.UIPrevious);
        else if (person.Pressed("UIDown"))
            Go(buttonToPenalties.isSelected() ? buttonToRematch : buttonToMenu, GameEvents.UINext);
        else if (person.Pressed("Select"))
            Confirm();
    }

    private void Confirm()
    {
        if (buttonToPenalties.isSelected())
            OnButtonToPenaltiesSelected();
        else if (buttonToMenu.isSelected())
            OnButtonToMenuSelected();
        else
            OnButtonToRematchSelected();
    }

    private void Go(buttonMenu next, string sound)
    {
        // At either end the target is the selected button itself, so nothing moves and no sound
        // plays.
        if (next.isSelected())
            return;
        EventManager.TriggerEvent(sound);
        Choose(next);
    }

    protected override void FollowMouse()
    {
        foreach (var button in new[] { buttonToPenalties, buttonToRematch, buttonToMenu })
        {
            if (!button.isSelected() && IsUnderMouse(button))
                Choose(button);
        }
    }

    private void Choose(buttonMenu chosen)
    {
        // The loop resets the chosen button too, so select must come after it. Read and Confirm
        // rely on one button being selected.
        foreach (var button in new[] { buttonToPenalties, buttonToRematch, buttonToMenu })
            button.active();
        chosen.select();
    }
}
