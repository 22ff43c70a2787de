namespace Sevens.Tutorial;

/// <summary>The tutorial's resting phase: the pitch is empty and the coach reads the script, one line per press, until a command starts a lesson.</summary>
public class GameManagerState_TutorialTalk : GameManagerState
{
    /// <summary>Where footballers wait out of sight, and the metres between them: on one spot they would push each other away.</summary>
    private const float ParkingZ = -1000, ParkingGap = 2;

    /// <summary>The canvas of the coach's screens.</summary>
    public SceneObject IntroUI = null!;

    /// <summary>The match HUD.</summary>
    public SceneObject CanvasUI = null!;

    /// <summary>What the coach says.</summary>
    public Label text = null!;

    /// <summary>What the camera looks at meanwhile.</summary>
    public Transform transformRef = null!;

    /// <summary>The screen with the medal. It replaces the dialogue box for the last text.</summary>
    public SceneObject farewell = null!;

    public Label farewellText = null!;

    private Action? onUpdate;

    private static TutorialManager Tutorial => TutorialManager.instance;

    private bool IsListening => Enabled && onUpdate == CheckInput;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        IntroUI.Active = CanvasUI.Active = true;
        Fade.Instance.Activate(AfterFade, startOff: false);
        game.ball.rb.IsKinematic = true;
        Tutorial.SetTutorialSign("", green: false);
        onUpdate = null;
        ClearPitch();
    }

    private void AfterFade()
    {
        ClearPitch(); // again: in the scene's first frame the match wakes the learner and the camera turns to the ball
        onUpdate = CheckInputNull;
        Say(Tutorial.Advance());
        CanvasUI.Active = false;
        Tutorial.StartTalking();
    }

    private void ClearPitch()
    {
        game.gameCamera.SetTargetObject(transformRef);
        foreach (var player in game.players.SelectMany(static side => side).Where(static player => player.Exists()))
        {
            player.Transform.Position = new Vector3(ParkingGap * (game.maxPlayer * player.team + player.iidd), 0, ParkingZ);
            player.CancelCalls(nameof(player.GoAuto));
            player.Rest();
        }
    }

    public override void Leave()
    {
        base.Leave();
        Tutorial.StopTalking();
        game.ball.rb.IsKinematic = false;
        EventManager.TriggerEvent(GameEvents.TutorialFinishTalk);
        Fade.Instance.Activate(() => CanvasUI.Active = true, startOff: true);
    }

    protected override void OnFrame() => onUpdate?.Invoke();

    // Presses count only once the coach can be read: the curtain is open and his box has arrived.
    private void CheckInputNull()
    {
        if (game.gameInput[0] != null && !transitionVideoManager.Instance.playing && !Tutorial.IsBoxMoving)
            onUpdate = CheckInput;
    }

    // Clicks arrive through the screen's buttons.
    private void CheckInput()
    {
        if (Controls.Player(0).Pressed("Back") && !farewell.Active)
            Skip();
        else if (Controls.Player(0).AnyPressed || Controls.AnyPressed && !Controls.KeyPressed(Key.MouseLeft))
            ReadOn();
    }

    /// <summary>Asks whether to leave the tutorial.</summary>
    public void Skip()
    {
        if (IsListening)
            Tutorial.AskToLeave(this);
    }

    public void ReadOn()
    {
        if (!IsListening)
            return;
        string line = Tutorial.Advance();
        Say(line);
        if (line != "")
            EventManager.TriggerEvent(GameEvents.TutorialTalk);
        else
            Controls.LetGo(); // the press that starts a lesson is no pass or slide in it
    }

    private void Say(string line)
    {
        if (line == "")
            return; // the last words stay on the box while it slides away
        text.Text = line;
        if (!Tutorial.IsAtEndText)
            return;
        farewellText.Text = line;
        farewell.Active = true;
        Tutorial.screen.Active = false;
    }
}
