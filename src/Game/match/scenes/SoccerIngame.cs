namespace Sevens.Match;

/// <summary>
/// The scene "Soccer Ingame": everything that a match finds when it begins. The teams are not there yet: the manager makes them in its first frame.
/// </summary>
public static class SoccerIngame
{
    public const string Name = "Soccer Ingame";

    public static void Register()
    {
        Formations.Register();
        StateSets.Register();
        CaptainIndicator.Register();
        Scenes.Register(Name, Build);
    }

    internal static void Build(SceneBuilder scene)
    {
        // The manager is made first, so that its first frame comes before everybody else's.
        var managers = scene.Add("Managers");
        managers.Tag = "Managers";
        var manager = new SceneObject("SimpleGameManager", managers).Add<SimpleGameManager>();

        var pitch = new Pitch(scene);
        var hud = new MatchHud(managers);
        var ball = MatchBall.AddTo(scene);
        Goals.AddTo(scene, ball);
        var cameras = Cameras.AddTo(scene.Add("Cameras"), ball.Transform);
        AddHelpers(managers, pitch);
        Phases.AddTo(manager.Object, pitch, hud, cameras);
        SetUp(manager, pitch, hud);
        OutsideArrows.AddTo(hud.Canvas);
        manager.touchControls = manager.touchControlsEasy = new TouchPad(managers, managers.GetBelow<TouchInputHandler>()!).Controls;
        Tuning.Apply("Managers", managers);
        AddPowerUps(scene);
        AddGround(scene);
    }

    private static void SetUp(SimpleGameManager manager, Pitch pitch, MatchHud hud)
    {
        manager.playerTemplate = Persons.Footballer();
        manager.goalkeeperTemplate = Persons.Goalkeeper();
        manager.refereeTemplate = Persons.Referee();
        manager.homeDefault = Resources.Need<ScriptableCountry>("Countries/Argentina");
        manager.awayDefault = Resources.Need<ScriptableCountry>("Countries/Dinamarca");
        (manager.areaCollider1, manager.areaCollider2) = (pitch.PenaltyAreas[0], pitch.PenaltyAreas[1]);
        (manager.courtBoundsBottomLeft, manager.courtBoundsTopRight) = (pitch.Corners[0], pitch.Corners[1]);

        manager.tiempos = hud.Periods;
        manager.runningBar = [.. hud.RunningBars];
        manager.UiNumbers = [.. hud.Numbers];
        manager.UiNames = [.. hud.Names];
        manager.runningBarColorsByPlayer = MatchHud.PeopleColors;
    }

    /// <summary>Those that the match has one of and finds by what they are.</summary>
    private static void AddHelpers(SceneObject managers, Pitch pitch)
    {
        new SceneObject("VideoPlayer", managers).Add<VideoPlayerInstance>();
        var helpers = new SceneObject("Helpers", managers);
        helpers.Add<IAManager>();
        helpers.Add<GameStats>();
        helpers.Add<BallPhysics>(physics => physics.Floor = pitch.Floor);
        helpers.Add<BallEffects>();
        helpers.Add<GameSoundManager>();
        helpers.Add<replayManager>();
        helpers.Add<pauseGame>();
        helpers.Add<controllersManager>();
        helpers.Add<TouchInputHandler>();
    }

    /// <summary>One of each kind for a team; the other team gets a copy.</summary>
    private static void AddPowerUps(SceneBuilder scene)
    {
        var holder = scene.Add("PowerUp");
        holder.Tag = "PowerUp";
        holder.Add<PowerUp_Speed>().image = Icon("speed");
        holder.Add<PowerUp_Tackle>().image = Icon("tackle");
        holder.Add<PowerUp_SuperShoot>().image = Icon("super_shoot");
        holder.Add<PowerUp_PowerBar>().image = Icon("bar");
        holder.Add<PowerUp_Area>().image = Icon("double_goal");
        holder.Add<PowerUp_Test2>();
        holder.Add<PowerUp_Test3>();
        Tuning.Apply("PowerUp", holder);

        static Texture Icon(string kind) => Resources.Need<Texture>("Icons/power_" + kind);
    }

    private static void AddGround(SceneBuilder scene)
    {
        var distance = scene.Add<Decal>("FreeKickDistance", ring => (ring.Sprite, ring.Size) = (Resources.Need<Sprite>("Effects/ring"), new Vector2(24)));
        distance.Tag = "freekickdistance";

        Ground.AddTo(scene.Add("Place"), "EstadioMediodia");
    }
}
