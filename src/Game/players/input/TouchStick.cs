/*
 * Follows one finger from press to release and turns its offset from the ring's centre into a
 * deflection no longer than 1, which moves the knob and drives player 0's axes and running.
 */
namespace Sevens.Players;

/// <summary>The floating on-screen joystick of slot 0. It centres itself where the thumb lands.</summary>
public sealed class TouchStick : Component, IPointerListener
{
    private static readonly string[] across = ["Move Horizontal", "Horizontal"];
    private static readonly string[] up = ["Move Vertical", "Vertical"];

    public RectTransform ring = null!;

    /// <summary>What the thumb pushes.</summary>
    public RectTransform knob = null!;

    /// <summary>
    /// Id of the finger holding the stick; null while it is free, and only then can a new touch
    /// claim it.
    /// </summary>
    private long? thumb;

    private static SimpleGameManager Manager => SimpleGameManager.Instance;

    void IPointerListener.OnPointerDown(Touch touch)
    {
        if (thumb != null || touch.Id == Touch.Mouse)
            return;
        thumb = touch.Id;
        ring.Position = new Vector3(touch.Position, 0);
        Manager.OnJoystickDown();
    }

    void IPointerListener.OnPointerHeld(Touch touch)
    {
        if (touch.Id != thumb)
            return;
        // Half the scaled width counts as 1: with a width of 200 at scale 1, an offset of 50 gives
        // 0.5.
        var way = (touch.Position - ring.ScreenCenter) / (ring.Scale.X * ring.Size.X / 2);
        Tilt(way.Length() > 1 ? Vector2.Normalize(way) : way);
    }

    void IPointerListener.OnPointerUp(Touch touch)
    {
        if (touch.Id == thumb)
            LetGo();
    }

    /// <summary>
    /// Releases a held stick, so that its last tilt does not stay on the axes.
    /// </summary>
    protected override void OnDisabled()
    {
        if (thumb != null)
            LetGo();
    }

    private void LetGo()
    {
        thumb = null;
        Tilt(Vector2.Zero);
        Manager.OnJoystickUp();
    }

    private void Tilt(Vector2 deflection)
    {
        knob.AnchoredPosition = deflection * ring.Size / 2;
        foreach (string axis in across)
            Controls.Player(0).Tilt(axis, deflection.X);
        foreach (string axis in up)
            Controls.Player(0).Tilt(axis, deflection.Y);
        Manager.SetRunningFromTouch(deflection);
    }
}
