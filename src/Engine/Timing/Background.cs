namespace Sevens.Engine;

/// <summary>Work for another thread whose answer comes at the start of a later frame.</summary>
public static class Background
{
    /// <param name="work">Touches no scene object.</param>
    /// <param name="done">Gets the answer on the main thread, never inside this call.</param>
    public static void Run<T>(Func<T> work, Action<T> done, Action<Exception>? failed = null) => Game.Current.Arrivals.Run(work, done, failed);

    /// <summary>Runs the action at the start of a later frame, once so much real time has passed. It needs no scene object and outlives scenes.</summary>
    public static void After(float realSeconds, Action action) => Game.Current.Arrivals.PostAt(Game.Current.Clock.RealNow + realSeconds, action);
}
