namespace Sevens.PlayerStates;

/// <summary>
/// The throw-in: holds the ball, lets a human pick the receiver and charge, and releases when the animation reaches its
/// "kick" tag. Tuned in "content/Match/tuning.json".
/// </summary>
public class GamePlayerState_Lateral : GamePlayerState_AimedRestart
{
    /// <summary>Metres within which a person may point at another team-mate than the receiver.</summary>
    private const float Reach = 22;

    /// <summary>Ball height in metres at which the receiver meets the throw.</summary>
    private const float ChestHeight = 1.2f;

    public float chargeTime = 2;
    public float chargeMultiplier = 1;
    [Tuned] public float minStrength;
    [Tuned] public float maxStrength;

    /// <summary>Upward speed of the throw, in m/s.</summary>
    public float yStrength = 5;

    /// <summary>Seconds for which the computer holds the ball.</summary>
    public float iaTimeToRelease = 2;

    protected float chargeTimeLeft;

    /// <summary>The throw animation has begun.</summary>
    protected bool release;

    /// <summary>The previous receiver, skipped by the next switch.</summary>
    protected GamePlayer playerSelected = null!;

    private bool isIA;

    /// <param name="data">From <see cref="FSMData.ThrowIn"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        var manager = player.manager;
        player.animator.FadeTo("throwIn Idle");
        player.SetCannontTouchBall();
        release = false;
        chargeTimeLeft = chargeTime;
        manager.SendTeamToDefWaypoints(player.otherteam);

        ball.StopBall();
        ball.SetGravity(false);
        ball.rb.IsKinematic = true;
        ball.Transform.SetParent(player.rightHand);
        ball.Transform.LocalPosition = Vector3.Zero;

        playerPass = playerSelected = data!.gamePlayerData!;
        player.LookAtPoint(playerPass.Transform.Position);

        isIA = false;
        OnControlChanged();
    }

    public override void OnControlChanged()
    {
        bool wasIA = isIA;
        isIA = player.manager.IsTeamIA(player.team);
        if (isIA != wasIA)
            timeCounter = isIA ? iaTimeToRelease : player.manager.autoReleaseLongTime;
        if (!isIA)
        {
            GiveToPeople(sharesWithOther: true);
            return;
        }

        CancelCalls(nameof(LateCameraPass));
        player.manager.gameCamera.SetTargetObject(ball.Transform);
    }

    public override void Leave()
    {
        base.Leave();
        
        // Pushed or called off before the throw: he drops the ball.
        if (ball.Transform.Parent == player.rightHand)
        {
            ball.ballPlayerFollow.UnparentBall();
            NextBallState();
        }

        if (player.manager.CurrentState is GameManagerState_OutOfBounds)
            player.manager.SetState<GameManagerState_PlayOn>(null);
    }

    protected override GamePlayer? NextReceiver()
    {
        var manager = player.manager;
        GamePlayer? next = null;
        float least = float.MaxValue;
        foreach (var mate in manager.GetPlayers(player.team))
        {
            if (mate.iidd == 0 || mate == player || mate == playerPass || mate == playerSelected || mate.PlayerInput is Input_Human)
                continue;
            float distance = (mate.Transform.Position - player.Transform.Position).Flat().LengthSquared();
            if (distance < least)
            {
                next = mate;
                least = distance;
            }
        }

        return next;
    }

    protected override void OnFrame()
    {
        CountDown();
        player.LookAtPoint(playerPass.Transform.Position);
        if (!isIA)
            FollowPerson();
        if (!release && timeCounter < 0)
            BeginThrow();
        else if (release && player.animator.HasTag("kick"))
            Throw();
    }

    private void FollowPerson()
    {
        KeepBothInView();
        var before = playerPass;
        if (!release)
            OnChangeButton();
        if (playerPass != before)
            playerSelected = before;
        var person = player.PlayerInput;
        if (!release && (person.GetButtonDown("shot") || person.GetButtonDown("pass") || person.GetButtonDown("lob")))
        {
            var stick = player.GetControlsVec();
            if (stick != Vector3.Zero && PassAim.FindNearest(player, playerPass, stick.Normalized(), Reach) is { } meant && meant != playerPass)
                Change(meant);
            timeCounter = -1;
        }

        if (!release || !person.GetButton("shot") && !person.GetButton("pass") && !person.GetButton("lob"))
            return;

        // Holding a button during the wind-up charges the throw.
        chargeTimeLeft = MathF.Max(chargeTimeLeft - Time.Delta * chargeMultiplier, 0);
        player.UpdateBar(1 - chargeTimeLeft / chargeTime);
    }

    private void BeginThrow()
    {
        release = true;
        playerPass.mover.MoveFunction = StandStill; // or he would run out of the way of the ball
        player.animator.SetTrigger("PassSteal");
        player.shootingBarBackground.Active = !isIA;
        player.UpdateBar(0);
    }

    private void Throw()
    {
        var way = (playerPass.Transform.Position - ball.Transform.Position).Flat();
        float flight = Ball.TimeToPosition(ball.Transform.Position.Y, yStrength, Physics.Gravity.Y, ChestHeight);

        // A person may have brought his receiver near: a throw of the minimum would fly over his head, to the opponent behind him.
        float strength = Math.Clamp(way.Length() / flight, isIA ? minStrength : 0, maxStrength);
        if (!isIA)
            strength = float.Lerp(strength, maxStrength, 1 - chargeTimeLeft / chargeTime);
        ball.ballPlayerFollow.UnparentBall();
        ball.SetState<BallState_Loose>(null);
        ball.LeaveGround(); // it has counted as lying there since StopBall
        ball.SetVelocity(way.Normalized() * strength + Vector3.UnitY * yStrength);

        if (playerPass.CurrentState!.CanBeSwitchTo())
            playerPass.SetState<GamePlayerState_RecivePass>(FSMData.Landing(ball.getPositionToTime(ball.GetTimeToPosition(ChestHeight))));
        player.SetState<GamePlayerState_AfterShot>(null);
    }
}
