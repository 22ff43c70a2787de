namespace Sevens.Presentation;

/// <summary>
/// The goal replay: records snapshots of the last seconds and plays them back. During playback the match is frozen, and
/// footballers and ball are moved along their recorded paths. Tuned in "content/Match/tuning.json".
/// </summary>
public partial class replayManager : Component
{
    /// <summary>Seconds after a set piece that are skipped, because footballers are teleported then.</summary>
    private const float AfterInterruption = 2;

    /// <summary>Seconds before the goal that play in slow motion, and the speed there.</summary>
    private const float SlowBeforeGoal = 1;

    private const float SlowSpeed = 0.5f;

    /// <summary>Seconds before and after a moment over which the ball's path is averaged for the cameras.</summary>
    private const float CameraSmoothing = 0.4f;

    private static readonly GameSlot<replayManager?> instance = new();

    // ---- set by the scene

    /// <summary>
    /// Seconds between snapshots. A replay lasts this times <see cref="MaxRecords"/>; tuning.json sets both.
    /// </summary>
    [Tuned] public float recordInterval;

    [Tuned] public int MaxRecords;

    /// <summary>Extra seconds before recording starts.</summary>
    public float initialDelay = 1;

    /// <summary>The "replay" label on the screen.</summary>
    public SceneObject replayIndicator = null!;

    public controllersManager controllersMan = null!;
    public MatchFreeze freeze = null!;
    public CameraManager cameraManager = null!;

    /// <summary>The replay cameras follow this point. It moves along the ball's path, but gently, and sets off before a shot.</summary>
    public Transform focus = null!;

    /// <summary>The replay cameras; one that faces the goal is picked at random.</summary>
    public List<string> cameraTag = ["replayCam1", "replayCam2"];

    // ---- runtime state

    private readonly Action record, play, stopReplay;
    private Action? onUpdate;
    private Routine? preparing;

    /// <summary>Seconds since the last snapshot.</summary>
    private float ticCounter;

    private int recordIndex;
    private bool noRecord;
    private bool endsCovered;
    private Action? AfterReplayAction;

    public replayManager()
    {
        record = Record;
        play = Play;
        stopReplay = StopReplay;
    }

    /// <summary>Null until recording has started.</summary>
    public static replayManager? Instance => instance.Value;

    public bool IsPlaying => onUpdate == play;

    private static SimpleGameManager gameManager => SimpleGameManager.Instance;

    // ---- lifecycle

    protected override void OnFirstFrame() => Prepare();

    protected override void OnEnabled()
    {
        EventManager.StartListening(GameEvents.Welcome, OnWelcome);
        EventManager.StartListening(GameEvents.Corner, OnInterrupt);
        EventManager.StartListening(GameEvents.Lateral, OnInterrupt);
        EventManager.StartListening(GameEvents.PenaltyKick, OnInterrupt);
        EventManager.StartListening(GameEvents.GoalKick, OnInterrupt);
        EventManager.StartListening(GameEvents.KickOff, OnInterrupt);
        EventManager.StartListening(GameEvents.Goal, OnGoal);
    }

    protected override void OnDisabled()
    {
        EventManager.StopListening(GameEvents.Welcome, OnWelcome);
        EventManager.StopListening(GameEvents.Corner, OnInterrupt);
        EventManager.StopListening(GameEvents.Lateral, OnInterrupt);
        EventManager.StopListening(GameEvents.PenaltyKick, OnInterrupt);
        EventManager.StopListening(GameEvents.GoalKick, OnInterrupt);
        EventManager.StopListening(GameEvents.KickOff, OnInterrupt);
        EventManager.StopListening(GameEvents.Goal, OnGoal);
    }

    private void OnWelcome(EventData data) => Prepare();

    private void Prepare()
    {
        preparing?.Stop();
        preparing = StartRoutine(StartStates());
    }

    private IEnumerator<Wait> StartStates()
    {
        yield return Wait.Seconds(0.5f + initialDelay);
        instance.Value = this;
        MakeRings();
        noRecord = false;
        ticCounter = 0;
        onUpdate = record;
    }

