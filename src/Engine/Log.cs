namespace Sevens.Engine;

/// <summary>
/// Lines for developers. Secrets never go here: players send these lines to us.
/// </summary>
public static class Log
{
    public const string ErrorPrefix = "Error: ";

    private static readonly GameSlot<HashSet<string>> said = new(() => []);
    private static readonly GameSlot<Action<string>?> listener = new();
    private static readonly GameSlot<Action<string>?> errorListener = new();

    /// <summary>Gets every error too: the crash journal.</summary>
    public static Action<string>? ErrorListener { get => errorListener.Value; set => errorListener.Value = value; }

    /// <summary>Gets every line too: a test, a tool.</summary>
    public static Action<string>? Listener { get => listener.Value; set => listener.Value = value; }

    public static void Info(string text) => Write(text);

    public static void Warning(string text) => Write("Warning: " + text);

    public static void Error(string text)
    {
        Write(ErrorPrefix + text);
        errorListener.Value?.Invoke(ErrorPrefix + text);
    }

    /// <summary>For faults that would come back every frame.</summary>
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
