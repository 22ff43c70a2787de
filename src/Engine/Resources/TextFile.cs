namespace Sevens.Engine;

/// <summary>A plain text from the content folder, for lists and tables that have readers of their own.</summary>
public sealed record TextFile(string Text)
{
    public string[] Lines => Text.Replace("\r", "").TrimEnd('\n').Split('\n');
}
