namespace Sevens.Players;

/// <summary>A place on the screen that presses buttons of a person while a finger, or the mouse, is down on it.</summary>
public sealed class TouchButton : Component, IPointerListener
{
    /// <summary>Names of actions. Only one of them means anything at a time, as with the buttons of a controller.</summary>
    public string[] actions = [];

    /// <summary>The drag gives the kick or slide its direction.</summary>
    public bool aims;

    /// <summary>Pixels to move before it counts, for places that nobody sees.</summary>
    public float startsAfter;

    private Vector2 start;
    private InputPlayer person = null!;
    private bool isDown;

    void IPointerListener.OnPointerDown(Touch touch)
    {
        start = touch.Position;
        person = touch.Id == Touch.Mouse ? KeyboardsPerson() : Controls.Player(0);
        Press(startsAfter == 0);
    }

    void IPointerListener.OnPointerHeld(Touch touch)
    {
        if (!isDown && Vector2.Distance(start, touch.Position) > startsAfter)
            Press(true);
    }

    void IPointerListener.OnPointerUp(Touch touch) => Press(false);

    protected override void OnDisabled() => Press(false);

    private void Press(bool down)
    {
        if (isDown == down)
            return;
        isDown = down;
        if (aims && down)
            SimpleGameManager.Instance.GetTouchInputHandler()!.OnSlideDown(start);
        foreach (string action in actions)
            person.Press(action, down);
    }

    private static InputPlayer KeyboardsPerson()
    {
        foreach (var player in Controls.Players)
        {
            if (player.HasKeyboard)
                return player;
        }

        return Controls.Player(0);
    }
}
