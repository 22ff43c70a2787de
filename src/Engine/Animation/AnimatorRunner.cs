namespace Sevens.Engine;

/// <summary>Updates all animators, one phase at a time for all of them, so that a state behaviour never sees a half-updated frame.</summary>
internal sealed class AnimatorRunner
{
    private readonly HashSet<(AnimatorController, string)> unknown = [];

    public Dictionary<string, Type> Behaviours { get; } = [];

    /// <summary>States declared by <see cref="AnimatorController.Expect"/>, checked when their controller loads.</summary>
    public List<(string Path, string Tag, string[] States)> Expected { get; } = [];

    public void Run()
    {
        ForAll(static animator => animator.Advance());
        ForAll(static animator => animator.RunBehaviours());
        ForAll(static animator => animator.PlayProperties());
        ForAll(static animator => animator.PoseBody());
    }

    private static void ForAll(Action<Animator> act)
    {
        var animators = Game.Current.Objects.OfKind(typeof(Animator));
        for (int i = 0; i < animators.Count; i++)
        {
            if (animators[i].IsRunning)
                act((Animator)animators[i]);
        }
    }

    /// <summary>Logs a warning once per controller and name; repeats do not allocate.</summary>
    public void ReportUnknown(Animator animator, string kind, string name)
    {
        if (unknown.Add((animator.Controller, name)))
            Log.Warning($"{animator.Object.Name}: the animator controller \"{animator.Controller.Name}\" has no {kind} \"{name}\".");
    }
}
