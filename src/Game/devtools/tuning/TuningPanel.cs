namespace Sevens.DevTools;

/// <summary>The debug buttons of a match and the panel of the <see cref="TuningTable"/>. It takes only the mouse, so a pad plays on meanwhile.</summary>
public sealed class TuningPanel : Component
{
    /// <summary>Rows that fit the screen's height.</summary>
    private const float RowsOnScreen = 27;

    private const int ManySteps = 10;

    private static readonly string[] groups = [.. TuningTable.Entries.Select(static entry => entry.Marker.Group).Where(static group => group != "").Distinct()];

    public TuningTargets targets = null!;
    public AddGoal leftGoal = null!, rightGoal = null!;
    public EndTime endTime = null!;

    /// <summary>The group that is shown; null while the panel is closed.</summary>
    public string? group;

    private Vector3 gravity;

    // In pixels: the height of a row, and where the next thing is drawn.
    private float unit;
    private Vector2 at;

    /// <summary>Adds the tools to a match that is being built, if the game runs with "--debug".</summary>
    internal static void AddTo(SimpleGameManager match, Collider floor, SceneObject ball, SceneObject cameras)
    {
        if (!DebugMode.IsOn)
            return;

        match.debugMode = true;
        var holder = new SceneObject("Debug");
        var tools = new SceneObject("Tools", holder) { Active = false };
        holder.Add<ActivateOnDebug>(it => it.child = tools);
        var physics = holder.Add<PhysicsManager>(it =>
        {
            it.groundPM = floor.Material;
            it.ballPM = ball.Get<Collider>()!.Material;
        });
        tools.Add<PowerUpKeys>();
        tools.Add<TuningPanel>(panel =>
        {
            panel.targets = new TuningTargets { Match = match, Physics = physics, MatchCamera = cameras.GetBelow<GameCamera1>(hidden: true) };
            panel.leftGoal = tools.Add<AddGoal>();
            panel.rightGoal = tools.Add<AddGoal>(static goal => goal.right = true);
            panel.endTime = tools.Add<EndTime>();
        });
    }

    // All other values go with their scene; gravity belongs to the physics world.
    protected override void OnCreated() => gravity = Physics.Gravity;

    protected override void OnDestroyed() => Physics.Gravity = gravity;

    protected override void OnDebugGui()
    {
        unit = Game.Current.Platform.ScreenSize.Y / RowsOnScreen;
        DebugGui.FontSize = unit * 0.56f;
        DebugGui.Color = Color.White;
        DebugGui.Align = new Vector2(0, 0.5f);
        at = new Vector2(0, 4 * unit);
        if (Button("Tuning", 3))
            group = group == null ? groups[0] : null;
        if (Button("Goal left", 3))
            leftGoal.OnClick();
        if (Button("Goal right", 3))
            rightGoal.OnClick();
        if (Button("End half", 3))
            endTime.OnClick();
        if (group != null)
            DrawTable();
    }

    private void DrawTable()
    {
        NewLine();
        foreach (string name in groups)
        {
            if (Button(name == group ? $"[{name}]" : name, 3.2f))
                group = name;
        }

        foreach (var entry in TuningTable.Entries)
        {
            if ((entry.Marker.Group == group || entry.Marker.Group == "") && entry.Read(targets) is { } value)
                DrawRow(entry, value);
        }
    }

    private void DrawRow(TuningEntry entry, float value)
    {
        NewLine();
        if (entry.Marker is DebuggableFunction)
        {
            if (Button(entry.Marker.name, 8))
                entry.Set(targets, 1);
            return;
        }

        DebugGui.Box(Next(8), entry.Marker.ShortName);
        DebugGui.Box(Next(3.2f), entry.Describe(value));
        foreach (var (text, steps) in new[] { ("--", -ManySteps), ("-", -1), ("+", 1), ("++", ManySteps) })
        {
            if (Button(text, 1.2f))
                entry.Step(targets, steps);
        }
    }

    private bool Button(string text, float units) => DebugGui.Button(Next(units), text);

    private Rect Next(float units)
    {
        var area = new Rect(at.X + 2, at.Y, units * unit - 2, unit - 2);
        at.X += units * unit;
        return area;
    }

    private void NewLine() => at = new Vector2(0, at.Y + unit);
}
