namespace Sevens.Connection;

/// <summary>Random names for new players and bots, made of an adjective and a noun from "content/Names".</summary>
public static class RandomNameHelper
{
    public static string[] nouns => Resources.Need<TextFile>("Names/nouns").Lines;

    public static string[] adjectives => Resources.Need<TextFile>("Names/adjectives").Lines;

    public static string GetRandomNoun() => Draw(nouns);

    public static string GetRandomAdjective() => Draw(adjectives);

    /// <summary>A whole name such as Brave Lion, short enough for the player to edit it on the <see cref="NameEditor"/>.</summary>
    public static string GetRandomName()
    {
        string name;
        do
            name = $"{Capitalised(GetRandomAdjective())} {Capitalised(GetRandomNoun())}";
        while (name.Length > NameEditor.MostLetters);
        return name;
    }

    private static string Capitalised(string word) => word.Length > 1 ? char.ToUpperInvariant(word[0]) + word[1..] : word;

    private static string Draw(string[] words) => words[Chance.Int(0, words.Length)];
}
