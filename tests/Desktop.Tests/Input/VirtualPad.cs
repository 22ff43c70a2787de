/*
 * Attaches a gamepad to SDL that exists in memory alone, so that tests can press, tilt and unplug
 * it. Input goes through SDL's virtual joystick calls and is seen by the game when SDL next
 * updates its joysticks. Rumble comes back the other way, through a native callback that finds its
 * pad in a static dictionary.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Sevens.DesktopTests.Input;

/// <summary>An SDL virtual gamepad that records the rumble it receives.</summary>
internal sealed unsafe class VirtualPad
{
    /// <summary>
    /// The callback is static and gets just the model number, so this leads back to the object. A
    /// later pad of the same model replaces the earlier one.
    /// </summary>
    private static readonly Dictionary<nint, VirtualPad> all = [];
    private readonly SDL_JoystickID id;
    private readonly SDL_Joystick* device;

    public VirtualPad(ushort model)
    {
        all[model] = this;
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            vendor_id = 0x1234,
            product_id = model,
            naxes = (ushort)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT,
            nbuttons = 15,
            userdata = model,
            Rumble = &NoteShaking,
        };
        // The zero ends the name for C. The bytes are pinned within this block, so the attaching
        // has to happen inside it.
        fixed (byte* name = Encoding.UTF8.GetBytes($"Pad {model}\0"))
        {
            description.name = name;
            id = SDL_AttachVirtualJoystick(&description);
        }

        device = SDL_OpenJoystick(id);
        Assert.True(device != null, SDL_GetError());
    }

    public (ushort Left, ushort Right) Shaking { get; private set; }

    public void Press(SDL_GamepadButton button, bool down = true) => SDL_SetJoystickVirtualButton(device, (int)button, down);

    public void Tilt(SDL_GamepadAxis axis, short value) => SDL_SetJoystickVirtualAxis(device, (int)axis, value);

    /// <summary>
    /// The handle is closed before its device goes; the pad cannot be used afterwards.
    /// </summary>
    public void Unplug()
    {
        SDL_CloseJoystick(device);
        SDL_DetachVirtualJoystick(id);
    }

    /// <summary>
    /// SDL calls this directly, so managed code cannot. Returning true reports success to SDL.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool NoteShaking(nint model, ushort left, ushort right)
    {
        all[model].Shaking = (left, right);
        return true;
    }
}
