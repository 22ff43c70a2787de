/*
 * Builds the tutorial's screens from layouts and writes their parts into the fields of the
 * tutorial manager, its board, the talk and choice states and the pause, which use them from then
 * on. AddTo runs while the scene is built and calls the private builders in a set order, because
 * they hand objects on through those fields. AddSlideArrow is called separately, since the touch
 * pad it hangs on exists only after the match's first frame. Clicks are wired here straight to
 * methods of those objects, and the class keeps no state of its own.
 */
namespace Sevens.Tutorial;

/// <summary>Builds the tutorial's screens from "content/Screens/lesson*.json": sign, dialogue, choice of controls, medal, pause and the question before leaving.</summary>
internal static class SchoolScreens
{
    // Canvas orders. The black fade between lessons has 5.
    private const int SignOrder = 2, CoachOrder = 4, PauseOrder = 10;

    /// <summary>Canvas units that hide the dialogue box, and its speed in units per game second.</summary>
    private const float SlideWay = 900, SlideSpeed = 2400;

    /// <summary>
    /// Needs tutorial.pause to be set already, together with its controllersMan and pauseMenu: the
    /// question copies the first and the last step destroys the second.
    /// </summary>
    public static void AddTo(SceneObject school, TutorialManager tutorial, GameManagerState_TutorialTalk talk, GameManagerState_ChooseControlls choice)
    {
        // The board comes first, because AddSign and AddDialogue write into tutorial.board and
        // would fail on null.
        tutorial.board = school.Add<LessonBoard>();
        // Dialogue, farewell and choice share this canvas. At order 4 it lies over the sign (2)
        // and under the black fade (5), while pause and question (10) stay above the fade.
        talk.IntroUI = Canvas.Make("Coach", CoachOrder, school).Object;
        AddSign(Canvas.Make("Sign", SignOrder, school).Object, tutorial);
        AddDialogue(tutorial, talk);
        AddFarewell(talk);
        AddChoice(talk.IntroUI, choice);
        tutorial.question = BuildQuestion(school, tutorial.pause);
        ReplacePauseMenu(school, tutorial.pause);
    }

    private static void AddSign(SceneObject canvas, TutorialManager tutorial)
    {
        var screen = ScreenLayout.Build("lesson_sign", canvas);
        tutorial.signBackground = screen.Find<Image>("sign");
        tutorial.signText = screen.Find<Label>("instruction");
        tutorial.signNormal = Style.Color("sun");
        tutorial.signDone = Style.Color("grass");
        tutorial.buttons = [screen.Place("PlayStation pad"), screen.Place("Xbox pad"), screen.Place("keyboard")];

        var board = tutorial.board;
        board.sign = screen.Object;
        board.signGroup = canvas.Add<CanvasGroup>();
        board.signText = tutorial.signText;
        board.check = screen.Place("check");
        board.advice = screen.Find<Label>("advice");
        board.pauseHint = screen.Place("pause").GetBelow<Label>(hidden: true)!;
        board.whileTrying = [screen.Place("device"), screen.Place("pause")];
        var dots = screen.Place("dots").Transform;
        // One image per child of "dots", in child order, so the layout decides how many there are.
        // A child without an Image would put a null into the array.
        board.dots = [.. Enumerable.Range(0, dots.ChildCount).Select(i => dots.ChildAt(i).Object.Get<Image>()!)];
        // Runs before OnClick adds the clear image to the pause button, so that image is not yet
        // there for this call to change.
        MatchHud.LetPointerThrough(canvas);
        OnClick(screen, "pause", () =>
        {
            // A click is ignored unless the controls are in play.
            if (Controls.InPlay)
                tutorial.pause.pausar();
        });
    }

    private static void AddDialogue(TutorialManager tutorial, GameManagerState_TutorialTalk talk)
    {
        var screen = ScreenLayout.Build("lesson", talk.IntroUI);
        tutorial.screen = screen.Object;
        tutorial.dtContainer = screen.FindPlace("box");
        // At 2400 units per second, the 900 units take 0.375 s of game time.
        tutorial.minDtHideYPosition = SlideWay;
        tutorial.moveDtSpeedIn = SlideSpeed;
        tutorial.moveDtSpeedOut = SlideSpeed;
        tutorial.board.heading = screen.Find<Label>("lesson");
        talk.text = screen.Find<Label>("words");
        MatchHud.LetPointerThrough(screen.Object);
        OnClick(screen, "read on", talk.ReadOn);
        OnClick(screen, "skip", talk.Skip);
        screen.Object.Active = false;
    }

    private static void AddFarewell(GameManagerState_TutorialTalk talk)
    {
        var screen = ScreenLayout.Build("lesson_complete", talk.IntroUI);
        talk.farewell = screen.Object;
        talk.farewellText = screen.Find<Label>("words");
        // The same handler as the dialogue's "read on", so a change to ReadOn affects both
        // screens.
        screen.Find<Button>("menu/go on").Clicked.Add(talk.ReadOn);
        screen.Object.Active = false;
    }

