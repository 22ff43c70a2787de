namespace Sevens.App;

/// <summary>Enciphers texts with one key and one vector, so that the same text always looks the same.</summary>
/// <param name="key">32 bytes.</param>
/// <param name="vector">16 bytes.</param>
public sealed class SimplerAES(byte[] key, byte[] vector)
{
    /// <summary>As Base64.</summary>
    public string Encrypt(string text) => Ciphers.Encrypt(text, key, vector);

    /// <exception cref="FormatException">Another key wrote it, or it is damaged.</exception>
    public string Decrypt(string text) => Ciphers.Decrypt(text, key, vector);
}
