/*
 * Builds a page to check fonts, controls and layers by eye, with no match behind it. A backdrop
 * canvas gives the ground colour, a camera shows one footballer, and a second canvas carries the
 * page itself. Add makes a graphic that fills its parent, and Place returns its RectTransform,
 * through which most graphics are then pinned to a corner. Panel draws the debug controls and
 * keeps their values.
 */
namespace Sevens.Showcase;

/// <summary>A UI test page: text in six languages, controls, a scroll view, button glyphs and a debug panel.</summary>
internal static class PageScene
{
    private static readonly string[] sentences =
    [
        "English: The keeper's out, she shoots - GOAL!",
        "Español: ¡Qué golazo del niño, árbitro! ¿Otra vez?",
        "Português: Não há chance, o coração aperta à última ação.",
        "Polski: Zażółć gęślą jaźń, świetny łańcuch podań!",
        "Français: Où ça ? Là-bas, à côté du but, l'Œil du maître.",
        "Deutsch: Größe zählt übrigens nicht, nur Füße. Ärgerlich!",
    ];

    public static void Build(SceneBuilder scene)
    {
        var backdrop = Canvas.Make("Backdrop");
        backdrop.IsBackdrop = true;
        Add<Image>(backdrop.Object, "Ground").Color = Style.Color("lagoon");
        var camera = scene.Add<Camera>("Camera", camera =>
        {
            camera.FieldOfView = 20;
            camera.IsOverlay = true;
        });
        camera.Transform.LocalPosition = new Vector3(-0.9f, 1.1f, -8);
        CameraTshirtNumber.AddTo(scene);
        ShowMan.Add(scene.Add("Place"), "Polonia", 5, 0, default, 160, isNear: true);

        var page = Canvas.Make("Page", order: 1).Object;
        var title = Add<Label>(page, "Title");
        title.Text = "Ready, Łukasz & Zoë?";
        title.Font = Resources.Need<Font>("Fonts/shout");
        title.Size = Style.TextSize("title");
        title.Color = Style.Color("sun");
        title.Effect = Style.TextEffect("title");
        // Pin takes the anchor, the offset from it and the size. The anchor (0, 1) is the top left
        // corner, so offsets down the page are negative.
        Place(title).Pin(0, 1, 64, -40, 1000, 100);
        title.Align = new Vector2(0, 0.5f);

        var panel = Add<Image>(page, "Panel");
        panel.Sprite = Resources.Need<Sprite>("UI/panel");
        Place(panel).Pin(0, 1, 64, -170, 1080, 420);
        var lines = Add<Label>(panel.Object, "Sentences");
        // One label holds all the sentences, so a letter missing in the font shows up beside its
        // neighbours.
        lines.Text = string.Join('\n', sentences);
        lines.Align = new Vector2(0, 1);
        lines.Size = Style.TextSize("text");
        Place(lines).Fill(48, 40, 40, 40);

        // Buttons are 350 wide and start 380 apart, at 64, 444 and 824, which leaves gaps of 30.
        AddButton(page, "Play", "button_main", 64);
        AddButton(page, "Options", "button", 444);
        var last = AddButton(page, "Back", "button", 824);
        // Set by hand, so that the focused look can be seen beside the normal one without any
        // input.
        Focus.Current = last;
        var help = Add<Label>(page, "Help");
        // The tags test the label's markup: sprite puts a button glyph into the line, color tints
        // a word.
        help.Text = "<sprite=shot> shoot   <sprite=pass> pass   <color=sun>Move</color> <sprite=move>";
        help.Color = Style.Color("cream");
        Place(help).Pin(0, 0, 64, 64, 1100, 60);
        help.Align = new Vector2(0, 0.5f);

        AddList(page);
        page.Add<Panel>();
    }

    private static Button AddButton(SceneObject page, string text, string look, float x)
    {
        var face = Add<Image>(page, text);
        Place(face).Pin(0, 0, x, 190, 350, 110);
        var label = Add<Label>(face.Object, "Text");
        label.Text = text;
        label.Font = Resources.Need<Font>("Fonts/shout");
        label.Size = Style.TextSize("button");
        Place(label).Fill();
        // The button sits on the same object as its face image, and the label is a child of it, so
        // both move together.
        return face.Object.Add<Button>(button =>
        {
            button.Face = face;
            button.Look = Style.Look(look);
        });
    }

    private static void AddList(SceneObject page)
    {
        // The window is 420 high and the rows take 900, so 480 are left to scroll. The mask cuts
        // off what lies outside.
        var window = RectTransform.Make("List", page).Pin(1, 1, -64, -170, 420, 420).Object;
        window.Add<Mask>();
        var rows = RectTransform.Make("Rows", window).Pin(0, 1, 0, 0, 420, 900).Object;
        for (int i = 0; i < 10; i++)
        {
            var row = Add<Image>(rows, $"Row {i}");
            row.Sprite = Resources.Need<Sprite>("UI/row");
            // Row 9 starts 810 below the top and ends at 890, just inside the 900 of "Rows". More
            // rows need a greater height there.
            Place(row).Pin(0, 1, 0, -i * 90, 420, 80);
            var label = Add<Label>(row.Object, "Text");
            // Gives "1. FC Ørsted 90" for the first row and "10. FC Ørsted 27" for the last.
            label.Text = $"{i + 1}. FC Ørsted {90 - i * 7}";
            Place(label).Fill();
        }

        // The callback sets the content before the position is set on the returned view, as a
        // position means nothing without content.
        window.Add<ScrollView>(list => list.Content = (RectTransform)rows.Transform).VerticalPosition = 0.6f;
    }

    private static T Add<T>(SceneObject parent, string name) where T : Graphic, new()
    {
        // The object must be flat, because Place casts its transform to RectTransform.
        var graphic = new SceneObject(name, parent, flat: true).Add<T>();
        Place(graphic).Fill();
        return graphic;
    }

    private static RectTransform Place(Graphic graphic) => (RectTransform)graphic.Transform;

    private sealed class Panel : Component
    {
        /// <summary>
        /// The debug controls hold no values themselves: they are given the present one and return
        /// the new one, so it is kept here between calls.
        /// </summary>
        private bool isOn = true;
        private string name = "Müller";

        protected override void OnDebugGui()
        {
            // Positions up to EndArea count from the corner of this area, so the box at (0, 0)
            // appears at (20, 300).
            DebugGui.BeginArea(new Rect(20, 300, 300, 200));
            DebugGui.Box(new Rect(0, 0, 300, 130), "Developer");
            isOn = DebugGui.Toggle(new Rect(10, 40, 280, 32), isOn, "opponents think");
            name = DebugGui.TextField(new Rect(10, 84, 280, 32), name);
            DebugGui.EndArea();
        }
    }
}
