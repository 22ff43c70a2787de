namespace Sevens.Players;

/// <summary>
/// The on-screen pad for touch play: a stick under the left thumb, and on the right the buttons of the current situation.
/// A match has two, the full and the simplified one, and uses one of them. Both stay transparent until a finger touches the screen.
/// </summary>
internal sealed class TouchPad : Component
{
    private const float ButtonSize = 190;
    private const float Gap = 30;

    /// <summary>The simplified controls: buttons act without a drag, and the lob has its own button.</summary>
    public bool isSimplified;

    /// <summary>Adds an empty, hidden pad; <see cref="Build"/> fills the one that the match chooses.</summary>
    public static SceneObject AddTo(SceneObject canvas, bool isSimplified)
    {
        var controls = RectTransform.Make(isSimplified ? "TouchControlsEasy" : "TouchControls", canvas).Fill().Object;
        controls.Active = false;
        controls.Add<TouchPad>(pad => pad.isSimplified = isSimplified);
        return controls;
    }

    public void Build(TouchInputHandler handler)
    {
        // Two invisible halves of the screen: the left one moves the stick, a drag in the right one kicks or slides that way.
        var left = Half("Run", 0);
        Half("Swipe", 0.5f).Add<TouchButton>(button =>
        {
            button.actions = ["shot", "tackle"];
            button.aims = true;
            button.startsAfter = 20;
        });
        var pad = Panel(Object, "Pad");
        handler.pad = pad.Add<CanvasGroup>(group => group.Alpha = 0);

        var ring = Picture(pad, "Stick", "UI/disc", 340, Style.Color("ink").Faded(0.35f)).Pin(0, 0, 280, 340, 340, 340);
        ring.Pivot = new Vector2(0.5f);
        left.Add<TouchStick>(stick =>
        {
            stick.ring = ring;
            stick.knob = Picture(ring.Object, "Knob", "UI/disc", 150, Color.White.Faded(0.8f));
        });

        AddBackground(pad, handler);
        AddAttack(pad, handler);
        AddDefence(pad, handler);
        handler.penalty = Panel(pad, "Penalty");
        AddButton(handler.penalty, "shoot", 0, 0, "shot", aims: true);
        handler.penaltygk = Panel(pad, "PenaltyGoalkeeper"); // no buttons: the goalkeeper dives with the stick
        AddLessonHints(pad, ring, handler);
    }

    private void AddBackground(SceneObject pad, TouchInputHandler handler)
    {
        int columns = isSimplified ? 3 : 2;
        var place = Picture(pad, "Background", "UI/panel_clear", 0, Color.White.Faded(0.45f));
        place.Pin(1, 0, -90 + Gap, 130 - Gap, columns * (ButtonSize + Gap) + Gap, 2 * ButtonSize + 3 * Gap);
        handler.baseImage = place.Object.Get<Image>();
        handler.fondoAttack = Resources.Need<Sprite>("UI/panel_clear");
        handler.fondoDefense = Resources.Need<Sprite>("UI/panel_dark");
    }

    private void AddAttack(SceneObject pad, TouchInputHandler handler)
    {
        var panel = handler.attack = Panel(pad, "Attack");
        AddButton(panel, "shoot", 0, 0, "shot", aims: !isSimplified);
        AddButton(panel, "pass", -1, 0, "pass");
        handler.jumpButton = AddButton(panel, "jump", 0, 1, "jump");
        handler.jumpSpin_txt = handler.jumpButton.Object.GetBelow<Label>(hidden: true);
        handler.jumpSpinImg = Picture(handler.jumpButton.Object, "Icon", "Icons/arrow_up", 44, Color.White).Pin(0.5f, 1, 0, -12, 44, 44).Object.Get<Image>();
        handler.jumpSprite = Resources.Need<Sprite>("Icons/arrow_up");
        handler.spinSprite = Resources.Need<Sprite>("Icons/replay");
        handler.passForward = AddButton(panel, "through ball", -1, 1, "deeppass");
        handler.switchAttack = AddButton(panel, "switch", -1, 1, "change");
        if (isSimplified)
            AddButton(panel, "lob", -2, 0, "lob");
    }

    private void AddDefence(SceneObject pad, TouchInputHandler handler)
    {
        var panel = handler.defense = Panel(pad, "Defence");
        AddButton(panel, "slide", 0, 0, "tackle", aims: !isSimplified);
        AddButton(panel, "steal", -1, 0, "steal");
        AddButton(panel, "push", 0, 1, "push");
        AddButton(panel, "switch", -1, 1, "change");
    }

