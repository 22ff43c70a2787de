namespace Sevens.Engine;

/// <summary>Moves all animators on, each step for all of them before the next one: what a state behaviour sees is nowhere half done.</summary>
internal sealed class AnimatorRunner
{
    private readonly HashSet<(AnimatorController, string)> unknown = [];

    public Dictionary<string, Type> Behaviours { get; } = [];

    public void Run()
    {
        var animators = Game.Current.Objects.OfKind(typeof(Animator));
        for (int i = 0; i < animators.Count; i++)
        {
            if (animators[i].IsRunning)
                ((Animator)animators[i]).Advance();
        }

        for (int i = 0; i < animators.Count; i++)
        {
            if (animators[i].IsRunning)
                ((Animator)animators[i]).RunBehaviours();
        }

        for (int i = 0; i < animators.Count; i++)
        {
            if (animators[i].IsRunning)
                ((Animator)animators[i]).PoseBody();
        }
    }

    /// <summary>Says it once for each controller and name, and costs nothing when it is asked for again.</summary>
    public void ReportUnknown(Animator animator, string kind, string name)
    {
        if (unknown.Add((animator.Controller, name)))
            Log.Warning($"{animator.Object.Name}: the animator controller \"{animator.Controller.Name}\" has no {kind} \"{name}\".");
    }
}
