namespace Sevens.Engine;

/// <summary>Work for another thread whose answer comes at the start of a later frame.</summary>
public static class Background
{
    /// <param name="work">Touches no scene object.</param>
    /// <param name="done">Gets the answer on the main thread, never inside this call.</param>
    public static void Run<T>(Func<T> work, Action<T> done, Action<Exception>? failed = null) => Game.Current.Arrivals.Run(work, done, failed);
}
