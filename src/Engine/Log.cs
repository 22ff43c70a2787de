namespace Sevens.Engine;

/// <summary>The developer log. Never log secrets: players send us their log files.</summary>
public static class Log
{
    public const string ErrorPrefix = "Error: ", WarningPrefix = "Warning: ";

    private static readonly GameSlot<HashSet<string>> said = new(() => []);
    private static readonly GameSlot<Action<string>?> listener = new();
    private static readonly GameSlot<Action<string>?> errorListener = new();

    /// <summary>Also receives every error; used by the crash journal.</summary>
    public static Action<string>? ErrorListener { get => errorListener.Value; set => errorListener.Value = value; }

    /// <summary>Also receives every line; used by tests and tools.</summary>
    public static Action<string>? Listener { get => listener.Value; set => listener.Value = value; }

    public static void Info(string text) => Write(text);

    public static void Warning(string text) => Write(WarningPrefix + text);

    public static void Error(string text)
    {
        Write(ErrorPrefix + text);
        errorListener.Value?.Invoke(ErrorPrefix + text);
    }

    /// <summary>Logs a warning only once per text, for problems that would repeat every frame.</summary>
    public static void Once(string text)
    {
        if (said.Value.Add(text))
            Warning(text);
    }

    internal static void Exception(Exception exception, object where) => Error($"{where}: {exception}");

    private static void Write(string text)
    {
        Game.Current.Platform.WriteLog(text);
        listener.Value?.Invoke(text);
    }
}
