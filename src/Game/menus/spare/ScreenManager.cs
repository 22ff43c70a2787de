namespace Sevens.Menus;

/// <summary>The base of screens that change the scene behind the black fade.</summary>
public class ScreenManager : Component
{
    public void CreateTransition(string targetScene) => Resources.Need<Template>(TransitionManager.Path).Clone().GetBelow<TransitionManager>()!.StartTransition(targetScene);
}
