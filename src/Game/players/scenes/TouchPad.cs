namespace Sevens.Players;

/// <summary>
/// The pad for those who play with their fingers: a stick on the left, on the right the buttons that mean something just now.
/// Below it lies a large place that nobody sees: whoever drags the mouse or a finger there kicks or slides that way.
/// </summary>
internal sealed class TouchPad
{
    private const float ButtonSize = 190;

    private readonly TouchInputHandler handler;

    /// <param name="managers">Parent of the canvas.</param>
    public TouchPad(SceneObject managers, TouchInputHandler handler)
    {
        this.handler = handler;
        Controls = Rect(Canvas.Make("TouchCanvas", order: 0, managers).Object, "TouchControls").Fill().Object;
        AddSwipes();

        var pad = Rect(Controls, "Pad").Fill().Object;
        handler.pad = pad.Add<CanvasGroup>(group => group.Alpha = 0);
        AddStick(pad);
        handler.attack = Panel(pad, "Attack");
        AddButton(handler.attack, "shoot", 0, 0, "shot", aims: true);
        AddButton(handler.attack, "pass", -1, 0, "pass");
        handler.jumpButton = AddButton(handler.attack, "jump", 0, 1, "jump");
        handler.passForward = AddButton(handler.attack, "through ball", -1, 1, "deeppass");
        handler.switchAttack = AddButton(handler.attack, "switch", -1, 1, "change");

        handler.defense = Panel(pad, "Defence");
        AddButton(handler.defense, "slide", 0, 0, "tackle", aims: true);
        AddButton(handler.defense, "steal", -1, 0, "steal");
        AddButton(handler.defense, "push", 0, 1, "push");
        AddButton(handler.defense, "switch", -1, 1, "change");

        handler.penalty = Panel(pad, "Penalty");
        AddButton(handler.penalty, "shoot", 0, 0, "shot", aims: true);
        handler.penaltygk = Panel(pad, "PenaltyGoalkeeper");
        AddButton(handler.penaltygk, "jump", 0, 0, "pass");
    }

    /// <summary>Shown while somebody plays.</summary>
    public SceneObject Controls { get; }

    private void AddSwipes()
    {
        var place = Rect(Controls, "Swipes").Fill();
        place.AnchorMin = new Vector2(0.5f, 0);
        place.Object.Add<Image>(image => image.Color = Color.Clear);
        place.Object.Add<TouchButton>(button => (button.actions, button.aims, button.startsAfter) = (["shot", "tackle"], true, 20));
    }

    private static void AddStick(SceneObject pad)
    {
        var ring = Rect(pad, "Stick").Pin(0, 0, 110, 110, 340, 340);
        ring.Object.Add<Image>(image => (image.Sprite, image.Color) = (Disc, Style.Color("ink").Faded(0.35f)));
        var knob = Rect(ring.Object, "Knob").Pin(0.5f, 0.5f, 0, 0, 150, 150);
        knob.Object.Add<Image>(image => (image.Sprite, image.Color, image.CatchesPointer) = (Disc, Color.White.Faded(0.8f), false));
        ring.Object.Add<TouchStick>(stick => stick.knob = knob);
    }

    private static SceneObject Panel(SceneObject pad, string name) => Rect(pad, name).Fill().Object;

    /// <param name="column">From the right edge.</param>
    /// <param name="row">From below.</param>
    private static Button AddButton(SceneObject panel, string text, int column, int row, string action, bool aims = false)
    {
        var place = Rect(panel, text).Pin(1, 0, -90 + column * (ButtonSize + 30), 90 + row * (ButtonSize + 30), ButtonSize, ButtonSize);
        place.Object.Add<Image>(image => (image.Sprite, image.Color) = (Disc, Style.Color(aims ? "tomato" : "lagoon").Faded(0.85f)));
        place.Object.Add<TouchButton>(button => (button.actions, button.aims) = ([action], aims));
        Rect(place.Object, "Text").Fill(10, 10, 10, 10).Object.Add<Label>(label =>
            (label.Key, label.Color, label.Size, label.Wraps, label.Effect) = ("controls/" + text, Color.White, 30, true, Style.TextEffect("on match")));
        return place.Object.Add<Button>();
    }

    private static Sprite Disc => Resources.Need<Sprite>("UI/disc");

    private static RectTransform Rect(SceneObject below, string name) => (RectTransform)new SceneObject(name, below, flat: true).Transform;
}
