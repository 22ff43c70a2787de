namespace Sevens.Engine;

/// <summary>Enciphering and fingerprints of texts.</summary>
public static class Ciphers
{
    /// <summary>Lower-case hex over UTF-8.</summary>
    public static string Md5(string text) => throw new NotImplementedException();

    /// <summary>The same number for the same text for ever.</summary>
    public static int Hash(string text) => throw new NotImplementedException();
}
