namespace Sevens.Tutorial;

/// <summary>
/// One exercise of the tutorial. It takes the footballers it does not need out of the rosters, shows its instruction, watches real play
/// for success, praises for a moment and returns to the coach. A failed try starts it again behind a fade.
/// </summary>
public abstract class Lesson : GameManagerState
{
    /// <summary>The match HUD.</summary>
    public SceneObject CanvasUI = null!;

    /// <summary>The exercise's own progress; after success, the seconds of praise that are left.</summary>
    protected float counter;

    /// <summary><see cref="Challenge"/> during the exercise, <see cref="Done"/> after success.</summary>
    protected Action? onUpdate;

    private bool hasFailed;

    /// <summary>The complete rosters, put back when the lesson ends.</summary>
    private GamePlayer[][] playersAux = [];

    /// <summary>The footballer whom the player controls.</summary>
    protected GamePlayer Learner => playersAux[0][1];

    protected GamePlayer Partner => playersAux[0][2];

    protected GamePlayer Opponent => playersAux[1][1];

    protected Ball Ball => game.ball;

    protected TouchInputHandler Touch => game.GetTouchInputHandler()!;

    protected static TutorialManager Tutorial => TutorialManager.instance;

    /// <summary>The event on which the commentator names the exercise.</summary>
    protected abstract string Announcement { get; }

    /// <summary>The analytics step for passing it.</summary>
    protected abstract string Step { get; }

    /// <summary>Key of the advice after a failed try; null if the lesson cannot fail.</summary>
    protected virtual string? Advice => null;

    /// <summary>The footballer who takes part besides the learner, if any.</summary>
    protected virtual GamePlayer? OtherMan => null;

    /// <summary>Places the ball, the footballers and the camera.</summary>
    protected abstract void SetUp();

    /// <summary>The sign's text with the button pictures of a controller type.</summary>
    protected abstract string Instruction(int controller);

    /// <summary>Runs every frame until the exercise is passed or failed.</summary>
    protected abstract void Challenge();

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        playersAux = [[.. game.players[0]], [.. game.players[1]]];
        Bench(Partner, Opponent, playersAux[1][2]);
        Tutorial.pause.activePause = true; // also after a restart during the praise
        ShowTouchControls(true);
        counter = 0;
        onUpdate = Challenge;
        SetUp();
        EventManager.TriggerEvent(Announcement);
        SetText(Tutorial.ControllerTypeNumber);
        Tutorial.board.Advise(hasFailed ? Advice : null);
    }

    private void Bench(params ReadOnlySpan<GamePlayer> footballers)
    {
        foreach (var player in footballers)
        {
            if (player == OtherMan)
                continue;
            player.Object.Active = false;
            game.players[player.team][player.iidd] = null!;
        }
    }

    public override void Leave()
    {
        base.Leave();
        Ball.rb.IsKinematic = false;
        CanvasUI.Active = true;
        ShowTouchControls(false);
        for (int team = 0; team < 2; team++)
            playersAux[team].CopyTo(game.players[team], 0);
        Partner.Object.Active = Opponent.Object.Active = playersAux[1][2].Object.Active = true;
    }

    protected override void OnFrame() => onUpdate?.Invoke();

    public override void SetControllerType(int type)
    {
        if (onUpdate != Done)
            SetText(type);
    }

    private void SetText(int controller) => Tutorial.SetTutorialSign(Instruction(controller), green: false);

    // ---- passed or failed

    /// <param name="praise">Key of the text on the green sign.</param>
    protected void Succeed(string praise = "great")
    {
        counter = Tutorial.doneTime;
        onUpdate = Done;
        Learner.Rest();
        Tutorial.SetTutorialSign(Texts.Get(praise), green: true);
        Tutorial.board.Advise(null);
    }

    private void Done()
    {
        counter -= Time.Delta;
        if (counter >= 0)
            return;
        TutorialManager.TrackTutorialProgress(Step, onlyInFTUE: true);
        game.SetState<GameManagerState_TutorialTalk>(null);
    }

    /// <typeparam name="T">This lesson's own class.</typeparam>
    protected void StartAgain<T>() where T : Lesson
    {
        hasFailed = true;
        game.SetState<GameManagerState_OutOfBounds>(null);
        Fade.Instance.Activate(() => game.SetState<T>(null), startOff: true);
    }

    /// <summary>Whether the ball has touched a touchline, a goal line or a goal.</summary>
    protected static bool IsLine(Collider collider) => (Layers.Lines & (1u << collider.Object.Layer)) != 0;

    // ---- for setting up

    /// <summary>Stands a footballer on a spot of the pitch's long axis, whatever he was doing in the last try.</summary>
    /// <param name="facing">+1 looks towards the right goal, -1 towards the left one.</param>
    protected static void Stand(GamePlayer player, float x, int facing)
    {
        player.Transform.Position = new Vector3(x, 0, 0);
        player.CancelCalls(nameof(player.GoAuto));
        player.Rest();
        player.facingDirection = new Vector3(facing, 0, 0);
        player.LookAlong(player.facingDirection);
        player.RefillEnergy();
    }

    /// <summary>Puts the ball at the feet of a footballer who is to dribble it.</summary>
    protected void GiveBall(GamePlayer carrier)
    {
        Ball.rb.IsKinematic = false;
        Ball.SetState<BallState_Loose>(null);
        PlaceBall(carrier.Transform.Position);
        Ball.SetState<BallState_Dribbling>(FSMData.Carrier(carrier));
        carrier.SetState<GamePlayerState_TutorialDribbling>(null);
    }
}
