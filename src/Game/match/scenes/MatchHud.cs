namespace Sevens.Match;

/// <summary>What lies over the picture of a match: clock and score, the names and strength of those whom people drive, banners, the shoot-out's board, the black of fades.</summary>
internal sealed class MatchHud
{
    private const int People = 4;

    private readonly Font shout = Resources.Need<Font>("Fonts/shout");
    private readonly Font talk = Resources.Need<Font>("Fonts/talk");
    private readonly TextEffect onMatch = Style.TextEffect("on match");
    private readonly SceneObject top;

    /// <param name="managers">Parent of the canvas: other things find their place by the path from there.</param>
    public MatchHud(SceneObject managers)
    {
        Canvas = Engine.Canvas.Make("Canvas", order: 1, managers).Object;
        Group = Canvas.Add<CanvasGroup>();
        top = Rect(Canvas, "TopCenter").Fill().Object;
        Piece(top, "Shade", "fade_up", default, new(1920, 160), Color.White.Faded(0.5f));

        Manager = Canvas.Add<HUDManager>();
        AddScore();
        AddClock();
        Manager.ballPrediction = Mark();
        (Manager.goal, Manager.goalKick, Manager.corner) = (Banner("goal"), Banner("goal kick"), Banner("corner"));
        for (int row = 0; row < 2 * People; row++)
            AddPerson(row);

        var bottom = Rect(Canvas, "BottomCenter").Fill().Object;
        var penalties = Rect(bottom, "Penalties").Pin(0.5f, 0, 0, 40, 900, 160).Object;
        penalties.Add<penaltiesUI>();
        penalties.Active = false;
        AddShotBar(bottom, "penaltyShotBarBackground", "bar", 0, Color.White);
        AddShotBar(bottom, "penaltyShotBar", "bar_fill", 7, Style.Color("sun"));

        Intro = Engine.Canvas.Make("IntroUI", order: 2, managers).Object;
        Words(Intro, "Start", new(0, -860), new(1400, 100), shout, Style.TextSize("title"), Color.White, Style.TextEffect("title")).Key = "match/start";
        Intro.Active = false;
        AddFade(managers);
    }

    public SceneObject Canvas { get; }
    public CanvasGroup Group { get; }
    public HUDManager Manager { get; }

    /// <summary>First half, second half, added time.</summary>
    public Transform Periods { get; private set; } = null!;

    public SceneObject Intro { get; }

    // One for each person who may play, side by side.
    public List<RectTransform> RunningBars { get; } = [];
    public List<Label> Numbers { get; } = [];
    public List<Label> Names { get; } = [];

    /// <summary>Blue, red, yellow, green, as the rings under their men.</summary>
    public static Color[] PeopleColors => [Style.Color("lagoon"), Style.Color("tomato"), Style.Color("sun"), Style.Color("grass")];

    // ---- top

    private void AddScore()
    {
        Piece(top, "Home", "plate_left", new(-272, -32), new(380, 60), Style.Color("tomato"));
        Piece(top, "Away", "plate", new(272, -32), new(380, 60), Style.Color("lagoon"));
        Manager.teamName = Words(top, "TeamName", new(-270, -32), new(200, 60), shout, 38, Color.White, onMatch);
        Manager.teamName2 = Words(top, "TeamName2", new(270, -32), new(200, 60), shout, 38, Color.White, onMatch);
        Manager.teamName.Shrinks = Manager.teamName2.Shrinks = true;
        Manager.flag = Flag(-412);
        Manager.flag2 = Flag(412);
        Piece(top, "HomeScore", "tint", new(-122, -22), new(88, 80), Style.Color("cream"));
        Piece(top, "AwayScore", "tint", new(122, -22), new(88, 80), Style.Color("cream"));
        Manager.teamScore = Words(top, "TeamScore", new(-122, -22), new(88, 80), shout, 66, Style.Color("ink"));
        Manager.teamScore2 = Words(top, "TeamScore2", new(122, -22), new(88, 80), shout, 66, Style.Color("ink"));
    }

    private Image Flag(float x) => Piece(top, "Flag", null, new(x, -23), new(78, 78), Color.White);

    private void AddClock()
    {
        Piece(top, "ClockPanel", "panel_dark", new(0, -18), new(156, 88), Color.White);
        Manager.clockText = Words(top, "Clock", new(0, -24), new(156, 56), talk, 46, Style.Color("cream"));
        Manager.clockText.EvenDigits = true;
        for (int i = -1; i <= 1; i++)
            Piece(top, "Period", "bar_fill", new(i * 32, -82), new(24, 10), Style.Color("stone"));
        var periods = Rect(top, "tiempos").Pin(0.5f, 1, 0, -82, 100, 10);
        for (int i = 0; i < 3; i++)
        {
            var mark = Piece(periods.Object, "Now", "bar_fill", new((i - 1) * 32, 0), new(24, 10), Style.Color("sun"));
            mark.Object.Active = i == 0;
        }

        Words(periods.ChildAt(2).Object, "Minutes", new(70, 26), new(90, 60), shout, 38, Color.White, onMatch);
        Periods = periods;
    }

