namespace Sevens.EngineTests.Animation;

/// <summary>An animator on an object of a new game, whose steps take 0.1 s.</summary>
internal static class Clockwork
{
    public static Animator Start(AnimatorController controller)
    {
        Game.Reset();
        Time.Step = 0.1f;
        return new SceneObject("dancer").Add<Animator>(it => it.Controller = controller);
    }

    public static void Steps(int count)
    {
        for (int i = 0; i < count; i++)
            Game.AdvanceStep();
    }

    /// <param name="what">A number of steps to run, or a state with its fade and start time: "walk 0.1 0.5".</param>
    public static void Do(Animator animator, string what)
    {
        if (int.TryParse(what, out int steps))
        {
            Steps(steps);
            return;
        }

        string[] words = what.Split(' ');
        animator.FadeTo(words[0], words.Length > 1 ? float.Parse(words[1]) : 0, words.Length > 2 ? float.Parse(words[2]) : null);
    }
}
