/*
 * Replaces one file over and over with 300,000 copies of a single letter, another letter each
 * time, so that IsWhole can recognise a cut-off or mixed text by its length or by a second letter.
 */
namespace Sevens.EngineTests.Storage;

/// <summary>A program that saves until it is killed: "save", and the folder.</summary>
public static class Saver
{
    public const string File = "save";

    private const int Length = 300_000;

    public static void Main(string[] args)
    {
        if (args is not ["save", var folder])
            return;
        Game.Reset(new HeadlessPlatform { DataFolder = folder });
        for (int i = 0; ; i++)
        {
            DataFiles.Replace(File, new string((char)('a' + i % 26), Length));
            if (i == 0)
                Console.WriteLine("saving");
        }
    }

    /// <summary>
    /// A missing file, read as null, is not whole either.
    /// </summary>
    public static bool IsWhole(string? text) => text?.Length == Length && !text.AsSpan().ContainsAnyExcept(text[0]);
}