    /// <summary>Hidden until a lesson shows them. Lessons always use the full pad, so it also gets the simplified shot and slide buttons.</summary>
    private static void AddLessonHints(SceneObject pad, RectTransform stick, TouchInputHandler handler)
    {
        var arrow = Picture(stick.Object, "MoveHint", "Icons/arrow_down", 130, Style.Color("sun")).Pin(0.5f, 1, 0, 150, 130, 130);
        handler.arrowForTutorial = Hidden(arrow.Object);
        handler.passForTutorial_Normal = Hidden(Highlight(pad, "PassHint", -1, swipes: false));
        handler.passForTutorial_Easy = Hidden(Highlight(pad, "PassHintEasy", -1, swipes: false));
        handler.shootForTutorial = Hidden(Highlight(pad, "ShootHint", 0, swipes: true));
        handler.slideNormal = Hidden(Highlight(pad, "SlideHint", 0, swipes: true));
        handler.simpleShoot = Hidden(SimpleButton("shoot", "shot"));
        handler.slideSimple = Hidden(SimpleButton("slide", "tackle"));

        SceneObject SimpleButton(string text, string action)
        {
            var group = Panel(pad, "Simple " + text);
            AddButton(group, text, 0, 0, action).Object.Get<Image>()!.Color = Style.Color("tomato");
            Highlight(group, "Hint", 0, swipes: false);
            return group;
        }
    }

    /// <summary>A ring around a button of the lower row.</summary>
    /// <param name="swipes">Adds an arrow as a hint to drag.</param>
    private static SceneObject Highlight(SceneObject below, string name, int column, bool swipes)
    {
        var place = Slot(below, name, column, 0).Object;
        Picture(place, "Ring", "Effects/ring", ButtonSize + 2 * Gap, Style.Color("sun"));
        if (swipes)
            Picture(place, "Swipe", "Icons/arrow_right", 90, Style.Color("sun")).Pin(1, 0.5f, 85, 0, 90, 90);
        return place;
    }

    private static SceneObject Hidden(SceneObject hint)
    {
        hint.Active = false;
        return hint;
    }

    private SceneObject Half(string name, float left)
    {
        var place = RectTransform.Make(name, Object).Fill();
        (place.AnchorMin, place.AnchorMax) = (new Vector2(left, 0), new Vector2(left + 0.5f, 1));
        place.Object.Add<Image>(image => image.Color = Color.Clear);
        return place.Object;
    }

    private static RectTransform Picture(SceneObject below, string name, string sprite, float size, Color color)
    {
        var place = RectTransform.Make(name, below).Pin(0.5f, 0.5f, 0, 0, size, size);
        place.Object.Add<Image>(image =>
        {
            image.Sprite = Resources.Need<Sprite>(sprite);
            image.Color = color;
            image.CatchesPointer = false;
        });
        return place;
    }

    private static SceneObject Panel(SceneObject below, string name) => RectTransform.Make(name, below).Fill().Object;

    /// <param name="column">0 at the right edge, negative to the left.</param>
    /// <param name="row">0 at the bottom.</param>
    private static RectTransform Slot(SceneObject below, string name, int column, int row) =>
        RectTransform.Make(name, below).Pin(1, 0, -90 + column * (ButtonSize + Gap), 130 + row * (ButtonSize + Gap), ButtonSize, ButtonSize);

    private static Button AddButton(SceneObject panel, string text, int column, int row, string action, bool aims = false)
    {
        var place = Slot(panel, text, column, row).Object;
        var color = Style.Color(action is "shot" or "tackle" ? "tomato" : "lagoon").Faded(0.85f);
        place.Add<Image>(image =>
        {
            image.Sprite = Resources.Need<Sprite>("UI/disc");
            image.Color = color;
        });
        place.Add<TouchButton>(button =>
        {
            button.actions = [action];
            button.aims = aims;
        });
        RectTransform.Make("Text", place).Fill(10, 10, 10, 10).Object.Add<Label>(label =>
        {
            label.Key = "controls/" + text;
            label.Color = Color.White;
            label.Size = 27;
            label.Wraps = true;
            label.Effect = Style.TextEffect("on match");
        });
        return place.Add<Button>();
    }
}
