/*
 * Builds the screens of the developer tools from code. The static methods make the canvas, the
 * panels and the log; a Form then keeps a cursor in its area, which Next moves on for each control
 * and NewLine drops below the tallest item of the line. Texts, buttons, fields and lists all get
 * their rectangle from Next, so the order of calls is the order on the screen. Group changes the
 * parent for a while but lets the cursor run on, and Alternatives rewinds it to lay groups over
 * each other.
 */
using System.Runtime.CompilerServices;

namespace Sevens.DevTools;

/// <summary>Flow layout for the controls of a developer screen: from left to right, then on the next line. Its texts are not translated.</summary>
internal sealed class Form(SceneObject area)
{
    public const float LineHeight = 56, Gap = 12;
    private const float TextSize = 28, ButtonWidth = 372;

    /// <summary>
    /// Read once, when the form is made, so the area must have its final size by then.
    /// </summary>
    private readonly Vector2 room = ((RectTransform)area.Transform).Size;
    private SceneObject parent = area;
    /// <summary>
    /// The cursor: the left edge and the top of the next item, counted from the area's upper left
    /// corner with y growing downwards, and the height of the tallest item in the line so far.
    /// </summary>
    private float x, y, tallest;

    /// <summary>A canvas with the ground of the developer screens.</summary>
    public static SceneObject Screen(string name)
    {
        var canvas = Canvas.Make(name, order: 1).Object;
        RectTransform.Make("ground", canvas).Fill().Object.Add<Image>(static ground => ground.Color = Style.Color("plum"));
        new SceneObject("Controllers").Add<controllersManager>();
        new SceneObject("Listener").Add<SoundListener>();
        return canvas;
    }

    /// <summary>A rectangle, placed from the upper left corner of a 16:9 canvas.</summary>
    public static SceneObject Area(string name, SceneObject canvas, float left, float top, float width, float height, string? piece = null)
    {
        // Pin takes the offset between the middles, with y upwards. On a canvas of 1920 by 1080,
        // left 100 and width 400 give 100 + (400 - 1920) / 2 = -660; top 50 and height 200 give
        // (1080 - 200) / 2 - 50 = 390.
        var place = RectTransform.Make(name, canvas).Pin(0.5f, 0.5f, left + (width - Canvas.Units.X) / 2, (Canvas.Units.Y - height) / 2 - top, width, height);
        if (piece != null)
            place.Object.Add<Image>(image => image.Sprite = Resources.Need<Sprite>("UI/" + piece));
        return place.Object;
    }

    /// <summary>A form inside a panel's margin.</summary>
    public static Form Inside(SceneObject panel, float margin = 24) => new(RectTransform.Make("form", panel).Fill(margin, margin, margin, margin).Object);

    /// <summary>A dark panel with the newest lines of <see cref="BackLogger"/>.</summary>
    public static SceneObject LogPanel(SceneObject canvas, float left, float top, float width, float height)
    {
        var panel = Area("log", canvas, left, top, width, height, "panel_dark");
        var window = RectTransform.Make("window", panel).Fill(24, 20, 24, 20).Object;
        window.Add<Mask>();
        var lines = RectTransform.Make("lines", window).Fill().Object;
        var label = lines.Add<Label>(static label =>
        {
            label.Size = 22;
            label.Color = Style.Color("cream");
            label.Align = Vector2.Zero;
            label.Wraps = true;
            label.IsPlain = true;
        });
        // Both components work on the same label: BackLogger gets it as its output, and LogTail
        // shortens its text.
        lines.Add<BackLogger>(logger => logger.textFieldProToUse = label);
        lines.Add<LogTail>();
        return panel;
    }

    // ---- layout

    public Form NewLine()
    {
        // Does nothing on an empty line, so repeated calls leave no extra space. After items 56
        // and 80 high, y grows by 80 + 12 = 92.
        if (x > 0)
        {
            x = 0;
            y += tallest + Gap;
            tallest = 0;
        }

        return this;
    }

    public RectTransform Next(string name, float itemWidth, float height = LineHeight)
    {
        // The 1 allows for rounding. In a room of 800, two buttons of 372 end at 756 and fit; a
        // third would start at 768 and end at 1140, so it wraps. An item wider than the room is
        // not narrowed.
        if (x + itemWidth > room.X + 1)
            NewLine();
        // Pinned to the middle of the top edge, so x is turned into a distance between middles: in
        // a room of 800, an item of 372 at x 0 gets (372 - 800) / 2 = -214.
        var place = RectTransform.Make(name, parent).Pin(0.5f, 1, x + (itemWidth - room.X) / 2, -y - height / 2, itemWidth, height);
        place.Pivot = new Vector2(0.5f); // a control with the focus grows from its middle
        x += itemWidth + Gap;
        tallest = MathF.Max(tallest, height);
        return place;
    }

    /// <summary>Puts what is built meanwhile under one object, to be shown and hidden together.</summary>
    public SceneObject Group(string name, Action build)
    {
        var outer = parent;
        // The group fills its parent, so the cursor's coordinates hold inside it and the layout
        // simply goes on after it.
        var group = parent = RectTransform.Make(name, outer).Fill().Object;
        build();
        // Giving back the outer parent, not the area, lets groups be nested.
        parent = outer;
        return group;
    }

