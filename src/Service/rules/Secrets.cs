using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Sevens.Service;

/// <summary>Makes secrets and tokens, and the hashes that the database holds in their place.</summary>
internal static class Secrets
{
    private const string Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    public static string New() => RandomNumberGenerator.GetString(Alphabet, 32);

    /// <summary>SHA-256 without salt: enough for a random secret, never for a password.</summary>
    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <returns>"rounds:salt:hash" of PBKDF2. Takes about 0.2 s, so call it outside a transaction.</returns>
    public static string HashPassword(string password, int rounds)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(16);
        return $"{rounds}:{Convert.ToHexString(salt)}:{Convert.ToHexString(Stretch(password, salt, rounds))}";
    }

    public static bool IsPassword(string password, string stored)
    {
        string[] parts = stored.Split(':');
        byte[] hash = Stretch(password, Convert.FromHexString(parts[1]), int.Parse(parts[0], CultureInfo.InvariantCulture));
        return CryptographicOperations.FixedTimeEquals(hash, Convert.FromHexString(parts[2]));
    }

    private static byte[] Stretch(string password, byte[] salt, int rounds) => Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA256, 32);
}
