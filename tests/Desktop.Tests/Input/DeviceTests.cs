/*
 * Follows keyboard, mouse, touch and controller input from SDL to what the game reads through
 * Controls and Pointer. Keys, mouse and fingers are sent as made-up SDL events, controllers are
 * virtual devices. After each input a frame or more has to pass before the game is asked, because
 * it takes in events as its frames advance.
 */
using SDL;
using static SDL.SDL3;

namespace Sevens.DesktopTests.Input;

public sealed class DeviceTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so none inherits held keys or players from
    /// the game of another.
    /// </summary>
    private readonly WindowedGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(SDL_Scancode.SDL_SCANCODE_J, Key.J)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_Z, Key.Z)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_1, Key.D1)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_9, Key.D9)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_0, Key.D0)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_F12, Key.F12)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_RSHIFT, Key.Shift)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_ENTER, Key.Enter)]
    public void Keys_arrive_by_their_place(SDL_Scancode place, Key key)
    {
        // The event carries a scancode and no key symbol, so the result cannot depend on a
        // keyboard layout.
        Send(SDL_EventType.SDL_EVENT_KEY_DOWN, down: true);
        Assert.True(Controls.KeyPressed(key));
        Send(SDL_EventType.SDL_EVENT_KEY_UP, down: false);
        Assert.True(Controls.KeyReleased(key));

        void Send(SDL_EventType type, bool down)
        {
            WindowedGame.Send(new SDL_Event { key = new SDL_KeyboardEvent { type = type, scancode = place, down = down } });
            WindowedGame.Pass(1);
        }
    }

    [Fact]
    public void Mouse_and_fingers_count_pixels_from_the_lower_left()
    {
        var size = Game.Current.Platform.ScreenSize;
        WindowedGame.Send(new SDL_Event { motion = new SDL_MouseMotionEvent { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, x = 30, y = 20 } });
        WindowedGame.Pass(1);
        // SDL counts from the top: 20 below the upper edge is size.Y - 20 above the lower one.
        Assert.Equal(new Vector2(30, size.Y - 20), Pointer.Position);

        // Fingers come as shares of the window instead of pixels, again from the top, so 0.1
        // becomes 0.9 of the height.
        WindowedGame.Send(new SDL_Event { tfinger = new SDL_TouchFingerEvent { type = SDL_EventType.SDL_EVENT_FINGER_DOWN, fingerID = (SDL_FingerID)7, x = 0.25f, y = 0.1f } });
        WindowedGame.Pass(1);
        var touch = Pointer.Touches[0];
        Assert.Equal((7, TouchPhase.Began), (touch.Id, touch.Phase));
        Assert.Equal(new Vector2(0.25f, 0.9f) * size, touch.Position);
    }

    [Fact]
    public void Four_people_play_with_controllers_that_shake()
    {
        // The different models give each pad its own entry for the rumble that comes back.
        var pads = Enumerable.Range(1, 4).Select(model => new VirtualPad((ushort)model)).ToArray();
        WindowedGame.Pass(2);
        for (int i = 0; i < 4; i++)
        {
            pads[i].Press(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH);
            // SDL's vertical axis grows downwards, so the smallest value is fully up and has to
            // arrive as 1.
            pads[i].Tilt(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MinValue);
            WindowedGame.Pass(1);
            // Pads of earlier rounds still hold their button down, so this also checks that
            // holding does not count as pressing.
            foreach (var player in Controls.Players)
                Assert.Equal(player.Id == i, player.Pressed("pass"));
            Assert.Equal(1, Controls.Player(i).Axis("Move Vertical"));

            Controls.Joysticks[i].Rumble(1, 0.5f, 0.1f, 0.1f);
            WindowedGame.Pass(1);
            // Full strength is 65535, and half of it is rounded down to 32767.
            Assert.Equal((ushort.MaxValue, ushort.MaxValue / 2), pads[i].Shaking);
        }

        // Nothing here stops the shaking; it has to end by itself.
        WindowedGame.Pass(10);
        Assert.All(pads, pad => Assert.Equal((0, 0), pad.Shaking));
        foreach (var pad in pads)
            pad.Unplug();
    }

    [Theory]
    [InlineData(2, "the same again")]
    [InlineData(9, "another one")]
    public void A_controller_that_comes_back_goes_on_for_the_same_player(int model, string what)
    {
        var first = new VirtualPad(1);
        var second = new VirtualPad(2);
        WindowedGame.Pass(2);
        // Players count from 0, so this is the second pad's.
        int id = Controls.Player(1).Joysticks[0].Id;
        second.Unplug();
        WindowedGame.Pass(2);
        Assert.Empty(Controls.Player(1).Joysticks);

        // Player 1 has lost his pad while player 0 still has one, so the newcomer must fill the
        // gap, whether its model is known or not.
        var third = new VirtualPad((ushort)model);
        WindowedGame.Pass(2);
        third.Press(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST);
        WindowedGame.Pass(1);
        Assert.True(Controls.Player(1).Pressed("shot"), what);
        // The device is new to SDL, yet the game has to keep the old number for it.
        Assert.Equal(id, Controls.Player(1).Joysticks[0].Id);
        first.Unplug();
        third.Unplug();
    }
}
