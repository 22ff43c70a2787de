using System.Security.Cryptography;
using System.Text;

namespace Sevens.Engine;

/// <summary>Enciphering and fingerprints of texts, all over their UTF-8 bytes.</summary>
public static class Ciphers
{
    /// <summary>AES-256-CBC, as Base64.</summary>
    /// <param name="key">32 bytes.</param>
    /// <param name="vector">16 bytes; chance ones unless the file's form leaves no room for them.</param>
    public static string Encrypt(string text, byte[] key, byte[] vector)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(text), vector));
    }

    /// <exception cref="FormatException">It is no Base64, or was enciphered with another key.</exception>
    public static string Decrypt(string cipher, byte[] key, byte[] vector)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        try
        {
            return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(cipher), vector));
        }
        catch (CryptographicException exception)
        {
            throw new FormatException("This was not enciphered with this key, or it is damaged.", exception);
        }
    }

    /// <summary>Lower-case hex.</summary>
    public static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>The same number for the same text on every device and for ever: it chooses pictures for people without one.</summary>
    public static int Hash(string text)
    {
        unchecked
        {
            int even = 5381, odd = 5381;
            for (int i = 0; i < text.Length; i++)
            {
                if (i % 2 == 0)
                    even = even * 33 ^ text[i];
                else
                    odd = odd * 33 ^ text[i];
            }

            return even + odd * 1566083941;
        }
    }
}
