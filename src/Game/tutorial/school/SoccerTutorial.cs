namespace Sevens.Tutorial;

/// <summary>The scene "Soccer Tutorial" (Ball school): the match scene with two outfielders a side, the lesson phases and the coach's screens.</summary>
public static class SoccerTutorial
{
    public const string Name = "Soccer Tutorial";

    /// <summary>Text keys, and commands that begin with "-". Every command needs a text after it.</summary>
    private static readonly string[] script =
    [
        Line(1), Line(3), Line(2), "-walk",
        Line(5), "-run",
        Line(7), Line(8), Line(9), "-pass",
        Line(11), "-dodgetwist",
        Line(12), "-dodgejump",
        Line(16), "-slidetackle",
        "school/question", "-easymobile",
        Line(17), "-goal",
        Line(19), "-endtext",
    ];

    /// <summary>Parts of the match HUD that the lessons do without: score, clock and power-ups.</summary>
    private static readonly string[] hiddenHud = ["home", "away", "time", "home meters", "away meters", "PowerUpContainerLeft", "PowerUpContainerRight"];

    /// <summary>The camera shows the far corner with its stand while the coach talks.</summary>
    private static readonly Vector3 talkView = new(54, 0, 40);

    /// <summary>From the target to the close-up camera: far enough to show both men of the pass lesson.</summary>
    private static readonly Vector3 closeUpOffset = new(0, 23, -44);

    public static void Register() => Scenes.Register(Name, Build, "Models");

    private static string Line(int number) => "tutorial text " + number;

    private static void Build(SceneBuilder scene)
    {
        OwnTeam.SetCopyAsHome(); // the lessons are played in the first kit
        var manager = SoccerIngame.BuildMatch(scene);
        manager.tutorial = true;
        manager.p2Human = false;
        manager.foulEnable = false;
        manager.onlyPenalty = false;
        var managers = manager.Object.Parent!;
        var hud = managers.GetBelow<HUDManager>(hidden: true)!.Object;
        hud.Get<CanvasGroup>()!.Alpha = 1; // there is no intro that fades it in
        foreach (string name in hiddenHud)
            ScreenLayout.FindPlace(hud, name).Object.Tag = "tutorialhide";
        var signs = managers.GetBelow<UIEffects>(hidden: true)!;
        foreach (var sign in new[] { signs.hitHomeSprite, signs.hitAwaySprite, signs.shootHomeSprite, signs.shootAwaySprite })
            sign.Object.Tag = "tutorialhide"; // they belong on the team plates, which are hidden too
        HideOpponentsPlate(hud);
        var camera = managers.GetBelow<replayManager>(hidden: true)!.cameraManager.GetCamera("MainCamera")!.Object;
        camera.Get<GameCamera1>()!.targetOffset = closeUpOffset;
        camera.Add<VhsFilter>(filter => filter.Enabled = false);

        var school = new SceneObject("School", managers);
        school.Add<LearnerSeat>();
        school.Add<LessonPrompts>();
        school.Add<BorrowedSettings>();
        var tutorial = manager.tutorialManager = school.Add<TutorialManager>(tutorial =>
        {
            tutorial.text = [.. script];
            tutorial.pause = managers.GetBelow<pauseGame>(hidden: true)!;
        });

        var phases = new SceneObject("Lessons", manager.Object);
        var talk = phases.Add<GameManagerState_TutorialTalk>(talk =>
        {
            talk.CanvasUI = hud;
            talk.transformRef = new SceneObject("TalkView", school) { Transform = { Position = talkView } }.Transform;
        });
        SchoolScreens.AddTo(school, tutorial, talk, phases.Add<GameManagerState_ChooseControlls>());
        AddLesson<GameManagerState_TutorialWalk>();
        AddLesson<GameManagerState_TutorialRun>();
        AddLesson<GameManagerState_TutorialPass>();
        AddLesson<GameManagerState_TutorialDodge>();
        AddLesson<GameManagerState_TutorialDodgeSlideTackle>();
        var slide = AddLesson<GameManagerState_TutorialSlideTackle>();
        AddLesson<GameManagerState_TutorialGoal>();

        // The match builds its touch pad in its first frame.
        tutorial.CallLater(0, () => SchoolScreens.AddSlideArrow(slide, manager.GetTouchInputHandler()!.defense!));

        T AddLesson<T>() where T : Lesson, new() => phases.Add<T>(lesson => lesson.CanvasUI = hud);
    }

    /// <summary>The pause hint stands there. The match switches the plate on by itself, so it is made transparent.</summary>
    private static void HideOpponentsPlate(SceneObject hud) => ScreenLayout.FindPlace(hud, "right person").Object.Add<CanvasGroup>(group => group.Alpha = 0);
}
