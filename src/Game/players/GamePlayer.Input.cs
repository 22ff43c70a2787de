namespace Sevens.Players;

// Maps buttons to actions, with one method per situation. The first matching button wins.
public partial class GamePlayer
{
    /// <summary>Deflection of the on-screen joystick above which he sprints.</summary>
    private const float TouchSprint = 0.8f;

    // Animations for a goalkeeper who throws or drop-kicks the ball.
    private const string Throws = "Goalkeeper Pass";
    private const string DropKicks = "Goalkeeper Placing Ball";

    /// <summary>Input buffer: seconds for which a kick button pressed during a reception is remembered.</summary>
    private const float WishLasts = 0.5f;

    private static readonly string[] kicks = ["solvepass", "pass", "deeppass", "shot", "lob"];

    private string wish = "";
    private float wishedAt;

    /// <summary>True if a kick is waiting in the input buffer.</summary>
    public bool HasWish => wish != "" && Time.Now - wishedAt < WishLasts;

    /// <summary>Buffers kick buttons. Call during the receive animation, so that an early press is not lost.</summary>
    /// <param name="keeps">A wish lasts until this is no longer called: a trick takes longer than <see cref="WishLasts"/>.</param>
    public void HearWishes(bool keeps = false)
    {
        if (keeps && HasWish)
            wishedAt = Time.Now;
        foreach (string kick in kicks)
        {
            if (PlayerInput.GetButtonDown(kick))
            {
                wish = kick;
                wishedAt = Time.Now;
            }
        }
    }

    /// <summary>Input while dribbling, including a buffered kick.</summary>
    public void PlayerDribbleInput(bool isGrabbing)
    {
        string wished = HasWish ? wish : "";
        wish = "";
        if (Asks("solvepass"))
            SetState<GamePlayerState_Passing>(FSMData.Kick("solvepass"));
        else if (Asks("pass"))
            SetState<GamePlayerState_Passing>(FSMData.Pass());
        else if (!isGrabbing && Asks("deeppass"))
            SetState<GamePlayerState_DeepPass>(FSMData.DeepPass());
        else if (Asks("shot"))
            Shoot(FSMData.Shot());
        else if (Asks("lob"))
            SetState<GamePlayerState_Lobbing>(FSMData.Lob());
        else
            DodgeOrRun();

        bool Asks(string kick) => wished == kick || Pressed(kick);
    }

    public void PlayerDribbleTutorialInput(bool isGrabbing)
    {
        if (Pressed("solvepass"))
            SetState<GamePlayerState_Passing>(FSMData.Kick("solvepass"));
        else if (Pressed("pass"))
            SetState<GamePlayerState_Passing>(FSMData.Pass());
        else if (Pressed("lob"))
            SetState<GamePlayerState_Lobbing>(FSMData.Lob());
        else
            DodgeOrRun();
    }

    /// <param name="isGrabbing">He holds the ball in his hands.</param>
    public void GoalkeeperDribbleInput(bool isGrabbing)
    {
        if (Pressed("deeppass") && isGrabbing)
            SetState<GamePlayerState_DeepPassGK>(FromHands("deeppass", Throws));
        else if (Pressed("deeppass"))
            SetState<GamePlayerState_Passing>(FromHands("solvepass", Throws));
        else if (Pressed("pass"))
            SetState<GamePlayerState_Passing>(FromHands("pass", Throws));
        else if (Pressed("shot"))
            Shoot(FromHands("shot", DropKicks));
        else if (Pressed("lob"))
            SetState<GamePlayerState_Lobbing>(FromHands("lob", DropKicks));
    }

    private FSMData FromHands(string button, string animation)
    {
        rb.Velocity = Vector3.Zero;
        return FSMData.Kick(button).FromHands(animation);
    }

    // Starts a shot. With the full controls, the gesture then decides between shot, pass and lob.
    private void Shoot(FSMData data)
    {
        if (manager.easyMobileControllers)
            SetState<GamePlayerState_Shooting>(data);
        else
            SetState<GamePlayerState_SolveKicking>(data);
    }

    private void DodgeOrRun()
    {
        if (!Pressed("jump") || manager.GetTouchInputHandler() is { SpinAndJumpWithOneButton: true })
            PlayerRunInput();
        else if (mover.isRunning)
            TryToDodge();
        else
            TryToDodgeAir();
    }

