using System.Runtime.InteropServices;

namespace Sevens.Desktop;

/// <summary>
/// Shift is sprint, and Windows takes five taps on it, or eight seconds of holding it, for the shortcut to sticky or filter keys:
/// its question would cover the match. This switches the shortcuts off while the game has the focus, unless the player uses those keys.
/// </summary>
internal static unsafe partial class AccessibilityKeys
{
    // The flags of Windows' STICKYKEYS and FILTERKEYS structures.
    private const uint IsOn = 1, HasShortcut = 4;

    private static readonly Shortcut[] shortcuts =
    [
        new(Read: 0x3A, Write: 0x3B, Numbers: 2), // sticky keys
        new(Read: 0x32, Write: 0x33, Numbers: 6), // filter keys
    ];

    /// <summary>Call it with true when the window gains the focus, and with false when it loses it or closes.</summary>
    public static void SwitchShortcuts(bool off)
    {
        if (!OperatingSystem.IsWindows())
            return;
        foreach (var shortcut in shortcuts)
            shortcut.Switch(off);
    }

    /// <param name="uiAction">What is read or written.</param>
    /// <param name="fWinIni">0 keeps the change out of the user's profile, so it never outlasts the session.</param>
    [LibraryImport("user32.dll", EntryPoint = "SystemParametersInfoW")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool SystemParametersInfo(uint uiAction, uint uiParam, uint* pvParam, uint fWinIni);

    /// <param name="Numbers">Length of its structure, whose first number is its size in bytes and whose second holds the flags.</param>
    private sealed record Shortcut(uint Read, uint Write, uint Numbers)
    {
        private bool isOff;

        public void Switch(bool off)
        {
            uint size = Numbers * sizeof(uint);
            uint* settings = stackalloc uint[(int)Numbers];
            settings[0] = size;
            if (off == isOff || !SystemParametersInfo(Read, size, settings, 0))
                return;
            if (off && (settings[1] & (IsOn | HasShortcut)) != HasShortcut)
                return;
            settings[1] = off ? settings[1] & ~HasShortcut : settings[1] | HasShortcut;
            if (SystemParametersInfo(Write, size, settings, 0))
                isOff = off;
        }
    }
}
