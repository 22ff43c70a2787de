namespace Sevens.Match;

/// <summary>The goal sequence: celebration on the goal camera, replay, then the kick-off. Tuned in "content/Match/tuning.json".</summary>
public class GameManagerState_Goal : GameManagerState
{
    /// <summary>Seconds of celebration on the goal camera; any button skips it.</summary>
    public float CHEER_TIME = 2;

    /// <summary>Seconds between the goal and the cheer.</summary>
    public float showTime = 1.7f;

    public CanvasGroup Hud = null!;
    [Tuned] public float hudFadeInTime;
    [Tuned] public float hudFadeOutTime;
    public CameraManager camMan = null!;

    public GoalCelebration celebration = null!;

    protected float timeCounter;

    /// <summary>The side that scored.</summary>
    protected int teamGoal;

    protected bool show;

    /// <summary>The replay or the kick-off has been started.</summary>
    protected bool goalActionEjecuted;

    protected controllersManager controllersMan = null!;

    /// <summary>After an own goal he belongs to the conceding side.</summary>
    protected GamePlayer goalMaker = null!;

    private static string CameraOf(GamePlayer scorer) => scorer.team == 1 ? "GameCamera5" : "GameCamera6";

    /// <param name="data">From <see cref="FSMData.Goal"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        goalMaker = data!.gamePlayerData!;
        teamGoal = data.intData;
        controllersMan = Scenes.Find<controllersManager>()!;
        camMan.preActivateCam(CameraOf(goalMaker));
        Tweens.Fade(Hud, 0, hudFadeOutTime);
        game.StopPlay();
        timeCounter = showTime;
        show = goalActionEjecuted = false;
        Disappoint(game.players[1 - teamGoal][0]);
        EventManager.TriggerEvent(GameEvents.Goal, goalMaker, game.ball.Transform.Position.X <= 0 ? 1 : 0);
        foreach (var player in game.players[teamGoal])
            Cheer(player);
    }

    private static void Disappoint(GamePlayer goalkeeper)
    {
        if (goalkeeper.animator.HasTag("Save"))
        {
            // He is diving: the animation trigger takes effect when he has landed.
            goalkeeper.animator.SetTrigger("Defeat");
            return;
        }

        goalkeeper.animator.FadeTo(Chance.Int(0, 5) switch { 0 => "Defeat", 1 => "Disappointed", 2 => "Yelling", _ => "Dismissing" });
        goalkeeper.rb.Velocity = Vector3.Zero;
        goalkeeper.LookAlong(-Vector3.UnitZ); // face the camera, which shows him after an own goal
        goalkeeper.SetState<GamePlayerState_WaitAnimation>(FSMData.Animation("defeat", then: () => goalkeeper.SetState<GamePlayerState_Auto>(null)));
    }

    private void Cheer(GamePlayer player)
    {
        player.HideControlledIndicator();
        player.rb.Velocity *= Vector3.UnitY;
        if (player == goalMaker)
        {
            player.SetState<GamePlayerState_GoalCheer>(null);
            return;
        }

        Rally(player);
    }

    public override void Leave()
    {
        base.Leave();
        celebration.End();
        Tweens.Fade(Hud, 1, hudFadeInTime);
        game.hudManager.clearInfo();
        foreach (var player in game.players[teamGoal])
            player.ShowControlledIndicator();
    }

    protected override void OnFrame()
    {
        timeCounter -= Time.Delta;
        if (!show)
        {
            if (timeCounter >= 0)
                return;
            ShowScorer();
        }

        if (timeCounter < 0 && !goalActionEjecuted)
        {
            StartRoutine(replayManager.Instance.Exists() ? StartReplay() : KickOff());
            goalActionEjecuted = true;
        }

        if (!goalActionEjecuted && IsSkipped())
            timeCounter = 0;
    }

    private void ShowScorer()
    {
        show = true;
        timeCounter = CHEER_TIME;

        // Stop recording, so that the replay keeps the moves before the goal.
        replayManager.Instance?.StopRecord();
        game.videoInstance.PlayVideo(1, false);
        CutTo(goalMaker, isOwnGoal: goalMaker.team != teamGoal);
    }

    /// <summary>Shows him on the goal camera. After a shoot-out he is the one who decided it.</summary>
    public void CutTo(GamePlayer scorer, bool isOwnGoal)
    {
        camMan.changeToCam(CameraOf(scorer));
        var follow = camMan.GetCamera(CameraOf(scorer))!.Object.Get<CameraFollow>()!;
        follow.target = scorer.Transform;
        follow.Enabled = !isOwnGoal; // after an own goal he is drawn where the cut finds him
        celebration.Begin(scorer, isOwnGoal);
        follow.shift = celebration.Shift;
        follow.Arrive();
    }

    private bool IsSkipped()
    {
        for (int id = 0; id < controllersMan.connectedCount; id++)
        {
            if (Controls.Player(id).AnyPressed)
                return true;
        }

        return false;
    }

    private IEnumerator<Wait> StartReplay()
    {
        Fade.Instance.Speed = 1;
        Fade.Instance.StayCounter = 0.5f;
        Fade.Instance.Activate(() => StartRoutine(ReplayWhenUnpaused()), startOff: true, showsBadge: true);
        yield return Wait.NextFrame;
    }

    // The fade can end in the very frame of a pause. The pause takes no input during a replay, so the two would wait for each other.
    private IEnumerator<Wait> ReplayWhenUnpaused()
    {
        var replay = replayManager.Instance!;
        while (replay.freeze.StandsStill)
            yield return Wait.NextFrame;
        celebration.End();
        replay.StartReplay(MiddleKickOff, transitionInEnd: true);
    }

    /// <summary>Starts the kick-off; also the replay's end callback.</summary>
    public void MiddleKickOff() => StartRoutine(KickOff());

    private IEnumerator<Wait> KickOff()
    {
        yield return Wait.NextFrame;
        game.MiddleKickOff(teamGoal);
        yield return Wait.Seconds(1);
        EventManager.TriggerEvent(GameEvents.KickOff, intData: 1 - teamGoal);
        game.videoInstance.PlayVideo(0, false);
        yield return Wait.Seconds(1.25f);
        game.MiddleKickOffPartTwo(teamGoal);
    }
}
