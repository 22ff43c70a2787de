namespace Sevens.Engine;

/// <summary>Indexes the content folder, and loads and caches resources. See <see cref="Resources"/>.</summary>
internal sealed class ResourceStore
{
    private readonly Dictionary<string, List<ResourceFile>> files = [];
    private readonly Dictionary<string, Action<SceneObject>> templateBuilders = [];
    private readonly Dictionary<Type, Loader> loaders = [];
    private readonly Dictionary<(string, Type), object?> loaded = [];

    public ResourceStore(IPlatform platform)
    {
        if (platform.ContentFolder is { } folder)
            ListFiles(folder);
        BuiltInLoaders.Register(this);
    }

    public void RegisterTemplate(string path, Action<SceneObject> build) => templateBuilders[path] = build;

    public void RegisterLoader<T>(Func<ResourceFile, T> load, string[] endings) where T : class => loaders[typeof(T)] = new Loader(load, endings);

    public T? Load<T>(string path) where T : class => (T?)Load(path, typeof(T));

    public object? Load(string path, Type type)
    {
        lock (loaded)
        {
            if (!loaded.TryGetValue((path, type), out object? found))
                loaded[(path, type)] = found = Read(path, type);
            return found;
        }
    }

    public IReadOnlyList<T> LoadAll<T>(string folder) where T : class => PathsIn(folder).Select(Load<T>).OfType<T>().ToList();

    public List<string> PathsIn(string folder)
    {
        string start = folder + "/";
        var paths = files.Keys.Concat(templateBuilders.Keys).Distinct().Where(path => path.StartsWith(start, StringComparison.Ordinal) && path.IndexOf('/', start.Length) < 0).ToList();
        paths.Sort(NaturalOrder.Compare);
        return paths;
    }

    /// <summary>Loads a file or a whole folder on a background thread, with every loader registered for its extension.</summary>
    public void Preload(string path, Action done) => Game.Current.MainThread.Run(() =>
    {
        foreach (var (name, versions) in files)
        {
            if (name != path && !name.StartsWith(path + "/", StringComparison.Ordinal))
                continue;
            foreach (var file in versions)
                Preload(file);
        }

        return true;
    }, _ => done(), exception =>
    {
        Log.Exception(exception, $"Preloading {path}");
        done();
    });

    private void Preload(ResourceFile file)
    {
        if (file.Ending == ".json")
            return; // its type is unknown until somebody loads it
        lock (file) // scenes that open together preload the same files: the first one reads, the others wait for it
        {
            foreach (var (type, loader) in loaders)
            {
                if (loader.Endings.Contains(file.Ending))
                    Preload(file, type, loader);
            }
        }
    }

    private void Preload(ResourceFile file, Type type, Loader loader)
    {
        object? found;
        lock (loaded)
            found = loaded.GetValueOrDefault((file.Path, type));

        // Load outside the lock, or the main thread's own loads would block.
        found ??= loader.Load(file);
        (found as Texture)?.Prepare();
        lock (loaded)
            loaded.TryAdd((file.Path, type), found);
    }

    private object? Read(string path, Type type)
    {
        if (type == typeof(Template))
            return templateBuilders.TryGetValue(path, out var build) ? new Template(path[(path.LastIndexOf('/') + 1)..], build) : null;
        if (!files.TryGetValue(path, out var versions))
            return null;
        if (loaders.TryGetValue(type, out var loader))
            return versions.Find(file => loader.Endings.Contains(file.Ending)) is { } file ? loader.Load(file) : null;
        return versions.Find(file => file.Ending == ".json") is { } json ? JsonRecord.Read(type, json.ReadText(), json.Path) : null;
    }

    private void ListFiles(string folder)
    {
        foreach (string name in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            string path = Path.ChangeExtension(Path.GetRelativePath(folder, name), null).Replace('\\', '/');
            if (!files.TryGetValue(path, out var versions))
                files[path] = versions = [];
            versions.Add(new ResourceFile(path, name));
        }

        if (files.TryGetValue("aliases", out var list))
            AddAliases(new TextFile(list[0].ReadText()));
        AddSpokenClips();
    }

    // Some resources have two paths but are stored once. Each line of the alias file reads "alias = real path".
    private void AddAliases(TextFile list)
    {
        foreach (string line in list.Lines)
        {
            string[] names = line.Split(" = ");
            files[names[0]] = files[names[1]];
        }
    }

    // Adds the virtual paths "voice/{lang}/...", which play the voice clip in the player's language.
    private void AddSpokenClips()
    {
        foreach (string path in files.Keys.Where(path => path.StartsWith("voice/en/", StringComparison.Ordinal)).ToList())
        {
            string any = path.Replace("/en/", "/{lang}/");
            files[any] = [new ResourceFile(any, files[path][0].FileName)];
        }
    }

    private sealed record Loader(Func<ResourceFile, object> Load, string[] Endings);
}