    private SceneObject Banner(string text)
    {
        var banner = Words(Canvas, text, new(0, -200), new(1200, 200), shout, 120, Color.White, Style.TextEffect("shout"));
        banner.Key = "match/" + text;
        banner.Object.Active = false;
        return banner.Object;
    }

    // ---- bottom: left those of side 0, right those of side 1

    private void AddPerson(int row)
    {
        bool right = row >= People;
        var place = Rect(Canvas, "Person").Pin(right ? 1 : 0, 0, right ? -64 : 64, 44 + row % People * 62, 300, 54);
        Image plate = Inside("Number", 0, 0, 58, 54), back = Inside("Back", 74, 2, 220, 14);
        (plate.Sprite, back.Sprite) = (Ui("tint"), Ui("bar"));
        Numbers.Add(Words(plate.Object, "Text", default, new(58, 54), shout, 38, Color.White, onMatch));
        var name = Words(place.Object, "Name", new(74, 0), new(226, 34), talk, 28, Color.White, onMatch);
        (name.Transform as RectTransform)!.Pin(0, 1, 74, 0, 226, 34);
        name.Align = new Vector2(0, 0.5f);
        Names.Add(name);

        // Two covers beside the bar say that it is empty or full.
        var holder = Rect(place.Object, "Bar").Pin(0, 0, 74, 2, 220, 14);
        foreach (string part in new[] { "Strength", "Empty", "Full" })
        {
            var image = Rect(holder.Object, part).Pin(0, 0.5f, 0, 0, 220, 14).Object.Add<Image>();
            (image.Sprite, image.Color, image.CatchesPointer) = (Ui("bar_fill"), Style.Color(part == "Empty" ? "tomato" : "grass").Faded(part == "Empty" ? 0.4f : 1), false);
            image.Object.Active = part == "Strength";
        }

        RunningBars.Add((RectTransform)holder.ChildAt(0));

        Image Inside(string name, float x, float y, float width, float height)
        {
            var image = Rect(place.Object, name).Pin(0, 0, x, y, width, height).Object.Add<Image>();
            image.CatchesPointer = false;
            return image;
        }
    }

    // ---- over and under it

    private static void AddFade(SceneObject managers)
    {
        var canvas = Engine.Canvas.Make("FadeCanvas", order: 5, managers).Object;
        var black = Rect(canvas, "Fade").Fill().Object;
        black.Add<Image>(image => (image.Color, image.CatchesPointer) = (Color.Black.Faded(0), false));
        black.Add<Fade>();
    }

    /// <summary>How hard a person's penalty will be; seen only while he charges it.</summary>
    private static void AddShotBar(SceneObject bottom, string tag, string piece, float edge, Color tint)
    {
        var bar = Rect(bottom, tag).Pin(0.5f, 0, 0, 222 + edge, 500 - 2 * edge, 40 - 2 * edge).Object;
        bar.Tag = tag;
        bar.Add<Image>(image => (image.Sprite, image.Color, image.CatchesPointer, image.Enabled) = (Ui(piece), tint, false, false));
    }

    /// <summary>A ring on the grass where a high ball comes down.</summary>
    private static SceneObject Mark()
    {
        var mark = new SceneObject("BallPrediction");
        mark.Add<Decal>(ring => (ring.Sprite, ring.Size, ring.Color) = (Resources.Need<Sprite>("Effects/ring"), new Vector2(2.4f), Style.Color("sun")));
        return mark;
    }

    private static RectTransform Rect(SceneObject below, string name) => (RectTransform)new SceneObject(name, below, flat: true).Transform;

    private static Sprite Ui(string piece) => Resources.Need<Sprite>("UI/" + piece);

    /// <param name="at">From the middle of the upper edge, to its own.</param>
    private static Image Piece(SceneObject below, string name, string? piece, Vector2 at, Vector2 size, Color tint) =>
        Rect(below, name).Pin(0.5f, 1, at.X, at.Y, size.X, size.Y).Object.Add<Image>(image =>
            (image.Sprite, image.Color, image.CatchesPointer) = (piece == null ? null : Ui(piece), tint, false));

    private static Label Words(SceneObject below, string name, Vector2 at, Vector2 size, Font font, float height, Color color, TextEffect? effect = null) =>
        Rect(below, name).Pin(0.5f, 1, at.X, at.Y, size.X, size.Y).Object.Add<Label>(label =>
            (label.Font, label.Size, label.Color, label.Effect) = (font, height, color, effect));
}
