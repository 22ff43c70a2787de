namespace Sevens.Connection;

/// <summary>Random words for the name of a new player, such as Brave Lion. The lists are in "content/Names".</summary>
public static class RandomNameHelper
{
    public static string[] nouns => Resources.Need<TextFile>("Names/nouns").Lines;

    public static string[] adjectives => Resources.Need<TextFile>("Names/adjectives").Lines;

    public static string GetRandomNoun() => Draw(nouns);

    public static string GetRandomAdjective() => Draw(adjectives);

    private static string Draw(string[] words) => words[Chance.Int(0, words.Length)];
}
