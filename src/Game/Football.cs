namespace Sevens;

/// <summary>Makes the game's scenes, templates and kinds of content known. Call it once after <see cref="Game.Reset"/>.</summary>
public static class Football
{
    public static void Register()
    {
        StateBehaviour.Register<SetAnimParametersBehaviour>();
        StateBehaviour.Register<iddleBehav>();
        StateBehaviour.Register<AllowSave>();
        Showcase.Showcase.Register();
    }
}
