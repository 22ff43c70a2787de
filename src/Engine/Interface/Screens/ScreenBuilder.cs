/*
 * Turns the item records of a screen file into a tree of scene objects with their components.
 * Build goes depth first: it creates an object, places it, adds its control, then its look, and
 * then builds its parts inside it. Sizes are passed down as the room in which the parts are laid
 * out, so positions are computed in the file's units rather than from the real window. A list
 * leaves this path early and keeps its one part as a hidden template. The screen supplies the root
 * object and receives the control with the initial focus.
 */
namespace Sevens.Engine;

/// <summary>Builds scene objects from the items of a screen's JSON file.</summary>
internal sealed class ScreenBuilder(ScreenLayout screen)
{
    private const float SliderKnob = 50, SwitchKnob = 58;

    public void Build(ScreenItem[] items)
    {
        foreach (var item in items)
            Build(item, screen.Object, Canvas.Units);
    }

    private void Build(ScreenItem item, SceneObject owner, Vector2 room)
    {
        var it = new SceneObject(NameOf(item), owner);
        // A room equal to the reference canvas marks a top-level item, so the parts of a group of
        // exactly that size follow the screen's anchors too.
        var size = Place(item, (RectTransform)it.Transform, room, isTop: room == Canvas.Units);
        // The control must exist before the parts are built, because a slider or switch part looks
        // for it on its parent.
        if (item.Control != null)
            AddControl(item, it);
        if (item.List != null)
        {
            AddList(item, it, size);
            return;
        }

        AddLook(item, it);
        foreach (var part in item.Parts)
            Build(part, it, size);
        // Comes after the parts because the plate is fitted to a label found below it, so such an
        // item needs one.
        if (item.Fits)
            PlateFitter.AddTo((RectTransform)it.Transform, it.GetBelow<Label>(hidden: true)!, keepsLeftEdge: item.Anchor[0] == 0);
    }

    private void AddList(ScreenItem item, SceneObject window, Vector2 size)
    {
        // A card file takes precedence over the item's own parts. Either source must yield exactly
        // one item, or the check below throws.
        var parts = item.Card != null ? ScreenItem.ReadAll(Resources.Need<TextFile>("Screens/" + item.Card).Text) : item.Parts;
        if (item.List is not ("down" or "across") || parts is not [var card])
            throw new InvalidDataException($"The list {window.Name} on the screen {screen.Object.Name} must go \"down\" or \"across\" and have exactly one part, its card.");
        window.Add<Mask>();
        window.Add<Image>(image => image.Color = Color.Clear); // catches the mouse wheel between the cards
        var content = RectTransform.Make("content", window).Pin(0, 1);
        var view = window.Add<ScrollView>(view =>
        {
            view.Horizontal = item.List == "across";
            view.Vertical = item.List == "down";
            view.Content = content;
        });
        var holder = RectTransform.Make("template", window).Fill().Object;
        holder.Active = false;
        // The window's size is the card's room, so the card lies in the holder where the first
        // card belongs. The holder has no other child, which is why ChildAt(0) finds the card.
        Build(card, holder, size);
        window.Add<ScrollList>(list =>
        {
            list.View = view;
            list.Content = content;
            list.Card = holder.Transform.ChildAt(0).Object;
            list.Columns = item.Columns;
            // Step and margin stay y down as in the file, unlike anchored positions.
            list.Step = new Vector2(item.Step);
            list.Margin = new Vector2(card.At);
        });
    }

    /// <summary>
    /// The first value that is set wins. A nameless button whose second part has the key "play" is
    /// itself called "play"; a search for a Button stops at it, while one for a Label goes on to
    /// the part.
    /// </summary>
    private static string NameOf(ScreenItem item) =>
        item.Name ?? item.Key ?? (item.Control != null ? FirstKey(item) : null) ?? item.Text ?? item.Sprite ?? item.Figure ?? item.Piece ?? "place";

