namespace Sevens.DevTools;

/// <summary>One page of a <see cref="Menu"/>. No class is one.</summary>
public interface IMenu
{
    /// <summary>Draws the page and handles its input.</summary>
    void HandleMenu(MenuLayout layout, Menu menu);
}

/// <summary>Where the current page of a <see cref="Menu"/> is drawn, and which of its items is selected.</summary>
public sealed class MenuLayout(Rect area, Menu owner, int letters = Menu.DefaultFontSize)
{
    public Rect bounds = area;
    public int fontSize = letters;
    public Menu mSelf = owner;
    public int selectedItemIndex, numItems;
}

/// <summary>A stack of immediate-mode menu pages. Since no class is an <see cref="IMenu"/>, it always ends in its error.</summary>
public sealed class Menu : Component
{
    public const int DefaultFontSize = 16;

    public int fontSize = DefaultFontSize;

    /// <summary>In pixels; worked out at the start.</summary>
    public Rect menuRect;

    // In percent of the screen; 0 is not set.
    public float safeZonePercent;
    public int startAtPercentOfScreenHeight, startAtPercentOfScreenWidth, percentOfScreenWidth;

    /// <summary>The first page.</summary>
    public Component? menuScript;

    private readonly List<IMenu> menuStack = [];
    private MenuLayout layout = null!;

    public void ClearMenu() => menuStack.Clear();

    public void PushMenu(IMenu menu)
    {
        menuStack.Add(menu);
        ResetSelection();
    }

    /// <summary>The last page stays.</summary>
    public void PopMenu()
    {
        if (menuStack.Count < 2)
            return;
        menuStack.RemoveAt(menuStack.Count - 1);
        ResetSelection();
    }

    protected override void OnFirstFrame()
    {
        fontSize = fontSize < 1 ? DefaultFontSize : fontSize;
        menuRect = PlaceOn(Game.Current.Platform.ScreenSize);
        layout = new MenuLayout(menuRect, this, fontSize);
        ClearMenu();
        PushMenu(menuScript as IMenu ?? throw new InvalidOperationException("Menu needs a start menu: set its menu script."));
    }

    protected override void OnDebugGui() => menuStack.LastOrDefault()?.HandleMenu(layout, this);

    private Rect PlaceOn(Vector2 screen)
    {
        var area = menuRect;
        if (safeZonePercent != 0)
            area = area with { X = (int)(safeZonePercent / 100 * screen.X), Y = (int)(safeZonePercent / 100 * screen.Y) };
        if (startAtPercentOfScreenHeight != 0)
            area = area with { Y = (int)(screen.Y * startAtPercentOfScreenHeight / 100) };
        if (startAtPercentOfScreenWidth != 0)
            area = area with { X = (int)(screen.X * startAtPercentOfScreenWidth / 100) };
        if (percentOfScreenWidth != 0)
            return area with { Width = (int)(screen.X * percentOfScreenWidth / 100) - 2 * area.X };
        return area.Width == 0 ? area with { Width = screen.X - 2 * area.X } : area;
    }

    private void ResetSelection()
    {
        if (layout.numItems <= 0)
            layout.selectedItemIndex = 0;
    }
}
