namespace Sevens.PlayerStates;

/// <summary>Waits behind a dead ball and chooses the kick; a kicking state then plays it.</summary>
public class GamePlayerState_FreeKick : GamePlayerState
{
    /// <summary>Seconds from leaving this state until open play resumes.</summary>
    private const float PlayGoesOn = 1;

    /// <summary>Seconds before the kick can be taken.</summary>
    public float delay = 1;

    protected Action? OnUpdate;
    protected float delayCounter;

    /// <summary>Seconds until the kick is taken automatically.</summary>
    protected float timeCounter;

    private readonly List<Trail> trails = [];
    private GameManagerState? setPiece;

    /// <summary>He is leaving for the kick that he chose, not because he was called off.</summary>
    protected bool decides;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        trails.Clear();
        Scenes.FindAll(trails);
        foreach (var trail in trails)
            trail.Clear();

        timeCounter = player.manager.autoReleaseTime;
        delayCounter = delay;
        ChooseDecider();
        player.animationDemo.ModoAtk(true);
        player.mover.SetFacingBall();
        player.mover.SetMovementMethod(-1);
        player.mover.SetAnimationMethod(0);
        player.rb.IsKinematic = true; // or a friend could shove him away from the ball
        Wait();
    }

    /// <summary>Runs when he starts his run-up, or when he is pushed or called off: then the ball is free for everybody.</summary>
    public override void Leave()
    {
        base.Leave();
        player.rb.IsKinematic = false;
        if (!decides)
            ball.SetState<BallState_Loose>(null);
        var manager = player.manager;
        if (manager.tutorial)
            return;
        if (manager.CurrentState is GameManagerState_PenalTopDown)
        {
            manager.SetState<GameManagerState_PenaltiesOn>(FSMData.Penalty(player));
        }
        else if (manager.CurrentState is GameManagerState_PenaltiesOn shootOut)
        {
            shootOut.SetTimer(5);
        }
        else if (manager.CurrentState is GameManagerState_PlayOn or GameManagerState_FreeKick or GameManagerState_GoalKick or GameManagerState_Corner or GameManagerState_SimplePenaltiesOn)
        {
            // In any other phase, such as half-time, play must not resume.
            setPiece = manager.CurrentState;
            if (setPiece is GameManagerState_SimplePenaltiesOn)
                CallLater(Time.Step, PlayOnAfterPenalty);
            else
                CallLater(PlayGoesOn, CallPlayOn);
        }
    }

    protected override void OnFrame()
    {
        delayCounter -= Time.Delta;
        timeCounter -= Time.Delta;
        ball.StopBall();
        Wait();
        if (delayCounter < 0)
            Decide();
    }

    // Runs the human or AI decision. The ball stays dead during the run-up, so that nobody nearer can take it.
    private void Decide()
    {
        decides = true;
        OnUpdate!();
        decides = false;
        if (!Enabled && player.CurrentState is not GamePlayerState_Kicking)
            ball.SetState<BallState_Loose>(null);
    }

    private void Wait()
    {
        player.rb.Velocity = Vector3.Zero;
        player.LookAtBall();
        player.animationDemo.GoIdle();
    }

    public override bool CanBeSwitchTo() => false;

    public override void OnPlayStopped() => player.GoOn();

    public override void OnControlChanged()
    {
        var manager = player.manager;
        ChooseDecider();
        if (manager.IsTeamIA(player.team) || player.PlayerInput is Input_Human)
            return;
        manager.SwitchPlayerTo(player, manager.GetTeamInputID(player.team, 0), goAuto: false, ignoreBallDribbler: true);
        delayCounter = delay;
        timeCounter = MathF.Max(timeCounter, manager.autoReleaseTime);
    }

    private void ChooseDecider() => OnUpdate = player.manager.IsTeamIA(player.team) ? IAUpdate : HumanUpdate;

    /// <summary>Waits for a kick button. At the timeout he lobs to a team-mate.</summary>
    protected virtual void HumanUpdate()
    {
        CheckTimerUI(timeCounter);
        if (timeCounter >= 0)
            player.OnLooseInput(forceShowBar: true, buttonDown: false, cannotCancel: true);
        else
            LobToMate(); // without a held button, a shot would be a tap at the next opponent's feet
    }

    protected virtual void IAUpdate()
    {
        if (Chance.Float(0, 1.00001f) < 0.05f)
        {
            player.SetState<GamePlayerState_LooseBallStrike>(FSMData.Shot(showsBar: true));
            return;
        }

        LobToMate();
    }

    private void LobToMate()
    {
        // The aim point picks the receiver: in his own half for a goal kick, in the opponents' half for a free kick.
        int ahead = player.iidd == 0 ? -player.courtSide : player.courtSide;
        var aim = new Vector3(ahead * (15 + Chance.Float(0, 15)), 0, Chance.Float(-35, 35));
        player.SetState<GamePlayerState_LooseLobbing>(FSMData.Lob(player.manager.GetClosetPlayerToPoint(player.team, aim, player)));
    }

    // At a penalty the second counts from the kick. The penalty camera stays that long, and so shows the ball's flight and the save.
    private void PlayOnAfterPenalty()
    {
        if (player.CurrentState is GamePlayerState_Kicking { IsReleased: false })
            CallLater(Time.Step, PlayOnAfterPenalty);
        else
            CallLater(PlayGoesOn, CallPlayOn);
    }

    /// <summary>Resumes open play, unless the phase has changed meanwhile.</summary>
    protected void CallPlayOn()
    {
        var manager = player.manager;
        if (manager.CurrentState == setPiece)
            manager.SetState<GameManagerState_PlayOn>(null);
    }
}
