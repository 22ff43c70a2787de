using System.ComponentModel;
using System.Diagnostics;

namespace Sevens.Desktop;

/// <summary>Shows a notification through the desktop's "notify-send", if that is installed.</summary>
internal static class DesktopNotices
{
    public static void Show(string title, string message)
    {
        try
        {
            Process.Start(new ProcessStartInfo("notify-send", Arguments(title, message)) { RedirectStandardError = true })?.Dispose();
        }
        catch (Win32Exception)
        {
            Log.Once("This desktop has no notification service, so reminders are not shown.");
        }
    }

    /// <summary>The texts hold strangers' names: no shell reads them, "--" ends the options, and the body's markup and escapes are neutralised.</summary>
    internal static string[] Arguments(string title, string message) =>
        ["--app-name=Sevens", "--", title, message.Replace("\\", "\\\\").Replace("&", "&amp;").Replace("<", "&lt;").Replace(">", "&gt;")];
}
