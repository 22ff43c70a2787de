namespace Sevens.Appearance;

/// <summary>The captain editor's question before a purchase. While it is shown, the open tab and the editor's buttons are hidden.</summary>
public sealed class CaptainConfirmBuy : Component
{
    /// <summary>The tab bar.</summary>
    public SceneObject TabSelect = null!;

    // In the order of the tabs.
    public List<SceneObject> tabs = [], sections = [], managers = [];

    // Further things to hide; each may be absent.
    public SceneObject? back, next, options;

    public ActionList onAccept = new();

    private int selectedMenu;

    protected override void OnEnabled()
    {
        selectedMenu = Math.Max(0, sections.FindLastIndex(static section => section.Shown));
        ShowEditor(false);
        EventManager.TriggerEvent(GameEvents.ConfirmPopupAppear);
    }

    /// <param name="answer">1 accepts, anything else cancels.</param>
    public void Answer(int answer)
    {
        ShowEditor(true);
        OnRewind();
        if (answer == 1)
            onAccept.Run();
    }

    public void OnRewind() => Object.Active = false;

    private void ShowEditor(bool shown)
    {
        SceneObject?[] things = [managers[selectedMenu], sections[selectedMenu], TabSelect, back, next, options, .. tabs];
        foreach (var thing in things)
            thing?.Active = shown;
    }
}
