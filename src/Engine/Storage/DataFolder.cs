namespace Sevens.Engine;

/// <summary>A folder with crash-safe (atomic) file writes; in memory only if the path is null. See <see cref="DataFiles"/>.</summary>
/// <param name="report">Called for every file that cannot be read or written.</param>
internal sealed class DataFolder(string? path, Action<StorageProblem> report)
{
    private const string Backup = ".backup";
    private const string Unreadable = ".unreadable";

    /// <summary>Bytes. No file of ours comes near it, so a larger one is damaged and is not read.</summary>
    private const long LargestFile = 16 << 20;

    /// <summary>Files that are not on the disk: all of them without a path, else those that could not be written. Null stands for a deleted one.</summary>
    private readonly Dictionary<string, byte[]?> memory = [];

    private readonly HashSet<string> leftAlone = [];

    /// <summary>Files that another program held for longer than <see cref="HeldFile"/> waits. The game must not stop for them at each save.</summary>
    private readonly HashSet<string> heldForLong = [];

    public bool Exists(string name) => memory.TryGetValue(name, out byte[]? held) ? held != null : path != null && Path.Exists(At(name));

    public bool IsLeftAlone(string name) => leftAlone.Contains(name);

    public bool IsUnwritten(string name) => path != null && memory.ContainsKey(name);

    /// <summary>Treats the file as missing for this run and never touches it on disk.</summary>
    public void LeaveAlone(string name)
    {
        leftAlone.Add(name);
        memory[name] = null;
    }

    public T? Load<T>(string name, Func<byte[], T?> understand) where T : class
    {
        if (path != null && memory.TryGetValue(name, out byte[]? held))
            return held == null ? null : understand(held);
        return LoadVersion(name, name, understand) ?? LoadVersion(name, name + Backup, understand);
    }

    public bool Replace(string name, byte[] content, bool keepBackup = true)
    {
        memory[name] = content;
        return path == null || Change(name, () =>
        {
            Write(name, content);
            if (!keepBackup)
                File.Delete(At(name + Backup));
        });
    }

    public void Delete(string name) => Remove(name, version => File.Delete(At(version)));

    public void SetAside(string name) => Remove(name, MoveAside);

    private T? LoadVersion<T>(string name, string version, Func<byte[], T?> understand) where T : class
    {
        bool isRead = false;
        try
        {
            if (Read(version) is not { } content)
                return null;
            isRead = true;
            return understand(content) ?? throw new FormatException("It holds nothing.");
        }
        catch (Exception exception) when (!isRead && IsFileError(exception))
        {
            Log.Error($"{version} cannot be opened and is left alone: {exception.Message}");
            leftAlone.Add(name);
        }
        catch (Exception exception)
        {
            Log.Error($"{version} cannot be read and is set aside: {exception.Message}");
            SetDamagedAside(name, version);
        }

        report(StorageProblem.CannotRead);
        return null;
    }

    private byte[]? Read(string version)
    {
        if (path == null)
            return memory.GetValueOrDefault(version);
        try
        {
            using var stream = RetryIfHeld(version, () => File.OpenRead(At(version)));
            byte[] content = stream.Length <= LargestFile ? new byte[stream.Length] : throw new FormatException($"It has {stream.Length} bytes, far too many.");
            stream.ReadExactly(content);
            return content;
        }
        catch (IOException exception) when (exception is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    }

    private void SetDamagedAside(string name, string version)
    {
        try
        {
            MoveAside(version);
        }
        catch (Exception exception) when (IsFileError(exception))
        {
            Log.Warning($"{version} cannot be set aside and is left alone: {exception.Message}");
            leftAlone.Add(name);
        }
    }

    private void MoveAside(string version)
    {
        int number = 1;
        while (Exists(version + Unreadable + number))
            number++;
        if (path != null)
            File.Move(At(version), At(version + Unreadable + number));
        else if (memory.Remove(version, out byte[]? content))
            memory[version + Unreadable + number] = content;
    }

    // Removes a file and its backup.
    private void Remove(string name, Action<string> removeFromDisk)
    {
        memory[name] = null;
        if (path == null)
            return;
        Change(name, () =>
        {
            foreach (string version in new[] { name, name + Backup }.Where(version => Path.Exists(At(version))))
                removeFromDisk(version);
        });
    }

    // Applies a change to the disk. If that fails, the in-memory version is used for the rest of this run.
    private bool Change(string name, Action change)
    {
        try
        {
            if (leftAlone.Contains(name))
                throw new IOException("It could not be read, so it is left alone in this run.");
            RetryIfHeld(name, () =>
            {
                change();
                return true;
            });
            memory.Remove(name);
            return true;
        }
        catch (Exception exception) when (IsFileError(exception))
        {
            Log.Once($"{name} cannot be written, so changes to it are lost when the game ends: {exception.Message}");
            report(StorageProblem.CannotWrite);
            return false;
        }
    }

    private T RetryIfHeld<T>(string name, Func<T> work)
    {
        try
        {
            var result = heldForLong.Contains(name) ? work() : HeldFile.Retry(work);
            heldForLong.Remove(name);
            return result;
        }
        catch (Exception exception) when (HeldFile.IsCause(exception))
        {
            heldForLong.Add(name);
            throw;
        }
    }

    // Atomic write: writes a temporary file and renames it, so that a crash never leaves half a file.
    private void Write(string name, byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(At(name))!);
        string fresh = At(name) + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(fresh, options))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }

        if (!File.Exists(At(name)))
        {
            File.Move(fresh, At(name));
            return;
        }

        try
        {
            File.Replace(fresh, At(name), At(name + Backup));
        }
        catch (UnauthorizedAccessException exception) when (OperatingSystem.IsWindows())
        {
            // The folder has just taken the new file, so it is not protected: Windows answers like this when the backup is in use.
            throw new IOException(exception.Message, HeldFile.InUse);
        }
    }

    private static bool IsFileError(Exception exception) => exception is IOException or UnauthorizedAccessException;

    private string At(string name) => Path.Combine(path!, name);
}
