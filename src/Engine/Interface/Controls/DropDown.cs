/*
 * Shows one chosen option and, while open, a scrolling list built as a child object with its own
 * canvas. Click switches between Open, which builds a row for each option, and Close, which
 * destroys the list and hands the focus back. Picking a row sets Index, which updates the label
 * and raises Changed. While the list is open, OnLateFrame scrolls it to follow the focus.
 */
namespace Sevens.Engine;

/// <summary>A drop-down list: a click opens its options below it. It may have no options.</summary>
public sealed class DropDown : Selectable
{
    private const int MostRows = 7;
    private const int OrderOfList = 1000; // canvas order: above everything, including pop-ups

    private string[] options = [];
    private int index;
    private SceneObject? list;
    private Button[] buttons = [];
    private Selectable? inView;

    public IReadOnlyList<string> Options
    {
        get => options;
        set
        {
            options = [.. value];
            // Clamps the old index to the new list: index 4 with three new options becomes 2 and
            // raises Changed. If the index still fits, its setter returns early, so the new text
            // needs the ShowChoice call below.
            Index = index;
            ShowChoice();
        }
    }

    /// <summary>Index of the selected option, clamped to the list; 0 if the list is empty.</summary>
    public int Index
    {
        get => index;
        set
        {
            // The inner Max keeps the upper bound at 0 for an empty list, because Clamp throws if
            // the maximum is below the minimum.
            int wanted = Math.Clamp(value, 0, Math.Max(0, options.Length - 1));
            if (wanted == index)
                return;
            index = wanted;
            ShowChoice();
            Changed?.Invoke(index);
        }
    }

    public event Action<int>? Changed;

    /// <summary>Shows the selected option. The rows of the list copy its style.</summary>
    public Label? Label
    {
        get;
        set
        {
            field = value;
            ShowChoice();
        }
    }

    public bool IsOpen => list.Exists();

    public void Close()
    {
        list?.Destroy();
        list = null;
        if (IsUsable)
            Focus.Current = this;
    }

    public override void Click()
    {
        if (IsOpen)
            Close();
        else if (options.Length > 0)
            Open();
    }

    protected override void OnDisabled() => list?.Destroy();

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (!IsOpen || Focus.Current == inView)
            return;
        inView = Focus.Current;
        // A hovered row does not scroll the list, or the rows would slide away under the mouse.
        // Position 1 is the top: with 11 options, row 5 gives 1 - 5/10 = 0.5.
        if (inView != Focus.Hovered && inView is Button row && Array.IndexOf(buttons, row) is >= 0 and var number)
            list!.GetBelow<ScrollView>()!.VerticalPosition = 1 - (float)number / Math.Max(1, options.Length - 1);
    }

    private void ShowChoice()
    {
        if (Label != null)
            Label.Text = options.Length > 0 ? options[index] : "";
    }

    private void Open()
    {
        list = new SceneObject("Options", Object);
        list.Add<Canvas>(canvas =>
        {
            canvas.Order = OrderOfList;
            canvas.IgnoresMasks = true;
        });
        // A transparent button larger than the canvas, so that a click outside the rows closes the
        // list.
        var everywhere = new SceneObject("Elsewhere", list);
        ((RectTransform)everywhere.Transform).Size = Canvas.Units * 4;
        everywhere.Add<Image>(image => image.Color = Color.Clear);
        everywhere.Add<Button>().Clicked.Add(Close);

        var place = (RectTransform)Transform;
        float height = place.Size.Y;
        float length = height * Math.Min(MostRows, options.Length);
        // The screen area is in pixels, so the length is scaled before the comparison. A control
        // 40 units high with ten options needs 7 * 40 = 280 units; at scale 2, the list opens
        // above if fewer than 560 pixels lie below. The pivot is the opposite edge, so the list
        // grows away from the control.
        int side = CanvasPainter.ScreenArea(place).Y < length * place.Scale.Y ? 1 : 0; // above it if there is no room below
        ((RectTransform)list.Transform).Pin(0.5f, side, 0, 0, place.Size.X, length).Pivot = new Vector2(0.5f, 1 - side);
        var window = RectTransform.Make("Window", list).Fill().Object;
        window.Add<Mask>();
        var rows = RectTransform.Make("Rows", window).Fill().Object;
        rows.Add<VerticalGroup>(group =>
        {
            group.FitsContent = true;
            group.StretchesChildren = true;
        });
        buttons = [.. Enumerable.Range(0, options.Length).Select(number => AddRow(rows, number, height))];

        // The focus stays in the list.
        foreach (var (i, row) in buttons.Index())
        {
            row.Up = buttons[Math.Max(0, i - 1)];
            row.Down = buttons[Math.Min(buttons.Length - 1, i + 1)];
            row.Left = row;
            row.Right = row;
        }

        var scroll = window.Add<ScrollView>(view => view.Content = (RectTransform)rows.Transform);
        // Starts at the selected option. With a single option, Max turns 0/0 into 0/1, which gives
        // 1.
        scroll.VerticalPosition = 1 - (float)index / Math.Max(1, options.Length - 1);
    }

    private Button AddRow(SceneObject rows, int number, float height)
    {
        var row = new SceneObject(options[number], rows);
        ((RectTransform)row.Transform).Size = new Vector2(100, height);
        var face = row.Add<Image>(image => image.Color = Style.Color(number == index ? "sun" : "cream"));
        var text = RectTransform.Make("Text", row).Fill(height / 4, 0, height / 4).Object;
        text.Add<Label>(label =>
        {
            label.Text = options[number];
            label.IsPlain = true;
            label.Shrinks = true;
            if (Label != null)
            {
                label.Font = Label.Font;
                label.Size = Label.Size;
                label.Color = Label.Color;
                label.Align = Label.Align;
            }
        });
        var button = row.Add<Button>(button => button.Face = face);
        button.Clicked.Add(() =>
        {
            // Changed handlers run here, while the list still exists. Picking the current option
            // raises nothing and only closes the list.
            Index = number;
            Close();
        });
        if (number == index)
            Focus.Current = button;
        return button;
    }
}
