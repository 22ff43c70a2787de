namespace Sevens.Match;

/// <summary>The HUD, built from "content/Screens/match.json": clock, score, meters, name plates and stamina bars.</summary>
internal sealed class MatchHud
{
    private const int People = 4;
    private const float RowHeight = 62;

    private readonly ScreenLayout screen;

    /// <param name="managers">Parent of the canvas; other code finds HUD parts by their path from it.</param>
    public MatchHud(SceneObject managers)
    {
        Canvas = Engine.Canvas.Make("Canvas", order: 1, managers).Object;
        Group = Canvas.Add<CanvasGroup>(group => group.Alpha = 0); // until the intro is over
        screen = ScreenLayout.Build("match", Canvas);
        Manager = Canvas.Add<HUDManager>(FillIn);
        Periods = ScreenLayout.FindPlace(Canvas, "periods");
        for (int i = 0; i < 3; i++)
            Periods.ChildAt(i).Object.Active = i == 0;
        foreach (string side in new[] { "left person", "right person" })
            AddPeople(ScreenLayout.FindPlace(Canvas, side));
        Manager.people = [.. RunningBars.Select(bar => (RectTransform)bar.Parent!.Parent!)];
        LetPointerThrough(Canvas);
    }

    public SceneObject Canvas { get; }
    public CanvasGroup Group { get; }
    public HUDManager Manager { get; }

    /// <summary>First half, second half, added time.</summary>
    public Transform Periods { get; }

    // One for each person who may play: four on side 0, then four on side 1.
    public List<RectTransform> RunningBars { get; } = [];
    public List<Label> Numbers { get; } = [];
    public List<Label> Names { get; } = [];

    /// <summary>
    /// Colours of players 1 to 4: blue, red, yellow, green. Also used for the rings under their footballers.
    /// </summary>
    public static Color[] PeopleColors => [Style.Color("lagoon"), Style.Color("tomato"), Style.Color("sun"), Style.Color("grass")];

    /// <summary>Makes a canvas transparent to touches and clicks, for the touch pad below it.</summary>
    public static void LetPointerThrough(SceneObject canvas)
    {
        var all = new List<Graphic>();
        canvas.GetAllBelow(all, hidden: true);
        all.ForEach(graphic => graphic.CatchesPointer = false);
    }

    private void FillIn(HUDManager hud)
    {
        hud.plate = screen.Find<Image>("home");
        hud.plate2 = screen.Find<Image>("away");
        hud.flag = screen.Find<Image>("home flag");
        hud.flag2 = screen.Find<Image>("away flag");
        hud.teamName = screen.Find<Label>("home name");
        hud.teamName2 = screen.Find<Label>("away name");
        hud.teamScore = screen.Find<Label>("home score");
        hud.teamScore2 = screen.Find<Label>("away score");
        hud.clockText = screen.Find<Label>("clock");
        hud.clockText.EvenDigits = true;
        hud.lastAttack = ScreenLayout.FindPlace(Canvas, "last attack").Object;
        hud.ballPrediction = LandingMark();
    }

    /// <summary>A ring on the grass where a high ball comes down.</summary>
    private static SceneObject LandingMark()
    {
        var mark = new SceneObject("BallPrediction") { Layer = Layers.Marker };
        mark.Add<Decal>(ring =>
        {
            ring.Sprite = Resources.Need<Sprite>("Effects/ring");
            ring.Size = new Vector2(2.4f);
            ring.Color = Style.Color("sun");
        });
        return mark;
    }

    /// <param name="lowest">The row defined in the layout; the other three are cloned above it.</param>
    private void AddPeople(RectTransform lowest)
    {
        lowest.Object.Add<CanvasGroup>(group => group.Alpha = 0); // until it has a name
        for (int i = 0; i < People; i++)
        {
            var row = i == 0 ? lowest : (RectTransform)lowest.Object.Clone(lowest.Object.Parent).Transform;
            row.AnchoredPosition += new Vector2(0, i * RowHeight);
            Numbers.Add(ScreenLayout.Find<Label>(row.Object, "number"));
            Names.Add(ScreenLayout.Find<Label>(row.Object, "person"));
            Names[^1].IsPlain = true;
            ScreenLayout.FindPlace(row.Object, "empty").Object.Active = false;
            var bar = ScreenLayout.FindPlace(row.Object, "strength");
            RunningBars.Add(bar.Pin(0, 0.5f, 0, 0, bar.Size.X, bar.Size.Y)); // it shrinks towards its left end
        }
    }

    /// <summary>Connects the power-up meters, which only developers see because a full one grants nothing, and the goalkeepers' hold timers.</summary>
    public void AddMeters(GameStats stats)
    {
        SceneObject[] clubs = [ScreenLayout.FindPlace(Canvas, "home meters").Object, ScreenLayout.FindPlace(Canvas, "away meters").Object];
        foreach (var club in clubs)
            club.Active = DebugMode.IsOn && matchData.Instance.powerups;
        stats.RunningBar = Array.ConvertAll(clubs, club => ScreenLayout.Find<Image>(club, "running"));
        stats.TackleBar = Array.ConvertAll(clubs, club => ScreenLayout.Find<Image>(club, "tackles"));
        stats.SuperShootBar = Array.ConvertAll(clubs, club => ScreenLayout.Find<Image>(club, "shots"));

        SceneObject[] holds = [ScreenLayout.FindPlace(Canvas, "home hold").Object, ScreenLayout.FindPlace(Canvas, "away hold").Object];
        stats.TimeCounterText = Array.ConvertAll(holds, hold => ScreenLayout.Find<Label>(hold, "seconds"));
        Canvas.Add<HoldTimer>(timer => timer.signs = holds);
    }
}
