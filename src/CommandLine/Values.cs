using System.Globalization;
using System.Numerics;

namespace Sevens.CommandLine;

/// <summary>Reads the values of options. Each method throws a <see cref="FormatException"/> that says what is wrong.</summary>
public static class Values
{
    /// <summary>The largest width or height in pixels that graphics drivers reliably draw.</summary>
    private const int LargestSide = 8192;

    public static T Number<T>(string text, T least, T most) where T : INumber<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out var value) && value >= least && value <= most
            ? value
            : throw new FormatException($"\"{text}\" is not a number from {least} to {most}.");

    public static (int Width, int Height) Size(string text) =>
        text.Split('x') is [var first, var second] && int.TryParse(first, out int width) && int.TryParse(second, out int height)
        && width is > 0 and <= LargestSide && height is > 0 and <= LargestSide
            ? (width, height)
            : throw new FormatException($"\"{text}\" is no size such as 1280x720, with sides from 1 to {LargestSide}.");

    /// <summary>A member of an enum by its name; numbers are refused.</summary>
    public static T Name<T>(string text) where T : struct, Enum =>
        Enum.GetNames<T>().FirstOrDefault(name => name.Equals(text, StringComparison.OrdinalIgnoreCase)) is { } found
            ? Enum.Parse<T>(found)
            : throw new FormatException($"\"{text}\" is none of {string.Join(", ", Enum.GetNames<T>())}.");

    /// <summary>The full path of a file that can be written. Nothing is left on the disk by the test.</summary>
    public static string OutputFile(string text)
    {
        string path = Path.GetFullPath(text);
        if (!Directory.Exists(Path.GetDirectoryName(path)))
            throw new FormatException($"The folder of \"{text}\" does not exist.");
        try
        {
            bool existed = File.Exists(path);
            new FileStream(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.ReadWrite, 1, existed ? FileOptions.None : FileOptions.DeleteOnClose).Dispose();
            return path;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw new FormatException($"\"{text}\" cannot be written: {fault.Message}", fault);
        }
    }
}
