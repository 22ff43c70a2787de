namespace Sevens.DevTools;

/// <summary>The button that opens one tab of the test console.</summary>
public sealed class TabButton : Component
{
    public UIMenu.MenuID menuId;
    public BackendTester mainTester = null!;

    public void ChangeTab() => mainTester.ShowMenu(menuId);

    /// <summary>The open tab's button cannot be pressed.</summary>
    internal void Allow(bool allowed)
    {
        Object.Get<Button>()!.Interactable = allowed;
        Object.GetBelow<Label>(hidden: true)!.Color = Style.Color(allowed ? "ink" : "sun");
    }
}
