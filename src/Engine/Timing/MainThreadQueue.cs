/*
 * Collects actions in three queues and runs them when Deliver is called: first those that arrived
 * from any thread, then those planned by frame number, then those due by real time. Background
 * work is turned into one action that carries its result or exception, so its callback runs only
 * on delivery. The planned and timed queues are plain collections, for the main thread only.
 */
using System.Collections.Concurrent;

namespace Sevens.Engine;

/// <summary>
/// Queue of callbacks for the main thread, delivered at the start of a frame. Headless, background work completes after exactly
/// two frames, so that runs are deterministic.
/// </summary>
internal sealed class MainThreadQueue
{
    private const int FramesWhenHeadless = 2;

    private readonly ConcurrentQueue<Action> arrived = new();
    private readonly List<(long Frame, Action Action)> planned = [];
    /// <summary>
    /// The number breaks ties, so that actions due at the same time run in the order of posting.
    /// </summary>
    private readonly PriorityQueue<Action, (double RealTime, long Number)> timed = new();
    private long timedCount;

    /// <summary>Background work has answered since the start of this frame.</summary>
    public bool HasAnswer => !arrived.IsEmpty;

    public void Run<T>(Func<T> work, Action<T> done, Action<Exception>? failed)
    {
        // Headless, the work itself runs here, on the caller's thread, and only the answer waits:
        // work started in frame 10 is answered in frame 12.
        if (Game.Current.Platform.IsHeadless)
            PostAfter(FramesWhenHeadless, Answer(work, done, failed));
        else
            Task.Run(() => arrived.Enqueue(Answer(work, done, failed)));
    }

    /// <summary>May be called from any thread.</summary>
    public void Post(Action action) => arrived.Enqueue(action);

    public void PostAfter(int frames, Action action) => planned.Add((Game.Current.Clock.Frame + frames, action));

    public void PostAt(double realTime, Action action) => timed.Enqueue(action, (realTime, timedCount++));

    public void Deliver()
    {
        // Actions that callbacks post during this call get this number or a higher one and wait,
        // so one that posts itself again without delay cannot loop forever.
        long firstOfThisFrame = timedCount;
        for (int i = arrived.Count; i > 0 && arrived.TryDequeue(out var action); i--)
            Run(action);
        if (planned.Count > 0)
            DeliverPlanned();
        while (timed.TryPeek(out _, out var due) && due.RealTime <= Game.Current.Clock.RealNow + Clock.Tolerance && due.Number < firstOfThisFrame)
            Run(timed.Dequeue());
    }

    private void DeliverPlanned()
    {
        long frame = Game.Current.Clock.Frame;
        // Taken out before running, because an action may plan another and so change the list.
        var due = planned.FindAll(plan => plan.Frame <= frame);
        planned.RemoveAll(plan => plan.Frame <= frame);
        foreach (var (_, action) in due)
            Run(action);
    }

    private static Action Answer<T>(Func<T> work, Action<T> done, Action<Exception>? failed)
    {
        try
        {
            var result = work();
            // The callback runs outside this try, so an exception in it is logged on delivery and
            // does not reach the failure callback.
            return () => done(result);
        }
        catch (Exception exception)
        {
            return () =>
            {
                if (failed == null)
                    Log.Exception(exception, "Background work");
                else
                    failed(exception);
            };
        }
    }

    private static void Run(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, "Answer of background work");
        }
    }
}
