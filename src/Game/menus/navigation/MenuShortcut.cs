namespace Sevens.Menus;

/// <summary>Runs an action when somebody presses a menu input, wherever the focus is.</summary>
public sealed class MenuShortcut : Component
{
    public string inputAction = "";
    public Action action = null!;

    protected override void OnFrame()
    {
        if (MenuInput.Take(inputAction, Object))
            action();
    }
}