    private static string? FirstKey(ScreenItem item) =>
        item.Parts.Select(part => part.Key ?? FirstKey(part)).FirstOrDefault(key => key != null);

    // ---- layout

    private static Vector2 Place(ScreenItem item, RectTransform place, Vector2 room, bool isTop)
    {
        var size = new Vector2(item.Size[0], item.Size[1]);
        var anchor = isTop ? new Vector2(item.Anchor[0], item.Anchor[1]) : new Vector2(0.5f);
        var from = anchor;
        var to = anchor;
        var delta = size;

        // A top-level item at least as wide or high as the reference canvas stretches to fit any aspect ratio.
        if (isTop && size.X >= Canvas.Units.X)
        {
            anchor.X = 0.5f;
            from.X = 0;
            to.X = 1;
            // Only the excess over the canvas remains as delta: an item of exactly canvas width
            // gets 0, one 40 units wider gets 40 and overhangs at any aspect ratio.
            delta.X = size.X - Canvas.Units.X;
        }

        // Comes after the full-width case and so overrides it. With edges 0.25 and 0.75 in a room
        // 1000 wide, a size of 480 gives a delta of 480 - 500 = -20.
        if (item.Between is [var left, var right])
        {
            anchor.X = (left + right) / 2;
            from.X = left;
            to.X = right;
            delta.X = size.X - (right - left) * room.X;
        }

        if (isTop && size.Y >= Canvas.Units.Y)
        {
            anchor.Y = 0.5f;
            from.Y = 0;
            to.Y = 1;
            delta.Y = size.Y - Canvas.Units.Y;
        }

        place.AnchorMin = from;
        place.AnchorMax = to;
        place.SizeDelta = delta;
        // Converts the upper left corner, y down, to the centre, y up, measured from the anchor.
        // In a room of 400 by 300, a nested item at (20, 30) sized 100 by 40 has its centre at
        // (70, 250); less the anchor at (200, 150), that is (-130, 100).
        place.AnchoredPosition = new Vector2(item.At[0] + size.X / 2, room.Y - item.At[1] - size.Y / 2) - anchor * room;
        if (item.Turn != 0)
            place.LocalEulerAngles = new Vector3(0, 0, -item.Turn);
        if (item.Mirror)
            place.LocalScale = new Vector3(-1, 1, 1);
        // The size from the file, not the stretched one, so that parts keep their layout in design
        // units.
        return size;
    }

    // ---- graphics

    private static void AddLook(ScreenItem item, SceneObject it)
    {
        // The first kind that is set wins. Text is tested before Colour because a text's colour
        // uses the same property, and a key without a text makes no label. A piece catches the
        // pointer even without a control.
        if (item.Piece != null)
            AddImage(item, it, "UI/" + item.Piece).CatchesPointer = true;
        else if (item.Sprite != null)
            AddImage(item, it, item.Sprite);
        else if (item.Figure != null)
            it.Add<Figure>(figure => figure.Shape = Resources.Need<FigureShape>(item.Figure)).Play(item.Animation ?? "idle");
        else if (item.Text != null)
            AddText(item, it);
        else if (item.Colour != null)
            it.Add<Image>(image => image.Color = Style.Color(item.Colour).Faded(item.Alpha));
        else if (item.Bar is { } share)
            AddBar(it, "bar", share, item.Tint);
        else if (item.Slider is { } value)
            AddSlider(it, value);
        else if (item.Switch is { } isOn)
            AddSwitch(it, isOn);
        else if (item.Confetti is { } count)
            it.Add<Confetti>().Count = count;

        // Gives a control the state sprites that belong to its piece, unless it already has a
        // face.
        if (it.Get<Selectable>() is { Face: null } control && it.Get<Image>() is { } face && item.Piece != null)
        {
            control.Face = face;
            control.Look = Style.Look(item.Piece);
        }
    }

