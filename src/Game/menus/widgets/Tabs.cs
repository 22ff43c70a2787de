namespace Sevens.Menus;

/// <summary>A row of tabs that shows one page at a time. The shoulders and the mouse turn it; the focus stays on the pages.</summary>
public sealed class Tabs : Component
{
    public Button[] buttons = [];

    /// <summary>One for each tab; null for a tab that <see cref="elsewhere"/> shows.</summary>
    public SceneObject?[] pages = [];

    /// <summary>The tab that each showing begins with.</summary>
    public int first;

    /// <summary>Called with the number of a chosen tab that has no page here.</summary>
    public Action<int>? elsewhere;

    public int Current { get; private set; }

    /// <param name="names">The tabs' buttons in the piece's screen file.</param>
    public static Tabs AddTo(MenuPiece piece, string[] names, Action<Tabs> setUp)
    {
        var tabs = piece.Root.Add(setUp);
        tabs.buttons = Array.ConvertAll(names, piece.Find<Button>);
        foreach (var (number, button) in tabs.buttons.Index())
        {
            button.Object.Add<NoNavigableButton>();
            button.Clicked.Add(() => tabs.Choose(number));
        }

        piece.On("Previous", () => tabs.Choose((tabs.Current + names.Length - 1) % names.Length));
        piece.On("Next", () => tabs.Choose((tabs.Current + 1) % names.Length));
        return tabs;
    }

    protected override void OnEnabled() => Show(first);

    // Reset now, or the next showing would enable the last page for a moment.
    protected override void OnDisabled() => Show(first);

    private void Choose(int tab)
    {
        if (tab == Current)
            return;
        EventManager.TriggerEvent(tab > Current ? GameEvents.UINextTab : GameEvents.UIPrevTab);
        if (pages[tab] == null)
            elsewhere?.Invoke(tab);
        else
            Show(tab);
    }

    public void Show(int tab)
    {
        Current = tab;
        for (int i = 0; i < buttons.Length; i++)
        {
            buttons[i].Look = new ControlLook(Resources.Need<Sprite>(i == tab ? "UI/tab_on" : "UI/tab"));
            buttons[i].Object.GetBelow<Label>(hidden: true)!.Color = Style.Color(i == tab ? "ink" : "cream");
            if (i != tab)
                pages[i]?.Active = false;
        }

        pages[tab]?.Active = true;
    }
}
