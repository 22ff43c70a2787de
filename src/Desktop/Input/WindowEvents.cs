/*
 * Drains SDL's event queue and hands each event to the engine's input devices, to the game or to
 * the gamepads. Read is the entry point: it passes each waiting event to Take, then switches text
 * input on or off and hides a mouse pointer that has been still. Take converts positions to pixels
 * from the lower left, and leaves event types it does not know to Gamepads. RestoreFullScreen and
 * ToggleFullScreen share one preference, so the player's choice outlasts the run.
 */
using SDL;
using static SDL.SDL3;

namespace Sevens.Desktop;

/// <summary>Forwards SDL window, keyboard, mouse and touch events to the engine. Handles the full-screen keys (F11, Alt+Enter) itself.</summary>
internal sealed unsafe class WindowEvents(Window window, Gamepads gamepads)
{
    private const string FullScreenKey = "fullScreen";
    private const float SecondsUntilMouseHides = 3;

    /// <summary>
    /// Time.RealNow at the last mouse movement or button press. It starts at 0, so an untouched
    /// pointer is hidden once the clock passes the limit.
    /// </summary>
    private float mouseMoved;
    private bool mouseIsHidden;

    /// <summary>Restores the saved full-screen setting. Call it once preferences can be read.</summary>
    public void RestoreFullScreen()
    {
        if (Preferences.GetInt(FullScreenKey) != 0)
            window.IsFullScreen = true;
    }

    public void Read(InputDevices devices)
    {
        // Read once, so that the positions of all events in this call are converted with the same
        // size.
        var size = window.Size;
        SDL_Event what;
        while (SDL_PollEvent(&what))
            Take(what, devices, size);
        ListenForText(Controls.IsTyping);
        // The flag takes SDL's answer: if hiding fails, it stays false and the next call tries
        // again.
        if (!mouseIsHidden && Time.RealNow - mouseMoved > SecondsUntilMouseHides)
            mouseIsHidden = SDL_HideCursor();
    }

    private void Take(in SDL_Event what, InputDevices devices, Vector2 size)
    {
        // Without a window manager nobody reports that the focus has returned, but the keys do.
        if (what.Type is SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN && !Game.HasFocus)
            Game.Current.SetFocus(true);
        switch (what.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                Game.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                // Paired with the call on losing the focus, so the shortcuts are off only while
                // the game has it.
                AccessibilityKeys.SwitchShortcuts(off: true);
                Game.Current.SetFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                AccessibilityKeys.SwitchShortcuts(off: false);
                Game.Current.SetFocus(false);
                break;

            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                TakeKey(what.key, devices);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                devices.KeyUp(KeyNames.Of(what.key.scancode));
                break;
            case SDL_EventType.SDL_EVENT_KEYMAP_CHANGED:
                TextPictures.Refresh();
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                devices.Type(what.text.GetText() ?? "");
                break;

            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                ShowMouse();
                devices.MouseMove(Place(what.motion.x, what.motion.y, size));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                ShowMouse();
                // The position goes first, so that the press counts at the place of the click even
                // if no motion event came before it.
                devices.MouseMove(Place(what.button.x, what.button.y, size));
                devices.KeyDown(KeyNames.Of(what.button.Button));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                devices.KeyUp(KeyNames.Of(what.button.Button));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                devices.MouseWheel(what.wheel.y);
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                devices.TouchDown((long)what.tfinger.fingerID, Share(what.tfinger, size));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                devices.TouchMove((long)what.tfinger.fingerID, Share(what.tfinger, size));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                devices.TouchUp((long)what.tfinger.fingerID);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                // Ends the touch too, but the flag lets the engine tell it from a finger that was
                // lifted.
                devices.TouchUp((long)what.tfinger.fingerID, cancelled: true);
                break;

            default:
                gamepads.Take(what, devices);
                break;
        }
    }

    private void TakeKey(in SDL_KeyboardEvent what, InputDevices devices)
    {
        // Both Enter keys map to Key.Enter, so Alt with the keypad's Enter switches the screen as
        // well.
        var key = KeyNames.Of(what.scancode);
        if (key == Key.F11 || (key == Key.Enter && (what.mod & SDL_Keymod.SDL_KMOD_ALT) != 0))
        {
            // A held key sends repeated key-down events, which would flip the mode again and
            // again.
            if (!what.repeat)
                ToggleFullScreen();
            // The engine gets no key-down for these keys; otherwise Alt+Enter would also count as
            // Enter.
            return;
        }

        // SDL's text events carry no control characters, so Backspace is sent as one here. Repeats
        // pass too, so holding the key keeps deleting.
        if (key == Key.Backspace)
            devices.Type("\b");
        else if (key == Key.V && (what.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0 && Controls.IsTyping)
            devices.Type(SDL_GetClipboardText() ?? "");
        devices.KeyDown(key);
    }

    private void ToggleFullScreen()
    {
        window.IsFullScreen = !window.IsFullScreen;
        // Saves what the window reports after the change, as 1 or 0, the form that
        // RestoreFullScreen reads.
        Preferences.SetInt(FullScreenKey, window.IsFullScreen ? 1 : 0);
    }

    // Text input is on only while a field has the focus, because it may open the system's IME or on-screen keyboard.
    private void ListenForText(bool isTyping)
    {
        // Read calls this each time, so SDL is only told when the wanted state differs from the
        // current one.
        if (isTyping == SDL_TextInputActive(window.Handle))
            return;
        if (isTyping)
            SDL_StartTextInput(window.Handle);
        else
            SDL_StopTextInput(window.Handle);
    }

    private void ShowMouse()
    {
        mouseMoved = Time.RealNow;
        // If SDL cannot show the pointer, the flag stays true and the next movement tries again.
        if (mouseIsHidden)
            mouseIsHidden = !SDL_ShowCursor();
    }

    // SDL reports window coordinates from the upper left; convert them to pixels from the lower left.
    private Vector2 Place(float x, float y, Vector2 size)
    {
        // The density is the number of pixels per window unit. At density 2 and a height of 1440
        // pixels, the point (100, 100) becomes (200, 1240).
        float density = SDL_GetWindowPixelDensity(window.Handle);
        return new Vector2(x * density, size.Y - y * density);
    }

    /// <summary>
    /// SDL gives fingers as shares of the window from the upper left, so the size in pixels is
    /// enough and no density is needed. In 1280 by 720, (0.25, 0.25) becomes (320, 540).
    /// </summary>
    private static Vector2 Share(in SDL_TouchFingerEvent finger, Vector2 size) => new(finger.x * size.X, (1 - finger.y) * size.Y);
}
