/*
 * Steps an iterator from one wait to the next and decides when the current wait is over.
 * RoutineRunner calls Continue once at the start, then asks IsDue at each moment of a frame and
 * continues the routine if so. The frame, step and time at which a wait began are recorded for
 * IsDue to compare with the clock.
 */
namespace Sevens.Engine;

/// <summary>A coroutine, started by <see cref="Component.StartRoutine"/>.</summary>
public sealed class Routine
{
    private readonly IEnumerator<Wait> steps;
    private Wait wait;
    private double dueAt;
    private long waitsSinceFrame;
    private long waitsSinceStep;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        this.steps = steps;
    }

    /// <summary>
    /// Set by the last step, by Stop and by an exception, so a routine that waits for this one
    /// resumes in each case.
    /// </summary>
    public bool IsDone { get; private set; }
    internal Component Owner { get; }

    /// <summary>Stops the coroutine at its current wait.</summary>
    public void Stop() => IsDone = true;

    /// <summary>Resumes the coroutine up to its next wait.</summary>
    internal void Continue()
    {
        try
        {
            if (!steps.MoveNext())
                IsDone = true;
            else
                Begin(steps.Current);
        }
        catch (Exception exception)
        {
            IsDone = true;
            Log.Exception(exception, Owner);
        }
    }

    private void Begin(Wait next)
    {
        var clock = Game.Current.Clock;
        wait = next;
        waitsSinceFrame = clock.Frame;
        waitsSinceStep = clock.StepNumber;
        // The tolerance absorbs rounding: a wait of 1 second begun at 5 is due from 5.9999.
        dueAt = (next.Kind == WaitKind.RealSeconds ? clock.RealNow : clock.Now) + next.Length - Clock.Tolerance;
    }

    internal bool IsDue(Moment moment)
    {
        var clock = Game.Current.Clock;
        // A wait begun in step 7 ends in step 8 at the earliest.
        if (wait.Kind == WaitKind.PhysicsStep)
            return moment == Moment.PhysicsStep && clock.StepNumber > waitsSinceStep;
        if (wait.Kind == WaitKind.EndOfFrame)
            return moment == Moment.EndOfFrame;
        // Even a wait of zero seconds lasts until a later frame, and a condition is not tested
        // before then.
        return moment == Moment.Frame && clock.Frame > waitsSinceFrame && wait.Kind switch
        {
            WaitKind.Seconds => clock.GameNow >= dueAt,
            WaitKind.RealSeconds => clock.RealNow >= dueAt,
            WaitKind.Until => Test((Func<bool>)wait.Target!),
            WaitKind.Routine => ((Routine)wait.Target!).IsDone,
            WaitKind.Request => ((Request)wait.Target!).IsDone,
            WaitKind.SceneLoad => ((SceneLoad)wait.Target!).Done,
            _ => true,
        };
    }

    private bool Test(Func<bool> test)
    {
        try
        {
            return test();
        }
        catch (Exception exception)
        {
            // The routine ends here, and the false result keeps the runner from continuing it.
            IsDone = true;
            Log.Exception(exception, Owner);
            return false;
        }
    }
}
