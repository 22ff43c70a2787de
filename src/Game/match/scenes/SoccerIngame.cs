/*
 * Registers the match scene and assembles it when it is loaded. Register announces the templates
 * and passes Build as the scene's builder; Build delegates to BuildMatch, which returns the
 * manager for callers that extend the scene. BuildMatch creates the manager, then pitch, HUD, ball
 * and cameras, and passes these to the helpers, phases and UI that refer to them. Tuning comes
 * after the components it changes, and a final check rejects entries that were not used.
 */
namespace Sevens.Match;

/// <summary>
/// Builds the match scene "Soccer Ingame". The teams are not part of it: the manager spawns them in its first frame.
/// </summary>
public static class SoccerIngame
{
    public const string Name = "Soccer Ingame";

    /// <summary>In the order of the shop's stadium list.</summary>
    public static readonly string[] Stadiums = ["EstadioMediodia", "EstadioTarde", "EstadioNoche", "EstadioNocheLlueve", "EstadioNieve"];

    public static void Register()
    {
        Formations.Register();
        // Registers the templates that StateSets.Load asks for while the scene is built.
        StateSets.Register();
        CaptainIndicator.Register();
        Scenes.Register(Name, Build, "Models");
    }

    internal static void Build(SceneBuilder scene) => BuildMatch(scene);

    /// <summary>Also the base of the tutorial scene.</summary>
    internal static SimpleGameManager BuildMatch(SceneBuilder scene)
    {
        // The manager is created first, so that its OnFirstFrame runs before all others.
        var managers = scene.Add("Managers");
        managers.Tag = "Managers";
        var manager = new SceneObject("SimpleGameManager", managers).Add<SimpleGameManager>();

        var pitch = new Pitch(scene);
        var hud = new MatchHud(managers);
        var ball = MatchBall.AddTo(scene);
        Goals.AddTo(scene, ball);
        var cameras = Cameras.AddTo(scene.Add("Cameras"), ball.Transform);
        // Must come before the phases, which look up the controllers and the pause component below
        // "Managers".
        AddHelpers(managers, manager, pitch, hud, cameras);
        Phases.AddTo(manager.Object, pitch, hud, cameras);
        SetUp(manager, pitch, hud);
        ShootOut.AddTo(hud.Canvas, manager);
        OutsideArrows.AddTo(hud.Manager);
        var touchCanvas = Canvas.Make("TouchCanvas", order: 0, managers).Object;
        manager.touchControls = TouchPad.AddTo(touchCanvas, isSimplified: false);
        manager.touchControlsEasy = TouchPad.AddTo(touchCanvas, isSimplified: true);
        // Reaches everything below "Managers", hidden objects included, so the components named in
        // the file must have been added by now. "Replay" is a second key for the same tree, and
        // its values win where both set a field.
        Tuning.Apply("Managers", managers);
        Tuning.Apply("Replay", managers);
        TuningPanel.AddTo(manager, pitch.Floor, ball, cameras.Object);
        PowerUps.AddTo(scene, hud.Canvas);
        AddGround(scene);
        CameraTshirtNumber.AddTo(scene);
        // Building the state templates applies their tuning keys. It has to happen before the
        // check below, which would otherwise report those keys as unused and throw.
        StateSets.Load();
        Tuning.CheckNothingIsLeft();
        return manager;
    }

    private static void SetUp(SimpleGameManager manager, Pitch pitch, MatchHud hud)
    {
        manager.playerTemplate = Persons.Footballer();
        manager.goalkeeperTemplate = Persons.Goalkeeper();
        manager.refereeTemplate = Persons.Referee();
        manager.homeDefault = Resources.Need<ScriptableCountry>("Countries/Argentina");
        manager.awayDefault = Resources.Need<ScriptableCountry>("Countries/Dinamarca");
        // Index 0 is the left area, 1 the right one.
        manager.areaCollider1 = pitch.PenaltyAreas[0];
        manager.areaCollider2 = pitch.PenaltyAreas[1];
        manager.courtBoundsBottomLeft = pitch.Corners[0];
        manager.courtBoundsTopRight = pitch.Corners[1];

        manager.tiempos = hud.Periods;
        // The spreads give the manager collections of its own, in the HUD's order.
        manager.runningBar = [.. hud.RunningBars];
        manager.UiNumbers = [.. hud.Numbers];
        manager.UiNames = [.. hud.Names];
        manager.runningBarColorsByPlayer = MatchHud.PeopleColors;
    }

