namespace Sevens.PlayerStates;

/// <summary>The penalty taker. The first penalty against a human waits for the tutorial hint on how to dive, and for his answer.</summary>
public partial class GamePlayerState_PenaltyKick : GamePlayerState_FreeKick
{
    /// <summary>Seconds for which the hint is shown at least.</summary>
    private const float HintStays = 4;

    // Seconds until the kick is allowed: while the hint must stay, and after it is dismissed.
    private const float PauseDuringHint = 1;
    private const float PauseAfterHint = 1.5f;

    /// <summary>Seconds for which the computer lets a person choose his dive at all later penalties.</summary>
    private const float PauseForDive = 2;

    public bool showBar;

    /// <summary>From now on a press counts.</summary>
    public bool MayKick => waitTimerForTutorial <= 0 && delayCounter < 0;

    /// <summary>1: part of the shoot-out.</summary>
    protected int comingFromPenalties;

    /// <summary>The opposing goalkeeper's input.</summary>
    protected GameInput goalieInput => player.manager.GetPlayers(player.otherteam)[0].PlayerInput;

    protected float waitTimerForTutorial;

    /// <summary>Timeout in seconds after which the hint ends without input.</summary>
    private float timeForHint;

    /// <param name="data">From <see cref="FSMData.PenaltyKick"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        var manager = player.manager;
        comingFromPenalties = data!.intData;
        timeCounter = manager.autoReleaseLongTime;
        player.mover.SetRunning(false);
        player.rb.Velocity = Vector3.Zero;
        ball.LastPlayerTouched = player;
        waitTimerForTutorial = 0;
        manager.showingPenaltyTutorial = false;
        if (manager.IsTeamIA(player.team) && !manager.IsTeamIA(player.otherteam))
            delayCounter = PauseForDive;
        if (manager.IsTeamIA(player.otherteam) || manager.FirstPenaltyTutorial)
            return;

        waitTimerForTutorial = HintStays;
        timeForHint = manager.autoReleaseLongTime;
        manager.showingPenaltyTutorial = manager.FirstPenaltyTutorial = true;
    }

    public override void Leave()
    {
        ShowHint(false);
        base.Leave();
    }

    protected override void OnFrame()
    {
        if (Fade.Instance.IsStaying) // a shoot-out begins behind the curtain: nobody would see the hint, or even the kick
            return;

        ShowHint(player.manager.showingPenaltyTutorial && goalieInput is Input_Human);
        if (waitTimerForTutorial > 0)
        {
            waitTimerForTutorial -= Time.Delta;
            delayCounter = PauseDuringHint;
            player.LookAtBall();
            return;
        }

        var manager = player.manager;
        if (manager.showingPenaltyTutorial)
        {
            timeForHint -= Time.Delta;
            if (timeForHint > 0 && goalieInput is Input_Human && IsIdle(goalieInput))
            {
                delayCounter = PauseAfterHint;
                timeCounter = manager.autoReleaseLongTime;
            }
            else
            {
                manager.showingPenaltyTutorial = false;
                manager.penaltyTutorial?.Get<Animator>()?.SetTrigger("endtutorial");
            }
        }

        base.OnFrame();
    }

    private bool IsIdle(GameInput person) =>
        person.GetAxis("Horizontal") == 0 && person.GetAxis("Vertical") == 0 && !person.GetButtonDown("pass")
        && player.manager.GetPlayers(player.otherteam)[0].CurrentState is not GamePlayerState_PenaltyDefense { HasChosen: true };

    /// <summary>Tells a goalkeeper's person how to dive.</summary>
    private void ShowHint(bool show)
    {
        if (player.manager.penaltyTutorial is not { } hint || hint.Get<Image>()!.Enabled == show)
            return;
        hint.Get<Image>()!.Enabled = show;
        var text = hint.GetBelow<Label>(hidden: true)!;
        text.Enabled = show;
        if (show)
            text.Text = ButtonHint.For(goalieInput.GetId(), "match/save hint", "move");
    }

    /// <summary>Kicks when "shot" is held, or with a tap when the person's time is up.</summary>
    protected override void HumanUpdate()
    {
        if (!player.PlayerInput.GetButton("shot") && timeCounter >= 0)
            return;
        if (timeCounter < 0)
            player.PlayerInput.gesture.Set(AimWhenTimeIsUp(), isSwipe: true); // replaces the stale gesture of his last shot
        player.SetState<GamePlayerState_LooseBallPenalty>(FSMData.Shot(showsBar: showBar, cannotCancel: true, then: GoOn));
        TellKick();
    }

    // At random if he has not moved the target: two idle people would otherwise shoot at the middle of the goal for ever, where the idle
    // goalkeeper stands.
    private Vector3 AimWhenTimeIsUp()
    {
        var aim = TouchInputHandler.AimOfStick(player);
        return aim.X == 0 ? aim with { X = Chance.Float(-1, 1) } : aim;
    }

    protected override void IAUpdate()
    {
        player.SetState<GamePlayerState_LooseBallStrike>(FSMData.Shot(charged: Chance.Float(0.1f, 0.45f), then: player.Rest));
        TellKick();
    }

    private void TellKick() => EventManager.TriggerEvent(GameEvents.KickPenalty, player, comingFromPenalties);

    /// <summary>Callback after the kick: plays on during a match, or waits in a shoot-out.</summary>
    private void GoOn()
    {
        if (player.manager.CurrentState is not (GameManagerState_PlayOn or GameManagerState_GoalKickPrepare or GameManagerState_GoalKick))
            player.Rest();
        else
            player.GoOn();
    }
}
