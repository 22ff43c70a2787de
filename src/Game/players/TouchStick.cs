/*
 * Turns touches on the pad into a deflection of length 0 to 1, which moves the knob, tilts the
 * movement axes of player slot 0 and goes to the game manager. Press and hold run through
 * Deflection into Tilt. Release and disabling share LetGo, which tilts back to zero.
 */
namespace Sevens.Players;

/// <summary>The stick on the screen: the first person's man runs where the thumb lies, seen from its middle.</summary>
public sealed class TouchStick : Component, IPointerListener
{
    private static readonly string[] across = ["Move Horizontal", "Horizontal"];
    private static readonly string[] up = ["Move Vertical", "Vertical"];

    /// <summary>What the thumb pushes.</summary>
    public RectTransform knob = null!;

    private bool isHeld;

    private static SimpleGameManager Manager => SimpleGameManager.Instance;

    void IPointerListener.OnPointerDown(Touch touch)
    {
        isHeld = true;
        Manager.OnJoystickDown();
        Tilt(Deflection(touch.Position));
    }

    void IPointerListener.OnPointerHeld(Touch touch) => Tilt(Deflection(touch.Position));

    void IPointerListener.OnPointerUp(Touch touch) => LetGo();

    protected override void OnDisabled() => LetGo();

    private void LetGo()
    {
        // Disabling also ends up here, so without this check it would report a joystick release
        // when no thumb was down.
        if (!isHeld)
            return;
        isHeld = false;
        Tilt(Vector2.Zero);
        Manager.OnJoystickUp();
    }

    private Vector2 Deflection(Vector2 thumb)
    {
        var place = (RectTransform)Transform;
        // Half the scaled width is full deflection: with width 200 and scale 1.5, a thumb 75
        // pixels off centre gives 0.5.
        var way = (thumb - place.ScreenCenter) / (place.Scale.X * place.Size.X / 2);
        return way.Length() > 1 ? Vector2.Normalize(way) : way;
    }

    private void Tilt(Vector2 deflection)
    {
        knob.AnchoredPosition = deflection * ((RectTransform)Transform).Size / 2;
        foreach (string axis in across)
            Controls.Player(0).Tilt(axis, deflection.X);
        foreach (string axis in up)
            Controls.Player(0).Tilt(axis, deflection.Y);
        Manager.SetRunningFromTouch(deflection);
    }
}
