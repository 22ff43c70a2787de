using System.Runtime.InteropServices;
using SDL;

namespace Sevens.Desktop;

/// <summary>
/// What the program prints reaches the player through this class. On Windows it is a window program, so a double click gives it
/// nothing to print to; a message box takes its place.
/// </summary>
internal static unsafe partial class Terminal
{
    private const int ParentProcess = -1;

    /// <summary>What was printed where nobody can read it. Null if there is a terminal, a pipe or a file.</summary>
    private static StringWriter? unseen;

    /// <summary>On Windows, joins the terminal that the program was started from. Call it before anything is printed.</summary>
    public static void Open()
    {
        if (!OperatingSystem.IsWindows() || Console.OpenStandardOutput() != Stream.Null || Console.OpenStandardError() != Stream.Null || AttachConsole(ParentProcess))
            return;
        unseen = new StringWriter();
        Console.SetOut(unseen);
    }

    /// <summary>Prints why the game cannot start or had to end, or shows it in a box.</summary>
    public static void Tell(string message)
    {
        Console.Error.WriteLine(message);
        unseen?.Write(message);
        ShowUnseen();
    }

    /// <summary>Shows in a box what the program has printed, if nobody could read it.</summary>
    public static void ShowUnseen()
    {
        if (unseen?.ToString() is { Length: > 0 } text)
            SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, "Sevens", text, null);
        unseen?.GetStringBuilder().Clear();
    }

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);
}