    private static void AddChoice(SceneObject canvas, GameManagerState_ChooseControlls choice)
    {
        var screen = choice.screen = ScreenLayout.Build("lesson_controls", canvas);
        // This group covers the whole screen, while Card gives each card a second one of its own
        // for the animator.
        choice.cards = screen.Object.Add<CanvasGroup>();
        HintBar.AddTo(screen.Object);
        choice.buttonEasy = Card(screen.Find<Button>("school/few"), choice.UseEasyControlls);
        choice.buttonNormal = Card(screen.Find<Button>("school/all"), choice.UseNormalControlls);
        screen.Object.Active = false;
    }

    /// <summary>
    /// Wires one card and returns the animator that holds its states "in" and "out". The card
    /// starts at alpha 0 and stays unseen until "in" raises it to 1 within 0.2 s.
    /// </summary>
    private static Animator Card(Button card, Action choose)
    {
        card.Clicked.Add(choose);
        card.Object.Add<CanvasGroup>(group => group.Alpha = 0);
        var appear = new PropertyClip("in", 0.2f).Fade("", (0, 0), (0.2f, 1));
        // Both keys are 0, so the card is gone at once and does not fade over the 0.1 s.
        var vanish = new PropertyClip("out", 0.1f).Fade("", (0, 0), (0.1f, 0));
        return card.Object.Add<Animator>(animator => animator.Controller = new AnimatorController
        {
            Name = card.Object.Name,
            States = [new AnimatorState { Name = "out", Properties = vanish }, new AnimatorState { Name = "in", Properties = appear }],
        });
    }

    private static menumessage BuildQuestion(SceneObject school, pauseGame pause)
    {
        var canvas = Canvas.Make("LeaveQuestion", PauseOrder, school).Object;
        canvas.Active = false;
        var screen = ScreenLayout.Build("lesson_question", canvas);
        var stay = screen.Find<Button>("menu/stay");
        // Inside the block, question is the lambda's parameter, the component being set up. The
        // outer variable gets its value only when Add returns, so OnRewind is wired after that.
        var question = canvas.Add<menumessage>(question =>
        {
            question.controllersMan = pause.controllersMan;
            question.inputDelay = 0.2f;
            question.text = screen.Find<Label>("school/leave question");
            question.text2 = screen.Find<Label>("school/leave text");
            question.Accept = screen.Find<Button>("menu/leave").Object.Add<buttonMenu>();
            question.Cancel = stay.Object.Add<buttonMenu>();
            question.Accept.ButtonAction.Add(pause.SalirDeTutor);
        });
        stay.Clicked.Add(question.OnRewind);
        // Ties going back to "stay", so backing out of the question does not leave the lesson.
        canvas.Add<BackButtonHandler>(back => back.Back = stay);
        return question;
    }

    /// <summary>The pause of a lesson has no teams and two options side by side.</summary>
    private static void ReplacePauseMenu(SceneObject school, pauseGame pause)
    {
        pause.pauseMenu.Destroy();
        var canvas = pause.pauseMenu = Canvas.Make("Pause", PauseOrder, school).Object;
        canvas.Active = false;
        canvas.Add<ReadsDevices>();
        var screen = ScreenLayout.Build("lesson_pause", canvas);
        pause.appearAnim = screen.Object.Add<AppearAnimation>();
        // Frees the figure from game time, which would freeze it whenever that stands still.
        screen.Find<Figure>("coach").RealTime = true;
        // The earlier entries belong to the menu destroyed above, so they go before the two new
        // options are added.
        pause.opciones.Clear();
        PauseScreens.AddOption(pause, screen.Find<Button>("pause/play on"), pause.volverAlJuego);
        PauseScreens.AddOption(pause, screen.Find<Button>("menu/leave"), pause.SalirDeTutor);
    }

    /// <summary>Points at the slide button of the touch pad; it is hidden with the pad's defence panel.</summary>
    public static void AddSlideArrow(GameManagerState_TutorialSlideTackle lesson, SceneObject defencePanel)
    {
        var screen = ScreenLayout.Build("lesson_slide_arrow", defencePanel);
        lesson.arrowForTutorial = screen.Place("arrow");
        lesson.arrowForTutorialText = screen.Place("controls/slide");
        lesson.arrowForTutorial.Active = lesson.arrowForTutorialText.Active = false;
        MatchHud.LetPointerThrough(screen.Object);
    }

    /// <summary>An invisible area for the mouse; pads and keys have their own button for it.</summary>
    private static void OnClick(ScreenLayout screen, string name, Action action)
    {
        var button = screen.Find<Button>(name);
        // Gives the pointer an area to hit without drawing anything.
        button.Object.Add<Image>(image => image.Color = Color.Clear);
        button.Object.Add<NoNavigableButton>();
        button.Clicked.Add(action);
    }
}
