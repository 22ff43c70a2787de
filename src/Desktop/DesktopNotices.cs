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

    /// <summary>
    /// The texts contain other players' names, so they are untrusted: no shell is used, "--" ends the options, and markup in the
    /// body is escaped.
    /// </summary>
    internal static string[] Arguments(string title, string message) =>
        ["--app-name=Sevens", "--", title, message.Replace("\\", "\\\\").Replace("&", "&amp;").Replace("<", "&lt;").Replace(">", "&gt;")];
}