    protected override void OnPhysicsStep() => onUpdate?.Invoke();

    protected override void OnFrame()
    {
        if (!IsPlaying)
        {
            if (gameManager.debugMode && Controls.KeyPressed(Key.T))
                StartReplay(null, transitionInEnd: true);
            return;
        }

        for (int id = 0; id < controllersMan.connectedCount; id++)
        {
            if (Controls.Player(id).AnyPressed)
            {
                recordIndex = Newest;
                ticCounter = 0;
            }
        }
    }

    // ---- playback

    /// <summary>Stops recording until the next replay has ended.</summary>
    public void StopRecord() => noRecord = true;

    /// <param name="AfterReplay">Callback for the end of the replay.</param>
    /// <param name="transitionInEnd">End behind a screen transition.</param>
    public void StartReplay(Action? AfterReplay, bool transitionInEnd)
    {
        if (onUpdate == null || count == 0)
        {
            AfterReplay?.Invoke();
            return;
        }

        AfterReplayAction = AfterReplay;
        endsCovered = transitionInEnd;
        recordIndex = FirstToShow();
        ticCounter = 0;
        interruptedIdx = -1;
        foreach (var (player, _) in playerRecords)
        {
            if (!player.Exists())
                continue;
            player.enableAreaColliders(false);
            player.enableBlockColliders(false);
            player.HideControlledIndicator();
        }

        var ball = gameManager.ball;
        ball.NetOut();
        ball.StopBall();
        freeze.Stop(MatchFreeze.Reason.Replay); // disables the states of match, ball and footballers
        PutAt(recordIndex);

        string camera = ChooseCamera();
        cameraManager.changeToCam(camera);
        var follow = cameraManager.GetCamera(camera)!.Object.Get<CameraFollow>()!;
        follow.SetActiveTransform(focus);
        follow.Arrive();
        replayIndicator.Active = true;
        Time.Scale = gameManager.initialTimeScale;
        onUpdate = play;
        EventManager.TriggerEvent(GameEvents.StartReplay);
    }

    private string ChooseCamera()
    {
        float end = ballRecords[Newest].position.X;
        var fitting = cameraTag.FindAll(tag => cameraManager.GetCamera(tag)!.Object.Get<CameraFollow>()!.offset.X * end <= 0);
        return fitting[Chance.Show.Int(0, fitting.Count)];
    }

    private void Play()
    {
        if (ticCounter == 0)
        {
            Show(recordIndex);
            Time.Scale = gameManager.initialTimeScale * (IsJustBeforeGoal(recordIndex) ? SlowSpeed : 1);
        }

        if (recordIndex == Newest)
        {
            End();
            return;
        }

        ticCounter += Time.Delta;
        int next = Next(recordIndex);
        float share = Math.Min(ticCounter / recordInterval, 1);
        LeadBetween(recordIndex, next, share);
        focus.Position = SmoothedBall(recordIndex, share);
        if (!IsMomentOver)
            return;
        recordIndex = next;
        ticCounter = 0;
    }

    private void End()
    {
        if (!endsCovered)
            StopReplay();
        else if (!transitionVideoManager.Instance.playing)
            transitionVideoManager.Instance.PlayFastTransition(
                onFadeInComplete: null, onFadeOutBegin: stopReplay, onFadeOutComplete: null,
                numLoops: 0, showProgressBar: false, showInstructions: false, waitSeconds: 1);
    }

    public void StopReplay()
    {
        cameraManager.ReturnToMainCamera();
        replayIndicator.Active = false;
        freeze.GoOn(MatchFreeze.Reason.Replay);
        var ball = gameManager.ball;
        ball.NetOut();
        ball.SetGravity(true);
        ball.SetVelocity(Vector3.Zero);
        foreach (var (player, _) in playerRecords)
        {
            if (!player.Exists())
                continue;
            player.UpdateControllerIndicator();
            player.rb.Velocity = Vector3.Zero;
        }

        noRecord = false;
        onUpdate = record;
        AfterReplayAction?.Invoke();
    }
}
