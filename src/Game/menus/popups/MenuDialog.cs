/*
 * Builds a modal question over a menu and gives the input back afterwards. AddTo creates it hidden
 * and wires its buttons to Close; Open remembers the focus, blocks the menu and stores the action;
 * Close undoes that and runs the action if the answer was yes.
 */
namespace Sevens.Menus;

/// <summary>A pop-up of a <see cref="StandAloneMenu"/>. Its screen file has a button "yes", and may have one "no", which "Back" presses.</summary>
public sealed class MenuDialog : Component
{
    private const int CanvasOrder = 6;

    public ScreenLayout screen = null!;

    private CanvasGroup menuBelow = null!;
    private Selectable? focusBelow;
    private Action? onYes;

    public static MenuDialog AddTo(StandAloneMenu menu, string file)
    {
        var canvas = Canvas.Make(file, CanvasOrder).Object;
        canvas.Active = false;
        var screen = ScreenLayout.Build(file, canvas);
        HintBar.AddTo(canvas);
        var dialog = canvas.Add<MenuDialog>(made =>
        {
            made.screen = screen;
            made.menuBelow = menu.Object.Get<CanvasGroup>()!;
        });

        var buttons = new List<Button>();
        canvas.GetAllBelow(buttons, hidden: true);
        // Without a "no" button both names mean "yes", so "Back" accepts a dialog that has one
        // button.
        Button yes = screen.Find<Button>("yes"), no = buttons.Find(static button => button.Object.Name == "no") ?? yes;
        yes.Clicked.Add(() => dialog.Close(accepted: true));
        if (no != yes)
            no.Clicked.Add(() => dialog.Close(accepted: false));
        canvas.Add<PopUpSelectButtonHandler>(popUp => popUp.Back = no);
        return dialog;
    }

    public void Open(Action? yes = null)
    {
        // Opened again while still showing, it keeps the first focus; the current one may lie
        // within the dialog itself.
        if (!Object.Active)
            focusBelow = Focus.Current;
        onYes = yes;
        menuBelow.Interactable = false;
        Object.Active = true;
        EventManager.TriggerEvent(GameEvents.ConfirmPopupAppear);
    }

    private void Close(bool accepted)
    {
        Object.Active = false;
        // The dialog is hidden first, which takes it off the list behind Top. The menu stays
        // blocked if another pop-up still has the input.
        menuBelow.Interactable = PopUpSelectButtonHandler.Top == null;
        Focus.Current = focusBelow;
        EventManager.TriggerEvent(accepted ? GameEvents.ConfirmPopupAccept : GameEvents.ConfirmPopupCancel);
        // Runs last, so an action that opens this dialog again is not undone by the closing steps.
        if (accepted)
            onYes?.Invoke();
    }
}
