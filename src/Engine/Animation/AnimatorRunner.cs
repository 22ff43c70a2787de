namespace Sevens.Engine;

/// <summary>Moves all animators on, each step for all of them before the next one: what a state behaviour sees is nowhere half done.</summary>
internal sealed class AnimatorRunner
{
    private readonly HashSet<(AnimatorController, string)> unknown = [];

    public Dictionary<string, Type> Behaviours { get; } = [];

    /// <summary>What the game will ask of controllers that are loaded later.</summary>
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

    /// <summary>Says it once for each controller and name, and costs nothing when it is asked for again.</summary>
    public void ReportUnknown(Animator animator, string kind, string name)
    {
        if (unknown.Add((animator.Controller, name)))
            Log.Warning($"{animator.Object.Name}: the animator controller \"{animator.Controller.Name}\" has no {kind} \"{name}\".");
    }
}