    /// <summary>Input while the ball is loose.</summary>
    /// <param name="forceShowBar">Always show the charge bar.</param>
    /// <param name="buttonDown">React to the press only; otherwise a held button counts too.</param>
    /// <param name="cannotCancel">The kick is not cancelled by what happens to the ball.</param>
    public void OnLooseInput(bool forceShowBar, bool buttonDown, bool cannotCancel)
    {
        var ball = manager.ball;
        bool inReach = AwaitsCross || Vector3.DistanceSquared(Transform.Position, ball.Transform.Position) < maxLooseKickingDistance;
        bool mayKick = inReach && ball.shootingAllowed;
        if (GetInputButton("shot", buttonDown))
        {
            if (!mayKick)
                TryToPushHit();
            else if (manager.easyMobileControllers)
                SetState<GamePlayerState_LooseBallStrike>(Kick("shot"));
            else
                SetState<GamePlayerState_SolveLooseInput>(Kick("shot"));
        }
        else if (GetInputButton("lob", buttonDown))
        {
            if (mayKick)
                SetState<GamePlayerState_LooseLobbing>(Kick("lob"));
        }
        else if (!SendGoalkeeperOut())
        {
            // From a dead ball a through ball is charged, like every other kick.
            string? button = PassButton(buttonDown) ?? (forceShowBar && PlayerInput.GetButton("deeppass") ? "deeppass" : null);
            if (mayKick && button != null)
            {
                if (button == "deeppass")
                    SetState<GamePlayerState_LooseDeepPass>(Kick(button));
                else
                    SetState<GamePlayerState_LoosePassing>(Kick(button));
            }
            else if (inReach && PlayerInput.GetButtonUp("deeppass"))
            {
                SetState<GamePlayerState_LooseDeepPass>(FSMData.DeepPass(cannotCancel));
            }
        }

        PlayerRunInput();

        FSMData Kick(string action) => FSMData.Kick(action, showsBar: forceShowBar, cannotCancel: cannotCancel);
    }

    /// <summary>A cross of his side is in the air. He may go for it from any distance, and keeps his person until it comes down.</summary>
    public bool AwaitsCross => manager.ball.wasCenter && manager.ball.LastPlayerTouched is { } crosser && crosser != this && crosser.team == team;

    private string? PassButton(bool buttonDown) => GetInputButton("solvepass", buttonDown) ? "solvepass" : GetInputButton("pass", buttonDown) ? "pass" : null;

    /// <summary>Input while the opponents have the ball.</summary>
    public void OnNotTeamPossession()
    {
        SendGoalkeeperOut();
        if (PlayerInput.GetButtonUp("tackle"))
            Slide();
        else if (Pressed("push"))
            TryToPushHit();
        else if (Pressed("steal"))
            SetState<GamePlayerState_Tackle>(null);
        else
            PlayerRunInput();
    }

    private void Slide()
    {
        manager.GetTouchInputHandler()?.AimSlide(PlayerInput);
        SetState<GamePlayerState_SlideTackling>(null);
    }

    // Only in open play: at a penalty it would break off a team-mate's dive.
    private bool SendGoalkeeperOut()
    {
        if (!Pressed("gkrush") || manager.CurrentState is not GameManagerState_PlayOn || manager.GetPlayers(team)[0] is not { } keeper || keeper.CurrentState is GamePlayerState_Chase || !keeper.CurrentState!.CanBeSwitchTo())
            return false;
        keeper.SetState<GamePlayerState_Chase>(FSMData.Chase(manager.ball.Dribbler, mayTackle: true, sentBy: PlayerInput.GetId()));
        return true;
    }

    public void PlayerRunInput() => mover.SetRunning(WantsToRun);

    public bool WantsToRun => PlayerInput.GetButton("run") || PlayerInput.touchJoystickMagnitude > TouchSprint;

    /// <summary>Switches to a team-mate if the switch button ("change") is pressed; at a penalty the kicker would shoot too early.</summary>
    public void OnSwitchInput(bool dontGoAuto, bool force)
    {
        if (!Pressed("change") || GamePlayerState_Shooting.IsPenalty(manager.CurrentState))
            return;
        manager.lastTimeChangePressed = Time.Now;
        manager.SwitchPlayer(this, dontGoAuto, force);
    }

    private bool Pressed(string action) => PlayerInput.GetButtonDown(action);

    public bool GetInputButton(string action, bool buttonDown) => buttonDown ? PlayerInput.GetButtonDown(action) : PlayerInput.GetButton(action);

    /// <summary>The direction of his input's last swipe or stick aim.</summary>
    public Vector3 GetShootingDirection() => PlayerInput.gesture.swipeDirection;

    /// <summary>The movement input as a vector on the ground plane.</summary>
    public Vector3 GetControlsVec() => new(PlayerInput.GetAxis("Move Horizontal"), 0, PlayerInput.GetAxis("Move Vertical"));
}
