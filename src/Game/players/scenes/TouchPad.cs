namespace Sevens.Players;

/// <summary>
/// For those who play with their fingers: on the right the buttons that mean something just now, on the left a stick under the thumb.
/// Behind all that lie two large places that nobody sees. Whoever drags the mouse or a finger in the right one kicks or slides that way.
/// </summary>
internal sealed class TouchPad
{
    private const float ButtonSize = 190;

    /// <param name="managers">Parent of the canvas.</param>
    public TouchPad(SceneObject managers, TouchInputHandler handler)
    {
        Controls = RectTransform.Make("TouchControls", Canvas.Make("TouchCanvas", order: 0, managers).Object).Fill().Object;
        var left = Place("Run", 0, 0.5f);
        Place("Swipe", 0.5f, 1).Add<TouchButton>(button => (button.actions, button.aims, button.startsAfter) = (["shot", "tackle"], true, 20));
        var pad = RectTransform.Make("Pad", Controls).Fill().Object;
        handler.pad = pad.Add<CanvasGroup>(group => group.Alpha = 0);

        var ring = Circle(pad, "Stick", 340, Style.Color("ink").Faded(0.35f)).Pin(0, 0, 280, 340, 340, 340);
        ring.Pivot = new Vector2(0.5f);
        left.Add<TouchStick>(stick => (stick.ring, stick.knob) = (ring, Circle(ring.Object, "Knob", 150, Color.White.Faded(0.8f))));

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
        handler.penaltygk = Panel(pad, "PenaltyGoalkeeper"); // he throws himself with the stick
    }

    /// <summary>Shown while somebody plays.</summary>
    public SceneObject Controls { get; }

    private SceneObject Place(string name, float left, float right)
    {
        var place = RectTransform.Make(name, Controls).Fill();
        (place.AnchorMin, place.AnchorMax) = (new Vector2(left, 0), new Vector2(right, 1));
        place.Object.Add<Image>(image => image.Color = Color.Clear);
        return place.Object;
    }

    private static RectTransform Circle(SceneObject below, string name, float size, Color color)
    {
        var circle = RectTransform.Make(name, below).Pin(0.5f, 0.5f, 0, 0, size, size);
        circle.Object.Add<Image>(image => (image.Sprite, image.Color, image.CatchesPointer) = (Disc, color, false));
        return circle;
    }

    private static SceneObject Panel(SceneObject pad, string name) => RectTransform.Make(name, pad).Fill().Object;

    /// <param name="column">From the right edge.</param>
    /// <param name="row">From below.</param>
    private static Button AddButton(SceneObject panel, string text, int column, int row, string action, bool aims = false)
    {
        var place = RectTransform.Make(text, panel).Pin(1, 0, -90 + column * (ButtonSize + 30), 130 + row * (ButtonSize + 30), ButtonSize, ButtonSize);
        place.Object.Add<Image>(image => (image.Sprite, image.Color) = (Disc, Style.Color(aims ? "tomato" : "lagoon").Faded(0.85f)));
        place.Object.Add<TouchButton>(button => (button.actions, button.aims) = ([action], aims));
        RectTransform.Make("Text", place.Object).Fill(10, 10, 10, 10).Object.Add<Label>(label =>
            (label.Key, label.Color, label.Size, label.Wraps, label.Effect) = ("controls/" + text, Color.White, 30, true, Style.TextEffect("on match")));
        return place.Object.Add<Button>();
    }

    private static Sprite Disc => Resources.Need<Sprite>("UI/disc");
}
