namespace Sevens.Economy;

/// <summary>
/// A grid of buttons that is built at run time inside a scroll view; it sits on the view's content. The base class copies the templates in
/// <see cref="buttons"/>, subclasses replace the count and the factory. A build adds to what is there: call <see cref="ClearAll"/> first.
/// </summary>
public partial class ToolHandler : Component
{
    private const float FarAway = 1e8f; // the scroll view clamps it to its start
    private const float Breadth = 100;

    /// <summary>Units that every row is moved along the scrolling axis. A grid in a <see cref="window"/> starts at its template instead.</summary>
    public float offset = 100;

    /// <summary>Position of the first column across the scrolling axis.</summary>
    public float offsetOpossite;

    public bool horizontal;

    /// <summary>Length of the content beyond its rows.</summary>
    public float extraSpace = 10;

    /// <summary>Each column lies this much further along the scrolling axis than the one before.</summary>
    public float stairEffect = 5;

    public int columns = 1;
    public float itemScale = 1;

    /// <summary>Distance between rows.</summary>
    public float elementDistance = 100;

    /// <summary>Distance between columns.</summary>
    public float elementDistanceX = 200;

    public int currentPosition;

    /// <summary>The running row step of <see cref="OnPressUp"/> or <see cref="OnPressDown"/>.</summary>
    [NotCopied]
    public Action? onUpdate;

    /// <summary>Templates of the base grid. They must not be children of the grid, which destroys all its children.</summary>
    public List<RectTransform> buttons = [];

    public List<RectTransform> availableButtons = [];

    /// <summary>The copies that the base factory made in this build.</summary>
    public List<RectTransform> instantiateButtons = [];

    public RectTransform? localRec;

    /// <summary>The axis across the scrolling direction, and the one along it.</summary>
    public Vector2 vectorX, vectorY;

    /// <summary>Half the length of the rows.</summary>
    public float offsetFix;

    /// <summary>Scroll back to the start after a build.</summary>
    public bool goInitialPosition = true;

    /// <summary>The screen file's list that holds the grid; null for a grid laid out by hand.</summary>
    public ScrollList? window;

    /// <summary>Keeps the focused card in view and pages; null without a <see cref="window"/>.</summary>
    public GridScroller? scroller;

    /// <summary>Puts a grid into a list of a screen file, with the list's columns and distances. A "thumb" beside the list is its scroll bar.</summary>
    public static T AddTo<T>(SceneObject screen, string listName, Action<T>? setUp = null) where T : ToolHandler, new()
    {
        var list = ScreenLayout.Find<ScrollList>(screen, listName);
        return list.Content.Object.Add<T>(grid =>
        {
            grid.FitInto(list);
            grid.scroller!.TakeScrollBar(StoreCard.Part(list.Object.Parent!, "thumb")?.Transform as RectTransform);
            setUp?.Invoke(grid);
        });
    }

    private void FitInto(ScrollList list)
    {
        window = list;
        horizontal = list.View.Horizontal;
        columns = list.Columns;
        stairEffect = 0;
        elementDistance = Along(list.Step);
        elementDistanceX = Across(list.Step);
        offsetOpossite = Across(list.Margin + list.CardSize / 2);
        extraSpace = Along(2 * list.Margin + list.CardSize - list.Step);
        list.Content.Pivot = StartCorner;
        scroller = list.Object.Add<GridScroller>(made => made.grid = this);
    }

    /// <summary>The part of a size that lies along the scrolling axis.</summary>
    public float Along(Vector2 size) => horizontal ? size.X : size.Y;

    private float Across(Vector2 size) => horizontal ? size.Y : size.X;

    // The content's upper left corner. A horizontal grid has a negative size, which swaps its corners.
    private Vector2 StartCorner => horizontal ? new Vector2(1, 0) : new Vector2(0, 1);

    protected override void OnFirstFrame() => Start();

    protected override void OnFrame() => onUpdate?.Invoke();

    // ---- building

    /// <summary>Builds the grid.</summary>
    public virtual void Start()
    {
        vectorX = horizontal ? new Vector2(0, -1) : Vector2.UnitX;
        vectorY = horizontal ? new Vector2(-1, 0) : Vector2.UnitY;
        if (horizontal && Object.GetAbove<ScrollView>() is { } view)
        {
            view.Horizontal = true;
            view.Vertical = false;
        }

        columns = Math.Max(1, columns);
        offsetFix = elementDistance * (GetButtonsLength() / columns) * 0.5f;
        CheckAvailableItems();
        window?.Object.Get<Strip>()?.MakeRoom(GetButtonsLength());
        Init();
    }

    public virtual int GetButtonsLength() => availableButtons.Count;

    /// <summary>Makes the button of an index. The build gives it its parent and place.</summary>
    public virtual RectTransform HandleInstantiate(int i)
    {
        var copy = Copy(availableButtons[i]);
        instantiateButtons.Add(copy);
        return copy;
    }

    public virtual void SetScale(RectTransform rec, int i) => rec.LocalScale = new Vector3(itemScale);

    public void Init()
    {
        if (localRec == null || !localRec.Object.Exists())
            localRec = (RectTransform)Transform;
        currentPosition = 0;
        instantiateButtons.Clear();
        localRec.AnchoredPosition = vectorY * -offset;
        float firstRow = window != null ? -Along(window.Margin + window.CardSize / 2) : offsetFix - offset;
        int rows = 0;
        for (int i = 0; i < GetButtonsLength(); i++)
        {
            var rect = HandleInstantiate(i);
            if (rect.Parent != Transform)
                rect.SetParent(Transform);
            if (window != null)
                rect.AnchorMin = rect.AnchorMax = StartCorner;
            var (row, column) = Math.DivRem(i, columns);
            rect.AnchoredPosition = vectorY * (firstRow - elementDistance * row - stairEffect * column) + vectorX * (offsetOpossite + elementDistanceX * column);
            SetScale(rect, i);
            rect.LocalPosition = rect.LocalPosition with { Z = 0 };
            rows = row + 1;
        }

        if (rows > 0)
            localRec.SizeDelta = vectorY * (extraSpace + elementDistance * rows) + vectorX * Breadth;
        GoToPosition();
        scroller?.TakeCards();
    }

    /// <summary>Scrolls back to the first row.</summary>
    public virtual void GoToPosition()
    {
        if (goInitialPosition)
            Transform.LocalPosition += horizontal ? new Vector3(FarAway, 0, 0) : new Vector3(0, -FarAway, 0);
    }

    public void ClearAll()
    {
        while (Transform.ChildCount > 0)
            Transform.ChildAt(Transform.ChildCount - 1).Object.Destroy();
        availableButtons.Clear();
        instantiateButtons.Clear();
    }

    public void CheckAvailableItems()
    {
        availableButtons.Clear();
        availableButtons.AddRange(buttons);
    }

    /// <summary>A shown copy of a template, as a child of the grid.</summary>
    protected RectTransform Copy(RectTransform template)
    {
        var copy = template.Object.Clone(Object);
        copy.Active = true;
        return (RectTransform)copy.Transform;
    }
}
