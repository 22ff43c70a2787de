namespace Sevens.Appearance;

/// <summary>The column of places that all five locker screens share. It changes screens, and moves the focus between itself and the open panel.</summary>
public sealed class LockerColumn : Component, IUIStart
{
    public List<LockerPlace> places = [];

    /// <summary>The last button of the column; it opens a pop-up and is no place.</summary>
    public Button training = null!;

    public CustomizationButtonsHandler handler = null!;
    public GoToNextCustomization next = null!;
    public ExitCustomizationHandler exit = null!;
    public Label hints = null!;

    /// <summary>What gets the focus when the screen is ready.</summary>
    private Action? focusWhenReady;

    public LockerPlace OpenPlace => places.Find(static place => place.mark.Shown)!;

    private static LoadMultipleScenes Flow => LoadMultipleScenes.Current!;

    private LockerPanel? Panel => LockerPanel.Of(OpenPlace.screen);

    private bool HasFocus => Focus.Current?.Object.GetAbove<LockerColumn>() == this;

    protected override void OnEnabled() => focusWhenReady = FocusPanel;

    // The coach's pop-up of the first run may open at the same moment; closing it makes the screen ready again.
    public void OnMenuReady() => CallLater(0, TakeFocus);

    private void TakeFocus()
    {
        if (!MenuInput.Reaches(Object))
            return;
        focusWhenReady?.Invoke();
        focusWhenReady = null;
    }

    public void Open(LockerPlace place)
    {
        if (Flow.IsChanging)
            return;
        handler.OnTabButtonClicked(place.kind);
        place.Mark();
        focusWhenReady = FocusPanel;
        if (handler.currentScene != place.screen.ToString())
        {
            Flow.GoToScreen(place.screen);
            return;
        }

        Panel!.Show(place);
        TakeFocus();
    }

    /// <summary>From a panel to the column, and from there out of the locker.</summary>
    public void Back()
    {
        if (HasFocus)
            exit.OnClick();
        else
            FocusColumn();
    }

    protected override void OnFrame()
    {
        if (Flow.IsChanging || Panel is not { } panel)
            return;
        training.Right = panel.Entry();
        foreach (var place in places)
            place.Button.Right = training.Right;
        hints.Text = (HasFocus ? "<sprite=Select>  <text=menu/choose>     <sprite=Next>  <text=captain/next>" : panel.hint()) + "     <sprite=Back>  <text=menu/back>";

        // In a grid the shoulders turn its pages.
        if (!HasFocus || !MenuInput.Take("Next", Object))
            return;
        handler.OnNextButtonClicked();
        focusWhenReady = FocusColumn;
        next.OnNext();
    }

    private void FocusPanel() => NavigableButttonManager.BeginAt(Panel?.First() ?? OpenPlace.Button);

    private void FocusColumn() => NavigableButttonManager.Instance.FindAndSelect(OpenPlace.Button, "back", 0);
}
