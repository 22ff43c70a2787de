/*
 * Keeps the SDL gamepads that are open, each paired with the engine joystick made for it. Events
 * come in through Take: an added gamepad is opened and listed by Connect, and later events look it
 * up by SDL id and pass its joystick to the engine. Rumble and SetLight go the other way and look
 * the device up by the engine's joystick id. Events and requests for a gamepad that is not in the
 * list are dropped without a message.
 */
using SDL;
using static SDL.SDL3;

namespace Sevens.Desktop;

/// <summary>Forwards SDL gamepad events to the engine. Maps SDL's device ids, which change on every reconnect, to the engine's joysticks.</summary>
internal sealed unsafe class Gamepads
{
    /// <summary>
    /// A device pointer is valid only while its entry is here: Connect adds it after opening, and
    /// removal takes it out before closing.
    /// </summary>
    private readonly List<Gamepad> open = [];

    /// <summary>Starts SDL's gamepad subsystem, which is slow. Connected gamepads then arrive as events, like those plugged in later.</summary>
    public void Start()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD))
            Log.Warning($"Controllers cannot be used: {SDL_GetError()}.");
    }

    /// <summary>
    /// Strengths are shares from 0 to 1, scaled to SDL's 16-bit range, so 0.5 becomes 32767.
    /// Seconds become whole milliseconds.
    /// </summary>
    public void Rumble(int joystick, float left, float right, float seconds)
    {
        if (Find(joystick) is { } gamepad)
            SDL_RumbleGamepad(gamepad.Device, (ushort)(left * ushort.MaxValue), (ushort)(right * ushort.MaxValue), (uint)(seconds * 1000));
    }

    public void SetLight(int joystick, Color color)
    {
        if (Find(joystick) is { } gamepad)
            SDL_SetGamepadLED(gamepad.Device, (byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255));
    }

    public void Take(in SDL_Event what, InputDevices devices)
    {
        switch (what.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                Connect(what.gdevice.which, devices);
                break;
            // The guard both finds the entry and skips ids that were never opened. The entry
            // leaves the list first, so no later lookup can reach the closed device.
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED when Find(what.gdevice.which) is { } gone:
                open.Remove(gone);
                SDL_CloseGamepad(gone.Device);
                devices.Disconnect(gone.Joystick);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN when Find(what.gbutton.which) is { } gamepad:
                devices.ButtonDown(gamepad.Joystick, KeyNames.Of(what.gbutton.Button));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP when Find(what.gbutton.which) is { } gamepad:
                devices.ButtonUp(gamepad.Joystick, KeyNames.Of(what.gbutton.Button));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION when Find(what.gaxis.which) is { } gamepad:
                devices.Tilt(gamepad.Joystick, KeyNames.Of(what.gaxis.Axis), Tilt(what.gaxis));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_TOUCHPAD_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_TOUCHPAD_MOTION when Find(what.gtouchpad.which) is { } gamepad:
                // SDL measures the touchpad from 0 to 1 downwards, so y is flipped: 0.25 from the
                // top becomes 0.75.
                devices.TouchPad(gamepad.Joystick, what.gtouchpad.finger, new Vector2(what.gtouchpad.x, 1 - what.gtouchpad.y));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_TOUCHPAD_UP when Find(what.gtouchpad.which) is { } gamepad:
                // A null position means that this finger has left the pad.
                devices.TouchPad(gamepad.Joystick, what.gtouchpad.finger, null);
                break;
        }
    }

    private void Connect(SDL_JoystickID id, InputDevices devices)
    {
        var device = SDL_OpenGamepad(id);
        if (device == null)
        {
            Log.Warning($"A controller does not answer: {SDL_GetError()}.");
            return;
        }

        // SDL returns null for a name or serial number it does not know, hence the substitutes.
        var joystick = devices.Connect(SDL_GetGamepadName(device) ?? "Controller", KeyNames.Of(SDL_GetGamepadType(device)), SDL_GetGamepadSerial(device) ?? "");
        // This must come before SetLight, which finds the device through the list.
        open.Add(new Gamepad(id, device, joystick));
        if (joystick.Light is { } color)
            SetLight(joystick.Id, color); // the game may have set the colour before the gamepad was in this list
    }

    // SDL's stick y axis points down; ours points up.
    private static float Tilt(in SDL_GamepadAxisEvent change)
    {
        // A short reaches -32768 but only +32767, so full deflection to the negative side would
        // give slightly less than -1 without the limit.
        float value = Math.Max(-1, change.value / (float)short.MaxValue);
        return change.Axis is SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY or SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY ? -value : value;
    }

    private Gamepad? Find(SDL_JoystickID id)
    {
        foreach (var gamepad in open)
        {
            if (gamepad.Id == id)
                return gamepad;
        }

        return null;
    }

    /// <summary>
    /// Searches by the engine's id. The parameter type alone selects between this and the overload
    /// for SDL's id, and the two kinds of number are not interchangeable.
    /// </summary>
    private Gamepad? Find(int joystick)
    {
        foreach (var gamepad in open)
        {
            if (gamepad.Joystick.Id == joystick)
                return gamepad;
        }

        return null;
    }

    private sealed class Gamepad(SDL_JoystickID id, SDL_Gamepad* device, Joystick joystick)
    {
        public SDL_JoystickID Id => id;
        public SDL_Gamepad* Device => device;
        public Joystick Joystick => joystick;
    }
}