    private static Image AddImage(ScreenItem item, SceneObject it, string sprite) => it.Add<Image>(image =>
    {
        image.Sprite = Resources.Need<Sprite>(sprite);
        image.Color = (item.Tint != null ? Style.Color(item.Tint) : Color.White).Faded(item.Alpha);
        image.Fill = item.Fill;
        image.FillDirection = FillDirection.Up;
        image.CatchesPointer = item.Control != null;
    });

    private static void AddText(ScreenItem item, SceneObject it) => it.Add<Label>(label =>
    {
        label.Font = Resources.Need<Font>("Fonts/" + item.Font);
        label.Size = item.Height;
        // Wrapped text starts at the top (1) unless Middle is set; a single line is centred
        // vertically.
        label.Align = new Vector2(item.Align switch { "left" => 0, "right" => 1, _ => 0.5f }, item.Wraps && !item.Middle ? 1 : 0.5f);
        label.Color = Style.Color(item.Colour ?? "ink").Faded(item.Alpha);
        label.Effect = item.Effect != null ? Style.TextEffect(item.Effect) : null;
        label.Wraps = item.Wraps;
        label.Shrinks = true;
        if (item.Key != null)
            label.Say(item.Key, item.Values);
        else
            label.Text = item.Text!;
    });

    /// <summary>Builds a bar and returns its fill image. The fill gets the item's name, because that is what game code looks up.</summary>
    private static Image AddBar(SceneObject it, string piece, float share, string? tint)
    {
        it.Add<Image>(image => image.Sprite = Resources.Need<Sprite>("UI/" + piece));
        // The fill must take the name before the track is renamed. A bar "energy" becomes "energy
        // track" with a fill "energy"; otherwise a search for the Image would stop at the track.
        var fill = new SceneObject(it.Name, it);
        ((RectTransform)fill.Transform).Fill();
        if (piece == "bar")
            it.Name += " track";
        return fill.Add<Image>(image =>
        {
            image.Sprite = Resources.Need<Sprite>($"UI/{piece}_fill");
            image.Fill = share;
            image.CatchesPointer = false;
            image.Color = tint != null ? Style.Color(tint) : Color.White;
        });
    }

    // ---- controls

    private void AddControl(ScreenItem item, SceneObject it)
    {
        Selectable control = item.Control switch
        {
            "button" => it.Add<Button>(),
            "slider" => it.Add<Slider>(),
            "switch" => it.Add<Toggle>(),
            "field" => it.Add<TextField>(),
            _ => throw new InvalidDataException($"\"{item.Control}\" on the screen {screen.Object.Name} is no control: take button, slider, switch or field."),
        };
        control.Interactable = !item.Disabled;
        // If several controls are marked, the one built last gets the focus.
        if (item.First)
            screen.First = control;
    }

    private static void AddSlider(SceneObject it, float value)
    {
        // Uses the parent's slider if there is one, with this item as its track; otherwise the
        // item becomes a slider itself.
        var slider = it.Parent!.Get<Slider>() ?? it.Add<Slider>();
        slider.Track = (RectTransform)it.Transform;
        slider.Fill = AddBar(it, "slider", value, null);
        slider.Knob = AddKnob(it, SliderKnob);
        slider.Value = value;
    }

    private static void AddSwitch(SceneObject it, bool isOn)
    {
        var toggle = it.Parent!.Get<Toggle>() ?? it.Add<Toggle>();
        toggle.Picture = it.Add<Image>();
        toggle.OnSprite = Resources.Need<Sprite>("UI/switch_on");
        toggle.OffSprite = Resources.Need<Sprite>("UI/switch_off");
        toggle.Knob = AddKnob(it, SwitchKnob);
        toggle.IsOn = isOn;
    }

    private static RectTransform AddKnob(SceneObject track, float size)
    {
        var knob = new SceneObject("knob", track);
        var place = (RectTransform)knob.Transform;
        place.Size = new Vector2(size);
        knob.Add<Image>(image =>
        {
            image.Sprite = Resources.Need<Sprite>("UI/ball");
            image.CatchesPointer = false;
        });
        return place;
    }
}