    /// <summary>Groups that lie on the same place, of which one is shown at a time.</summary>
    public SceneObject[] Alternatives(params (string Name, Action Build)[] groups)
    {
        // Each group is built from this same cursor, and the form goes on after the one that
        // reaches furthest: the lowest, or the one further right at equal height. Ends at x 384, y
        // 68 and x 200, y 136 leave the second. Nothing is hidden here; the groups are returned in
        // the order given.
        var start = (x, y, tallest);
        var end = start;
        var made = Array.ConvertAll(groups, one =>
        {
            (x, y, tallest) = start;
            var group = Group(one.Name, one.Build);
            end = y > end.y || y == end.y && x > end.x ? (x, y, tallest) : end;
            return group;
        });
        (x, y, tallest) = end;
        return made;
    }

    // ---- controls

    public Label Text(string text, float textWidth, string colour = "ink", float height = LineHeight) => AddLabel(Next(text, textWidth, height).Object, text, colour, align: 0);

    /// <param name="name">Also its text. Without one, the name of the method that it runs.</param>
    public Button Button(Action click, float buttonWidth = ButtonWidth, [CallerArgumentExpression(nameof(click))] string name = "")
    {
        // The default name is the text of the argument, cut after its last dot:
        // tester.ADSTestSuite gives ADSTestSuite. Without a dot LastIndexOf gives -1 and the whole
        // text stays. A name passed in is cut the same way.
        var button = Control<Button>(name[(name.LastIndexOf('.') + 1)..], buttonWidth, "button_small", align: 0.5f, out _);
        button.Clicked.Add(click);
        return button;
    }

    public TextField Field(string name, float fieldWidth, bool isMasked = false)
    {
        var field = Control<TextField>(name, fieldWidth, "field", align: 0, out var label);
        field.Label = label;
        field.IsMasked = isMasked;
        return field;
    }

    public DropDown DropDown(string name, float listWidth)
    {
        var list = Control<DropDown>(name, listWidth, "field", align: 0, out var label);
        list.Label = label;
        RectTransform.Make("arrow", list.Object).Pin(1, 0.5f, -10, 0, 32, 32).Object.Add<Image>(static arrow =>
        {
            arrow.Sprite = Resources.Need<Sprite>("Icons/arrow_down");
            arrow.Color = Style.Color("tangerine");
        });
        return list;
    }

    /// <summary>A scrolling column that takes the rest of the form.</summary>
    /// <returns>The parent for its rows.</returns>
    public SceneObject List(string name)
    {
        // Must come before the height is worked out, because it moves y below the current line.
        // The list takes all the height left, so it belongs at the end of a form.
        NewLine();
        var window = Next(name, room.X, room.Y - y).Object;
        window.Add<Mask>();
        window.Add<Image>(static catcher => catcher.Color = Color.Clear);
        // Starts with no height; the group below fits it to the rows that are added later.
        var rows = RectTransform.Make("rows", window).Pin(0.5f, 1, 0, 0, room.X, 0);
        rows.Object.Add<VerticalGroup>(static group =>
        {
            group.FitsContent = true;
            group.Spacing = new Vector2(Gap);
        });
        window.Add<ScrollView>(view => view.Content = rows);
        window.Add<FocusedRowInView>();
        return rows.Object;
    }

    private T Control<T>(string name, float controlWidth, string piece, float align, out Label label) where T : Selectable, new()
    {
        var it = Next(name, controlWidth).Object;
        var face = it.Add<Image>(image => image.Sprite = Resources.Need<Sprite>("UI/" + piece));
        it.Add<SelectOnLoad>(); // the first usable control gets a lost focus
        // Controls with text on the left get a wider left margin than centred buttons.
        label = AddLabel(RectTransform.Make("text", it).Fill(align == 0 ? 40 : 22, 4, 22, 0).Object, name, "ink", align);
        return it.Add<T>(control =>
        {
            control.Face = face;
            control.Look = Style.Look(piece);
        });
    }

    private static Label AddLabel(SceneObject it, string text, string colour, float align) => it.Add<Label>(label =>
    {
        label.IsPlain = true;
        label.Text = text;
        label.Size = TextSize;
        label.Color = Style.Color(colour);
        label.Align = new Vector2(align, 0.5f);
        label.Shrinks = true;
    });

    /// <summary>Drops blank lines and those that have long left the panel.</summary>
    private sealed class LogTail : Component
    {
        private const int MostLetters = 3500;

        /// <summary>
        /// Works only when the text ends with a line break. Its own result has none at the end, so
        /// it rests until more is written.
        /// </summary>
        protected override void OnLateFrame()
        {
            var label = Object.Get<Label>()!;
            if (label.Text.EndsWith('\n'))
                label.Text = label.Text[Math.Max(0, label.Text.Length - MostLetters)..].Replace("\n\n", "\n").TrimEnd('\n');
        }
    }

    private sealed class FocusedRowInView : Component
    {
        /// <summary>
        /// The focus handled last. The view moves only when the focus changes, so it can be
        /// scrolled freely in between.
        /// </summary>
        private Selectable? seen;

        protected override void OnLateFrame()
        {
            var view = Object.Get<ScrollView>()!;
            // The new focus is noted even when it is null or under the pointer; in both cases the
            // view stays where it is.
            if (Focus.Current == seen || (seen = Focus.Current) == null || Focus.Hovered == seen)
                return;
            // Climbs from the control to the direct child of the content, since the control may
            // lie deeper in its row. A focus outside this list finds no such row.
            for (var row = seen.Transform; row != null; row = row.Parent)
            {
                // The first row gives 1 and the last 0: of 5 rows, the one with index 2 gives 1 -
                // 2 / 4 = 0.5. A single row is left out, as it would divide by zero.
                if (row.Parent == view.Content && row.Parent?.ChildCount is > 1 and { } rows)
                    view.VerticalPosition = 1 - row.SiblingIndex / (rows - 1f);
            }
        }
    }
}
