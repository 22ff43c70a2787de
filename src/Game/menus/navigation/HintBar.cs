namespace Sevens.Menus;

/// <summary>Makes a line of button hints clickable: a click on a hint presses its input action for the keyboard's seat.</summary>
public sealed class HintBar : Component, IPointerListener
{
    private InputPlayer? presser;
    private string pressed = "";
    private bool wasRead;

    /// <summary>Adds one to every label named "hints" in a screen.</summary>
    public static void AddTo(SceneObject screen)
    {
        var labels = new List<Label>();
        screen.GetAllBelow(labels, hidden: true);
        foreach (var label in labels.Where(static label => label.Object.Name == "hints"))
        {
            label.CatchesPointer = true;
            label.Object.Add<HintBar>();
        }
    }

    public void OnPointerDown(Touch touch) { }

    public void OnPointerUp(Touch touch)
    {
        if (touch.Phase != TouchPhase.Ended || Object.Get<Label>()!.PictureBefore(touch.Position) is not { } action || !Controls.IsAction(action))
            return;
        Release();
        presser = Controls.Player(controllersManager.KeyboardSeat);
        presser.Press(pressed = action, down: true);
        wasRead = false;
    }

    protected override void OnLateFrame()
    {
        // Hide the hints under a pop-up, where they would show through behind the pop-up's own.
        Object.Get<Label>()!.Enabled = CanvasGroup.Allows(Object) && Object.GetAbove<PopUpSelectButtonHandler>() == PopUpSelectButtonHandler.Top;

        // The press counts from the frame after the click.
        if (wasRead)
            Release();
        wasRead = true;
    }

    protected override void OnDisabled() => Release();

    private void Release()
    {
        presser?.Press(pressed, down: false);
        presser = null;
    }
}
