namespace Sevens.Engine;

/// <summary>
/// What a platform tells of keys, pointers and controllers, in the order in which it happened. A test plays on them by hand:
/// <c>Controls.Devices.KeyDown(Key.J)</c>. All places are pixels from the lower left corner of the window.
/// </summary>
public sealed class InputDevices
{
    private readonly ControlsState controls;

    internal InputDevices(ControlsState controls) => this.controls = controls;

    public bool KeyboardConnected { get; set; } = true;

    /// <summary>A key that repeats while it is held may be told again and again.</summary>
    public void KeyDown(Key key)
    {
        controls.Keyboard.Set((int)key, true);
        if (key == Key.MouseLeft)
            controls.Pointer.MouseDown();
    }

    public void KeyUp(Key key)
    {
        controls.Keyboard.Set((int)key, false);
        if (key == Key.MouseLeft)
            controls.Pointer.MouseUp();
    }

    /// <summary>Letters for a text field, as the person's keyboard and language make them; "\b" takes one back, and again while the key repeats.</summary>
    public void Type(string text) => controls.Type(text);

    public void MouseMove(Vector2 at) => controls.Pointer.MouseMove(at);

    /// <param name="clicks">Positive away from the person.</param>
    public void MouseWheel(float clicks) => controls.Pointer.Turn(clicks);

    public void TouchDown(long finger, Vector2 at) => controls.Pointer.Down(finger, at);

    public void TouchMove(long finger, Vector2 at) => controls.Pointer.Move(finger, at);

    public void TouchUp(long finger, bool cancelled = false) => controls.Pointer.Up(finger, cancelled);

    /// <param name="name">The maker's name for the model.</param>
    /// <param name="serial">Tells two of one model apart, when the system knows it.</param>
    public Joystick Connect(string name, PadKind kind = PadKind.Other, string serial = "") => controls.Connect(name, kind, serial);

    public void Disconnect(Joystick joystick) => controls.Disconnect(joystick);

    public void ButtonDown(Joystick joystick, PadButton button) => joystick.Buttons.Set((int)button, true);

    public void ButtonUp(Joystick joystick, PadButton button) => joystick.Buttons.Set((int)button, false);

    public void Tilt(Joystick joystick, PadAxis axis, float value) => joystick.SetAxis(axis, value);

    /// <param name="at">0 to 1 from the lower left of its touch pad; none when the finger is lifted.</param>
    public void TouchPad(Joystick joystick, int finger, Vector2? at) => joystick.SetFinger(finger, at);
}
