using System.Diagnostics;

namespace Sevens.Engine;

/// <summary>Retries work on a file that another program holds. On Windows a virus scanner does so for a moment with every new file.</summary>
public static class HeldFile
{
    /// <summary>Windows' error code for a file that another program uses.</summary>
    internal const int InUse = unchecked((int)0x80070020);

    private const int Pause = 20; // milliseconds between two tries

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(1);

    private static readonly int[] errorCodes =
    [
        11, 35, // locked by another process, on Linux and macOS
        InUse, unchecked((int)0x80070021), // sharing and lock violation on Windows
        unchecked((int)0x80070497), unchecked((int)0x80070498), unchecked((int)0x80070499), // File.Replace could not rename one of its files
    ];

    public static bool IsCause(Exception exception) => exception is IOException && errorCodes.Contains(exception.HResult);

    /// <summary>Retries for up to a second, but only while the file is in use: a full disk or a protected folder fails at once.</summary>
    public static T Retry<T>(Func<T> work)
    {
        var waited = Stopwatch.StartNew();
        while (true)
        {
            try
            {
                return work();
            }
            catch (IOException exception) when (IsCause(exception) && waited.Elapsed < patience)
            {
                Thread.Sleep(Pause);
            }
        }
    }
}
