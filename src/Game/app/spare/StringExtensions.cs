namespace Sevens.App;

public static class StringExtensions
{
    /// <summary>The localized text for this key.</summary>
    public static string Localize(this string key) => Texts.Get(key);
}
