namespace Sevens.App;

/// <summary>The striped background of the menu. Both background pieces are one of these, and show the colours of the current screen.</summary>
public sealed class ScreenGround : Component
{
    /// <summary>Easing rate of a colour change, per second.</summary>
    private const float BlendSpeed = 14;

    private const float StripeShade = 0.93f;

    private static readonly Look red = new("#E9503A", "#E2452F"), green = new("#2B9B57", "#228E4C"), lagoon = new("#178FA8", "#12849C"),
        wood = new("#A8642F", "#9C5B29"), sea = new("#3567B5", "#2D5CA8"), versus = new("#3E8FCC", "#3886C2", IsSplit: true);

    public Image ground = null!, stripes = null!, split = null!;

    private string screen = "";
    private Look look = red;

    internal static void Register()
    {
        Scenes.Register(nameof(ComponentUIID.blue_background), Build);
        Scenes.Register(nameof(ComponentUIID.green_background), Build);
    }

    /// <summary>Tints the background until the screen changes; null brings the screen's own colour back.</summary>
    public static void Tint(Color? color, bool atOnce = false)
    {
        foreach (var shown in Scenes.FindAll<ScreenGround>())
        {
            shown.FollowScreen();
            shown.look = color is { } tint ? new Look(tint, Color.Lerp(Color.Black, tint, StripeShade), false) : LookOf(shown.screen);
            if (atOnce)
                shown.Blend(1);
        }
    }

    // Not a MenuPiece: the ground neither slides nor fades, or the empty window would show between two screens.
    private static void Build(SceneBuilder scene)
    {
        var canvas = Canvas.Make("Ground");
        canvas.IsBackdrop = true;
        canvas.Object.Active = false;
        var layout = ScreenLayout.Build("menu_ground", canvas.Object);
        canvas.Object.Add<ScreenGround>(it =>
        {
            it.ground = layout.Find<Image>("ground");
            it.stripes = layout.Find<Image>("stripes");
            it.split = layout.Find<Image>("split");
        });
    }

    private static Look LookOf(string screen) => screen switch
    {
        nameof(ScreensUIID.screen_player_progress) => wood,
        nameof(ScreensUIID.screen_world_tour) => sea,
        _ when screen.Contains("_vs") || screen.Contains("_local_") => versus,
        _ when screen.Contains("_season_") || screen.Contains("_tournament_") => green,
        _ when screen.Contains("_customization_") || screen.Contains("_link_or_new") || screen.EndsWith("_new", StringComparison.Ordinal) => lagoon,
        _ => red,
    };

    protected override void OnEnabled()
    {
        screen = "";
        FollowScreen();
        if (Scenes.FindAll<ScreenGround>().Find(other => other != this) is { } before)
        {
            ground.Color = before.ground.Color;
            stripes.Color = before.stripes.Color;
            split.Color = before.split.Color;
        }
        else
        {
            Blend(1);
        }
    }

    protected override void OnFrame()
    {
        FollowScreen();
        Blend(MathF.Min(1, Time.RealDelta * BlendSpeed));
    }

    private void FollowScreen()
    {
        if (Object.GetAbove<LoadMultipleScenes>()?.GetCurrentSceneName() is { } now && now != screen)
        {
            screen = now;
            look = LookOf(now);
        }
    }

    private void Blend(float share)
    {
        ground.Color = Color.Lerp(ground.Color, look.Ground, share);
        stripes.Color = Color.Lerp(stripes.Color, look.Stripes, share);
        split.Color = split.Color.Faded(float.Lerp(split.Color.A, look.IsSplit ? 1 : 0, share));
    }

    /// <param name="IsSplit">The left half is red, for two sides that meet.</param>
    private sealed record Look(Color Ground, Color Stripes, bool IsSplit)
    {
        public Look(string ground, string stripes, bool IsSplit = false) : this(Color.Parse(ground), Color.Parse(stripes), IsSplit) { }
    }
}
