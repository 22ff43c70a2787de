namespace Sevens.Engine;

/// <summary>
/// Entry point for raw keyboard, mouse, touch and gamepad events, in the order they happened. Tests call it directly:
/// <c>Controls.Devices.KeyDown(Key.J)</c>. Positions are pixels from the lower left corner of the window.
/// </summary>
public sealed class InputDevices
{
    private readonly ControlsState controls;

    internal InputDevices(ControlsState controls) => this.controls = controls;

    public bool KeyboardConnected { get; set; } = true;

    /// <summary>Safe to call again for key repeat.</summary>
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

    /// <summary>Text input, after the keyboard layout is applied. "\b" is a backspace and is sent again on key repeat.</summary>
    public void Type(string text) => controls.Type(text);

    public void MouseMove(Vector2 at) => controls.Pointer.MouseMove(at);

    /// <param name="clicks">Positive is scrolling up (away from the user).</param>
    public void MouseWheel(float clicks) => controls.Pointer.Turn(clicks);

    public void TouchDown(long finger, Vector2 at) => controls.Pointer.Down(finger, at);

    public void TouchMove(long finger, Vector2 at) => controls.Pointer.Move(finger, at);

    public void TouchUp(long finger, bool cancelled = false) => controls.Pointer.Up(finger, cancelled);

    /// <param name="name">The model name that the device reports.</param>
    /// <param name="serial">Serial number, if known; distinguishes two gamepads of the same model.</param>
    public Joystick Connect(string name, PadKind kind = PadKind.Other, string serial = "") => controls.Connect(name, kind, serial);

    public void Disconnect(Joystick joystick) => controls.Disconnect(joystick);

    public void ButtonDown(Joystick joystick, PadButton button) => joystick.Buttons.Set((int)button, true);

    public void ButtonUp(Joystick joystick, PadButton button) => joystick.Buttons.Set((int)button, false);

    public void Tilt(Joystick joystick, PadAxis axis, float value) => joystick.SetAxis(axis, value);

    /// <param name="at">Position on the gamepad's touch pad, 0 to 1 from the lower left; null when the finger lifts.</param>
    public void TouchPad(Joystick joystick, int finger, Vector2? at) => joystick.SetFinger(finger, at);
}
