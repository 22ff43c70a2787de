using System.Security.Cryptography;
using System.Text;

namespace Sevens.Engine;

/// <summary>Encryption and hashing of strings.</summary>
public static class Ciphers
{
    /// <summary>Encrypts the UTF-8 bytes with AES-256-CBC and returns Base64.</summary>
    /// <param name="key">32 bytes.</param>
    /// <param name="vector">The IV, 16 bytes. Use a random one; a fixed one only if the format cannot store it.</param>
    public static string Encrypt(string text, byte[] key, byte[] vector)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(text), vector));
    }

    /// <exception cref="FormatException">The text is not Base64, is damaged, or was encrypted with another key.</exception>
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

    /// <summary>MD5 of the UTF-8 bytes, as lower-case hex.</summary>
    public static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>
    /// A stable, non-cryptographic hash, the same on every device and in every version. Used for default avatars and animator
    /// state ids.
    /// </summary>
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
