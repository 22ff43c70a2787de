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
}
