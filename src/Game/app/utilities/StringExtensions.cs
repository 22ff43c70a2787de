namespace Sevens.App;

public static class StringExtensions
{
    /// <summary>What the player reads for this key.</summary>
    public static string Localize(this string key) => Texts.Get(key);
}
