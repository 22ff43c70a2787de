using System.Text;

namespace Sevens.Engine;

/// <summary>A folder of files that survive a crash at any moment; without a path it is only in memory. See <see cref="DataFiles"/>.</summary>
internal sealed class DataFolder(string? path)
{
    private const string Backup = ".backup";
    private const string Unreadable = ".unreadable";

    private readonly Dictionary<string, byte[]> memory = [];

    public bool Exists(string name) => path == null ? memory.ContainsKey(name) : File.Exists(At(name));

    public string? Read(string name) => ReadBytes(name) is { } bytes ? TextOf(bytes) : null;

    private byte[]? ReadBytes(string name)
    {
        if (path == null)
            return memory.GetValueOrDefault(name);
        return File.Exists(At(name)) ? File.ReadAllBytes(At(name)) : null;
    }

    // The reader skips the byte order mark that some editors add.
    private static string TextOf(byte[] bytes) => new StreamReader(new MemoryStream(bytes)).ReadToEnd();

    public T? Load<T>(string name, Func<string, T> understand) where T : class => LoadBytes(name, bytes => understand(TextOf(bytes)));

    public T? LoadBytes<T>(string name, Func<byte[], T> understand) where T : class
    {
        foreach (string version in new[] { name, name + Backup })
        {
            try
            {
                if (ReadBytes(version) is { } bytes)
                    return understand(bytes);
            }
            catch (Exception exception)
            {
                Log.Error($"{version} cannot be read and is set aside: {exception.Message}");
                SetAside(version);
            }
        }

        return null;
    }

    public void Replace(string name, string text) => ReplaceBytes(name, Encoding.UTF8.GetBytes(text));

    public void ReplaceBytes(string name, byte[] bytes)
    {
        if (path == null)
        {
            memory[name] = bytes;
            return;
        }

        Directory.CreateDirectory(path);
        string fresh = At(name) + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(fresh, options))
        {
            stream.Write(bytes);
            stream.Flush(flushToDisk: true);
        }

        if (Exists(name))
            File.Replace(fresh, At(name), At(name + Backup));
        else
            File.Move(fresh, At(name));
    }

    public void Delete(string name)
    {
        foreach (string version in new[] { name, name + Backup })
        {
            memory.Remove(version);
            if (path != null)
                File.Delete(At(version));
        }
    }

    private void SetAside(string name)
    {
        int number = 1;
        while (Exists(name + Unreadable + number))
            number++;
        if (path != null)
            File.Move(At(name), At(name + Unreadable + number));
        else if (memory.Remove(name, out byte[]? bytes))
            memory[name + Unreadable + number] = bytes;
    }

    private string At(string name) => Path.Combine(path!, name);
}
