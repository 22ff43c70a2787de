namespace Sevens.Engine;

/// <summary>The moments of a frame at which routines go on.</summary>
internal enum Moment { PhysicsStep, Frame, EndOfFrame }

/// <summary>All waiting routines, in the order in which they were started.</summary>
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
        int count = routines.Count; // those started meanwhile have run already
        for (int i = 0; i < count; i++)
        {
            var routine = routines[i];
            if (!routine.IsDone && routine.IsDue(moment))
                routine.Continue();
        }

        routines.RemoveAll(static routine => routine.IsDone);
    }
}
