namespace Sevens.Appearance;

/// <summary>
/// What the three look workshops of the debug panel are built from: a plain ground, a camera, footballer models and simple controls.
/// Places are canvas units from the upper left corner. Their texts are for developers and are not translated.
/// </summary>
internal sealed class Workshop
{
    public const float RowHeight = 62;

    private static readonly GameSlot<Template> model = new(() => new Template("T-Pose_player", static root => FootballerModel.AddTo(root, isFine: true)));

    public Workshop(SceneBuilder scene, string title)
    {
        OwnTeam.SetCopyAsHome(); // a workshop saves nothing
        matchData.Instance.awayTeam.country ??= ScriptableCountry.All.Last(static country => country != OwnTeam.Country);
        scene.Add<controllersManager>("Controllers");
        CameraTshirtNumber.AddTo(scene);
        var camera = scene.Add<Camera>("Camera", static camera =>
        {
            camera.FieldOfView = 20;
            camera.IsOverlay = true;
        });
        camera.Transform.LocalPosition = new Vector3(0, 1.1f, -9.5f);
        camera.Add<SoundListener>();

        var ground = Canvas.Make("Ground");
        ground.IsBackdrop = true;
        RectTransform.Make("Colour", ground.Object).Fill().Object.Add<Image>(static image => image.Color = Style.Color("#178FA8"));

        Screen = RectTransform.Make(title, Canvas.Make("Workshop", order: 1).Object).Pin(0.5f, 0.5f, 0, 0, Canvas.Units.X, Canvas.Units.Y).Object.Add<ScreenLayout>();
        Caption(Root, title, 64, 30, 900, 64).Font = Resources.Need<Font>("Fonts/shout");
        Caption(Root, "<sprite=Back>  <text=menu/back>", 64, 1000, 400, 34).Object.Name = "hints";
        HintBar.AddTo(Root);
        NavigableButttonManager.Instance.Enable(true);
    }

    public ScreenLayout Screen { get; }

    public SceneObject Root => Screen.Object;

    public static void Register()
    {
        DebugPanel.AddScene("squadEditor", SquadEditorScene.Build, "Models");
        DebugPanel.AddScene("captainEditor", CaptainEditorScene.Build, "Models");
        DebugPanel.AddScene("lookLab", LookLabScene.Build, "Models");
    }

    /// <summary>A footballer who faces the camera.</summary>
    /// <param name="x">Metres right of the middle; the picture ends at 3.</param>
    public static SceneObject Footballer(string name, float x)
    {
        var place = new SceneObject(name) { Transform = { LocalPosition = new Vector3(x, 0, 0), LocalEulerAngles = new Vector3(0, 180, 0) } };
        place.Add<InstantiateTPose>(static anchor => anchor.TPose = model.Value);
        place.Add<forceAnimation>(static pose => pose.animation = "Standing Idle");
        return place;
    }

    public static SceneObject Place(SceneObject parent, string name, float x, float y, float width, float height)
    {
        var place = RectTransform.Make(name, parent).Pin(0, 1, x + width / 2, -y - height / 2, width, height);
        place.Pivot = new Vector2(0.5f); // the focus lets a control grow around its middle
        return place.Object;
    }

    /// <summary>A white label on the background.</summary>
    public static Label Caption(SceneObject parent, string text, float x, float y, float width, float size = 32) =>
        Place(parent, "caption", x, y, width, size * 1.5f).Add<Label>(label =>
        {
            label.Text = text;
            label.Size = size;
            label.Align = new Vector2(0, 0.5f);
            label.Color = Color.White;
            label.Effect = Style.TextEffect("on match");
        });

    /// <summary>A dark label that fills a control.</summary>
    public static Label Words(SceneObject control, string text) => RectTransform.Make("words", control).Fill(8, 0, 8, 0).Object.Add<Label>(label =>
    {
        label.Text = text;
        label.Size = 32;
        label.Color = Style.Color("ink");
        label.Shrinks = true;
    });

    /// <summary>A control in the look of a piece of "content/UI". The first one made gets the focus.</summary>
    public T Control<T>(SceneObject place, string piece = "card") where T : Selectable, new()
    {
        var face = place.Add<Image>(image => image.Sprite = Resources.Need<Sprite>("UI/" + piece));
        var control = place.Add<T>(control =>
        {
            control.Face = face;
            control.Look = Style.Look(piece);
        });
        Screen.First ??= control;
        return control;
    }

    public Button Button(SceneObject parent, string text, float x, float y, float width, Action action)
    {
        var button = Control<Button>(Place(parent, text, x, y, width, RowHeight - 8));
        Words(button.Object, text);
        button.Clicked.Add(action);
        return button;
    }

    /// <summary>A named value between a "-" and a "+" button, 560 units wide.</summary>
    /// <returns>The label for the value.</returns>
    public Label Stepper(string name, float x, float y, Action previous, Action next)
    {
        Caption(Root, name, x, y, 190);
        Button(Root, "-", x + 190, y, 64, previous).Object.Name = name + " -";
        Button(Root, "+", x + 496, y, 64, next).Object.Name = name + " +";
        var value = Caption(Root, "", x + 260, y, 230);
        value.Align = new Vector2(0.5f);
        value.Shrinks = true;
        return value;
    }

    /// <summary>A labelled text field, 560 units wide.</summary>
    public TextField Field(SceneObject parent, string name, float x, float y)
    {
        Caption(parent, name, x, y, 190);
        var field = Control<TextField>(Place(parent, name, x + 190, y, 370, RowHeight - 8), "field");
        field.Label = Words(field.Object, "");
        return field;
    }

    /// <summary>A button that shows a colour.</summary>
    /// <returns>The coloured picture on the button.</returns>
    public Image Swatch(SceneObject place, Color color, Action action)
    {
        Control<Button>(place).Clicked.Add(action);
        return RectTransform.Make("colour", place).Fill(9, 9, 9, 9).Object.Add<Image>(image =>
        {
            image.Color = color;
            image.CatchesPointer = false;
        });
    }
}
