namespace Sevens.Engine;

/// <summary>The points in a frame at which coroutines resume.</summary>
internal enum Moment { PhysicsStep, Frame, EndOfFrame }

/// <summary>Resumes waiting coroutines, in the order they were started.</summary>
internal sealed class RoutineRunner
{
    private readonly List<Routine> routines = [];

    public Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.IsAlive || !owner.Object.Shown)
        {
            Log.Once($"{owner} is hidden: its routine does not start.");
            routine.Stop();
            return routine;
        }

        routine.Continue();
        if (!routine.IsDone)
            routines.Add(routine);
        return routine;
    }

    public void StopAll(Component owner)
    {
        foreach (var routine in routines)
        {
            if (routine.Owner == owner)
                routine.Stop();
        }
    }

    public void Run(Moment moment)
    {
        int count = routines.Count; // coroutines started during this loop have already run their first step
        for (int i = 0; i < count; i++)
        {
            var routine = routines[i];
            if (!routine.IsDone && routine.IsDue(moment))
                routine.Continue();
        }

        routines.RemoveAll(static routine => routine.IsDone);
    }
}
