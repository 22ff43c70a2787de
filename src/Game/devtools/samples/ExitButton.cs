namespace Sevens.DevTools;

/// <summary>An exit button that asks first.</summary>
public sealed class ExitButton : Component
{
    public SceneObject AskGUI = null!;

    public void ShowGUI() => AskGUI.Active = true;

    public void quit() => Game.Quit();
}
