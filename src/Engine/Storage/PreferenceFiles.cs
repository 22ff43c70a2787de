using System.Security.Cryptography;

namespace Sevens.Engine;

/// <summary>The plain and the protected preferences.</summary>
internal sealed class PreferenceFiles
{
    private const int VectorLength = 16;

    private readonly string? folder;
    private byte[]? key;

    public PreferenceFiles(IPlatform platform)
    {
        folder = platform.DataFolder;
        Protected = new PreferenceStore("protected.txt", Encipher, Decipher);
    }

    public PreferenceStore Plain { get; } = new("preferences.json", text => text, text => text);
    public PreferenceStore Protected { get; }

    // Each player's own. It lies beside the data folder and not in it: who sends us his folder, log included, does not send the key.
    private byte[] Key => key ??= folder == null ? RandomNumberGenerator.GetBytes(32) : LoadKey(Path.GetFullPath(folder));

    public void WriteChanges()
    {
        Plain.WriteChanges();
        Protected.WriteChanges();
    }

    private static byte[] LoadKey(string folder)
    {
        var outside = new DataFolder(Path.GetDirectoryName(folder));
        string name = Path.GetFileName(folder) + ".key";
        if (outside.Load(name, Convert.FromBase64String) is { } known)
            return known;
        byte[] made = RandomNumberGenerator.GetBytes(32);
        outside.Replace(name, Convert.ToBase64String(made));
        return made;
    }

    private string Encipher(string text)
    {
        byte[] vector = RandomNumberGenerator.GetBytes(VectorLength);
        return $"{Convert.ToBase64String(vector)} {Ciphers.Encrypt(text, Key, vector)}";
    }

    private string Decipher(string text)
    {
        string[] parts = text.Split(' ');
        return Ciphers.Decrypt(parts[1], Key, Convert.FromBase64String(parts[0]));
    }
}
