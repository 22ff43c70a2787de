using System.Security.Cryptography;
using System.Text;

namespace Sevens.Engine;

/// <summary>The plain and the encrypted preference stores.</summary>
internal sealed class PreferenceFiles(IPlatform platform)
{
    private const string ProtectedFile = "protected.txt";
    private const int KeyLength = 32, VectorLength = 16;

    private PreferenceStore? secrets;

    public PreferenceStore Plain { get; } = new("preferences.json", text => text, text => text);
    public PreferenceStore Protected => secrets ??= OpenProtected();

    /// <inheritdoc cref="PreferenceStore.WriteChanges"/>
    public void WriteChanges(bool retry = false)
    {
        Plain.WriteChanges(retry);
        secrets?.WriteChanges(retry);
    }

    private PreferenceStore OpenProtected()
    {
        byte[] key = platform.DataFolder is { } folder ? LoadKey(Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder))) : RandomNumberGenerator.GetBytes(KeyLength);
        return new PreferenceStore(ProtectedFile, text => Encipher(text, key), text => Decipher(text, key));
    }

    // The key file is beside the data folder, not in it, so that a player who sends us the folder does not send the key.
    private static byte[] LoadKey(string folder)
    {
        var outside = new DataFolder(Path.GetDirectoryName(folder), DataFiles.Report);
        string name = Path.GetFileName(folder) + ".key";
        if (outside.Load(name, ReadKey) is { } known)
            return known;

        byte[] made = RandomNumberGenerator.GetBytes(KeyLength);
        if (outside.IsLeftAlone(name) || !outside.Replace(name, Encoding.UTF8.GetBytes(Convert.ToBase64String(made))))
            DataFiles.Folder.LeaveAlone(ProtectedFile); // this key lasts for one run only, so nothing on the disk may depend on it
        else
            DataFiles.SetAside(ProtectedFile);
        return made;
    }

    private static byte[] ReadKey(byte[] content) =>
        Convert.FromBase64String(Encoding.UTF8.GetString(content)) is { Length: KeyLength } key ? key : throw new FormatException("It is no whole key.");

    private static string Encipher(string text, byte[] key)
    {
        byte[] vector = RandomNumberGenerator.GetBytes(VectorLength);
        return $"{Convert.ToBase64String(vector)} {Ciphers.Encrypt(text, key, vector)}";
    }

    private static string Decipher(string text, byte[] key)
    {
        string[] parts = text.Split(' ');
        return Ciphers.Decrypt(parts[1], key, Convert.FromBase64String(parts[0]));
    }
}
