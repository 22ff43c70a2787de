namespace Sevens.App;

/// <summary>AES encryption with a fixed key and IV, so the same text always gives the same ciphertext. Used for the save file.</summary>
/// <param name="key">32 bytes.</param>
/// <param name="vector">The IV, 16 bytes.</param>
public sealed class SimplerAES(byte[] key, byte[] vector)
{
    /// <summary>Returns the ciphertext as Base64.</summary>
    public string Encrypt(string text) => Ciphers.Encrypt(text, key, vector);

    /// <exception cref="FormatException">The text is damaged or was encrypted with another key.</exception>
    public string Decrypt(string text) => Ciphers.Decrypt(text, key, vector);
}
