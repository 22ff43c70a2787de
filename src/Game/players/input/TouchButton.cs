namespace Sevens.Players;

/// <summary>An on-screen button that holds input actions down while it is touched or clicked.</summary>
public sealed class TouchButton : Component, IPointerListener
{
    /// <summary>The actions it presses. With several, the footballer's state decides which one applies.</summary>
    public string[] actions = [];

    /// <summary>The drag gives the kick or slide its direction.</summary>
    public bool aims;

    /// <summary>Pixels of drag before it presses; used for the invisible swipe area.</summary>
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
