namespace Sevens.Menus;

/// <summary>The menu actions, in the order in which a <see cref="PolledScreen"/> tests them.</summary>
public enum MenuKey { Up, Down, Left, Right, Select, Back, Previous, Next }

/// <summary>
/// Base class of screens that poll input themselves. It reports one press per seat and frame, and treats mouse clicks
/// as presses of the keyboard's seat. Input is ignored during a scene transition and under a pop-up.
/// </summary>
public abstract class PolledScreen : Component
{
    private static readonly string[] actions = ["UIUp", "UIDown", "UILeft", "UIRight", "Select", "Back", "Previous", "Next"];

    /// <summary>Seconds for which input is ignored when the screen is first enabled.</summary>
    public float timeToEnableInput;

    private float timerInput;

    /// <summary>
    /// It was listening in the last frame, so that the press that closes a pop-up does not act on the screen too.
    /// </summary>
    private bool wasListening = true;

    protected virtual bool Listens => Enabled && Object.Shown && timerInput >= timeToEnableInput && MenuInput.Reaches(Object);

    protected abstract void OnPress(int seat, MenuKey key);

    /// <summary>The mouse has moved over a control, or pressed it.</summary>
    protected virtual void OnHover(Selectable control) { }

    protected override void OnFrame()
    {
        for (int seat = 0; seat < controllersManager.Seats && wasListening; seat++)
        {
            if (FirstPress(Controls.Player(seat)) is not { } key || !Listens)
                continue;
            MenuInput.Sound(actions[(int)key]);
            OnPress(seat, key);
        }

        if (Focus.Hovered is { } control && Listens)
            OnHover(control);
        timerInput += Time.Delta;
        wasListening = Listens || !Enabled || !Object.Shown;
    }

    private static MenuKey? FirstPress(InputPlayer person)
    {
        for (int i = 0; i < actions.Length; i++)
        {
            if (person.Pressed(actions[i]))
                return (MenuKey)i;
        }

        return null;
    }

    // ---- mouse

    /// <summary>A click on the button runs the action, if the screen is listening.</summary>
    public void OnClick(Button button, Action action) => button.Clicked.Add(() =>
    {
        if (Listens)
            action();
    });

    /// <summary>A click on the button counts as that key.</summary>
    public void OnClick(Button button, MenuKey key) => button.Clicked.Add(() => Click(key));

    /// <summary>Handles a mouse click as a press of that key.</summary>
    public void Click(MenuKey key)
    {
        if (Listens)
            OnPress(controllersManager.KeyboardSeat, key);
    }

    /// <summary>
    /// Wraps a layout's button in a <see cref="buttonMenu"/>. A click and <see cref="buttonMenu.DoAction"/> both run
    /// the action.
    /// </summary>
    public buttonMenu AddButton(ScreenLayout screen, string name, Action action)
    {
        var button = screen.Find<Button>(name);
        OnClick(button, action);
        return button.Object.Add<buttonMenu>(made => made.ButtonAction.Add(action));
    }

    /// <summary>Makes a click on an arrow of a screen file count as a key.</summary>
    public Button AddArrow(ScreenLayout screen, string name, MenuKey key)
    {
        var arrow = screen.Find<Button>(name);
        OnClick(arrow, key);
        return arrow;
    }

    /// <summary>The file's button "exit", which leads to the page "Play".</summary>
    public buttonMenu AddExitButton(ScreenLayout screen) => AddButton(screen, "exit", StandAloneMenu.GoToMainMenu);

    /// <summary>-1 for left and up, 1 for right and down.</summary>
    protected static int StepOf(MenuKey key) => key is MenuKey.Left or MenuKey.Up or MenuKey.Previous ? -1 : 1;
}