    /// <summary>Adds the managers that exist once per match and are found by type.</summary>
    private static void AddHelpers(SceneObject managers, SimpleGameManager manager, Pitch pitch, MatchHud hud, CameraManager cameras)
    {
        MatchSigns.AddTo(managers);
        AddFade(managers);
        Overlays.AddTo(managers, hud.Manager);
        var helpers = new SceneObject("Helpers", managers);
        helpers.Add<IAManager>(team => team.manager = manager);
        // GameStats is passed to the HUD's AddMeters as its set-up step, which connects the meters
        // with the statistics.
        helpers.Add<GameStats>(hud.AddMeters);
        helpers.Add<ShotOnTarget>();
        helpers.Add<BallPhysics>(physics => physics.Floor = pitch.Floor);
        helpers.Add<BallEffects>();
        helpers.Add<GameSoundManager>();
        helpers.Add<GetSavedData>();
        // Kept in a variable, like the controllers below, because the replay manager needs both;
        // they must be created before it.
        var freeze = helpers.Add<MatchFreeze>();
        // One assignment serves two users: the cameras get the same component that is passed to
        // the replay and the pause screens.
        var controllers = cameras.controlMan = helpers.Add<controllersManager>(static seats => seats.inGame = true);
        helpers.Add<replayManager>(replay =>
        {
            replay.replayIndicator = AddReplayMark(managers);
            replay.focus = new SceneObject("ReplayFocus", managers).Transform;
            replay.cameraManager = cameras;
            replay.controllersMan = controllers;
            replay.freeze = freeze;
        });
        PauseScreens.AddTo(managers, helpers, controllers, cameras, hud.Group);
        helpers.Add<TouchInputHandler>();
        helpers.Add<VibrationManager>();
        helpers.Add<EffectsManager>(EffectTemplates.SetUp);
    }

    private static SceneObject AddReplayMark(SceneObject managers)
    {
        // Order 3 places the mark between the touch controls at 0 and the fade at 5.
        var mark = Canvas.Make("Replay", order: 3, managers).Object;
        mark.Active = false;
        ScreenLayout.Build("match_replay", mark);
        return mark;
    }

    private static void AddFade(SceneObject managers)
    {
        // Has the highest order of the canvases made here, so the fade covers the touch controls
        // and the replay mark.
        var black = RectTransform.Make("Fade", Canvas.Make("FadeCanvas", order: 5, managers).Object).Fill().Object;
        black.Add<Image>(image =>
        {
            // Starts fully transparent, and does not catch the pointer, so the full-screen image
            // neither hides the match nor blocks input.
            image.Color = Color.Clear;
            image.CatchesPointer = false;
        });
        // The curtain is a child of the fade's image and holds two layouts; the badge comes from
        // the second. It is switched off once both are built, and Fade keeps references to the
        // curtain and its badge.
        var curtain = RectTransform.Make("Curtain", black).Fill();
        ScreenLayout.Build("transition", curtain.Object);
        var badge = ScreenLayout.Build("match_curtain", curtain.Object).Place("badge");
        curtain.Object.Active = false;
        black.Add<Fade>(fade =>
        {
            fade.curtain = curtain;
            fade.badge = badge;
        });
    }

    /// <summary>How far opponents keep from a corner: the quarter of a ring that lies on the pitch. Its object stands at the corner and looks inwards.</summary>
    private static void AddCornerDistance(SceneBuilder scene)
    {
        // Shares the constant of the match rules, so the drawn arc follows if that distance
        // changes.
        const float Radius = GameManagerState.RoomAtFreeKick;
        var distance = scene.Add("FreeKickDistance");
        distance.Tag = "freekickdistance";
        var quarter = new SceneObject("Quarter", distance);
        // Half the radius centres the square decal so that one of its corners lies on the object's
        // origin. With a radius of 8 it is centred at (4, 0, 4) and covers 0 to 8 in x and z.
        quarter.Transform.LocalPosition = new Vector3(Radius, 0, Radius) / 2;
        quarter.Add<Decal>(static arc =>
        {
            var ring = Resources.Need<Sprite>("Effects/ring").Texture;
            // Cuts one quarter out of the ring's texture: for 256 by 256 pixels, the rectangle
            // starts at (128, 0) and measures 128 by 128.
            arc.Sprite = new Sprite(ring, new Rect(ring.Width / 2f, 0, ring.Width / 2f, ring.Height / 2f));
            arc.Size = new Vector2(Radius);
            arc.Color = Color.White.Faded(0.25f);
        });
    }

    private static void AddGround(SceneBuilder scene)
    {
        AddCornerDistance(scene);

        scene.Add<stadiumManager>("Place", place =>
        {
            // Copies the names, so a change to the manager's list leaves the shared array as it
            // is. The order must stay that of the shop's list.
            place.stadiumNames = [.. Stadiums];
            place.InstantiateStadium = true;
        });
    }
}
