using System.Text;

namespace Sevens.Engine;

/// <summary>A folder of texts that survive a crash at any moment; without a path it is only in memory. See <see cref="DataFiles"/>.</summary>
internal sealed class DataFolder(string? path)
{
    private const string Backup = ".backup";
    private const string Unreadable = ".unreadable";

    private readonly Dictionary<string, string> memory = [];

    public bool Exists(string name) => path == null ? memory.ContainsKey(name) : File.Exists(At(name));

    public string? Read(string name)
    {
        if (path == null)
            return memory.GetValueOrDefault(name);
        return File.Exists(At(name)) ? File.ReadAllText(At(name)) : null;
    }

    public T? Load<T>(string name, Func<string, T> understand) where T : class
    {
        foreach (string version in new[] { name, name + Backup })
        {
            try
            {
                if (Read(version) is { } text)
                    return understand(text);
            }
            catch (Exception exception)
            {
                Log.Error($"{version} cannot be read and is set aside: {exception.Message}");
                SetAside(version);
            }
        }

        return null;
    }

    public void Replace(string name, string text)
    {
        if (path == null)
        {
            memory[name] = text;
            return;
        }

        Directory.CreateDirectory(path);
        string fresh = At(name) + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(fresh, options))
        {
            stream.Write(Encoding.UTF8.GetBytes(text));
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
        else if (memory.Remove(name, out string? text))
            memory[name + Unreadable + number] = text;
    }

    private string At(string name) => Path.Combine(path!, name);
}
