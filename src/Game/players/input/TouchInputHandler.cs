namespace Sevens.Players;

/// <summary>
/// Turns drags and the stick into the aim of kicks and slides, and shows the on-screen pad on touch input. It updates
/// before the footballers, because a kick reads its gesture in the step in which the button is released.
/// Tuned in "content/Match/tuning.json".
/// </summary>
[CallOrder(-1)]
public sealed class TouchInputHandler : Component
{
    /// <summary>Sideways aim of a penalty at the edge of the target's range, where it is still well inside the post.</summary>
    private const float PenaltyTilt = 0.64f;

    /// <summary>Speed of the target at a penalty: it gets from the middle to the edge in 0.4 s.</summary>
    private const float PenaltyAimSpeed = 2.5f;

    /// <summary>Minimum drag length of a swipe, in pixels.</summary>
    public float distanceToBeSwipe = 180;

    /// <summary>Charge from which a one-button kick is a lob.</summary>
    public float chargeFactorToLob = 0.6f;

    /// <summary>Seconds of holding after which the jump button spins instead.</summary>
    public float timeToJump = 0.1f;

    /// <summary>One button gives both jump and spin.</summary>
    [Tuned] public bool SpinAndJumpWithOneButton;

    // ---- the pad

    /// <summary>Fades the whole on-screen pad.</summary>
    public CanvasGroup? pad;

    public SceneObject? attack;
    public SceneObject? defense;
    public SceneObject? penalty;
    public SceneObject? penaltygk;
    public Sprite? fondoAttack;
    public Sprite? fondoDefense;
    public Image? baseImage;
    public Button? jumpButton;
    public Button? passForward;
    public Button? switchAttack;
    public Label? jumpSpin_txt;
    public Image? jumpSpinImg;
    public Sprite? jumpSprite;
    public Sprite? spinSprite;

    // ---- tutorial hints, hidden until a lesson shows them

    public SceneObject? arrowForTutorial;
    public SceneObject? shootForTutorial;
    public SceneObject? passForTutorial_Normal;
    public SceneObject? passForTutorial_Easy;
    public SceneObject? slideNormal;
    public SceneObject? slideSimple;
    public SceneObject? simpleShoot;

    // ---- the current drag

    private Vector2 touchPosAtStart;
    private Vector2 lastTouchPosition;
    private bool isFinger;

    /// <summary>The drag began on a pad button, where a short touch is no swipe.</summary>
    private bool isOnPad;

    // ---- the jump button

    private bool checkJump;
    private bool spinPerformed;
    private float jumpTimer;

    private static SimpleGameManager Manager => SimpleGameManager.Instance;

    // ---- gestures

    protected override void OnPhysicsStep()
    {
        foreach (var person in Manager.gameInput)
        {
            if (person == null)
                continue;
            MovePenaltyAim(person);
            bool drags = Drags(person);
            if (drags && !isOnPad && (person.GetButtonDown("shot") || person.GetButtonDown("tackle")))
                touchPosAtStart = lastTouchPosition = Pointer.Position;
            person.gesture.shootButtonPressed = person.GetButton("shot");
            if (person.gesture.shootButtonPressed || person.GetButtonUp("shot"))
                AimShot(person, drags);
            if (drags && (person.GetButtonUp("shot") || person.GetButtonUp("tackle")))
                isOnPad = false;
        }
    }

    // True if the current drag is this player's: touches belong to slot 0, the mouse to whoever has the keyboard.
    private bool Drags(Input_Human person) => isFinger ? person.GetId() == 0 : person.mappedPlayer.HasKeyboard;

    private bool IsSwipe => Vector2.Distance(touchPosAtStart, lastTouchPosition) > distanceToBeSwipe;

    private Vector3 SwipeOnTheGround => new Vector3(lastTouchPosition.X - touchPosAtStart.X, 0, lastTouchPosition.Y - touchPosAtStart.Y).Normalized();

    // The target stays where it is when stick or key is let go, so that a person can aim first and then shoot.
    private static void MovePenaltyAim(Input_Human person)
    {
        bool aims = person.currentPlayer is { CurrentState: GamePlayerState_PenaltyKick or GamePlayerState_LooseBallPenalty };
        float moved = person.gesture.penaltyAim + person.GetAxis("Move Horizontal") * PenaltyAimSpeed * Time.Delta;
        person.gesture.penaltyAim = aims ? Math.Clamp(moved, -1, 1) : 0;
    }

    private void AimShot(Input_Human person, bool drags)
    {
        if (drags && (IsSwipe || isOnPad))
        {
            person.gesture.Set(SwipeOnTheGround, IsSwipe, isDrawn: true);
        }
        else if (person.currentPlayer is { } player)
        {
            person.gesture.Set(AimOfStick(player), isSwipe: true);
        }
    }

    /// <summary>Converts stick or key input to a swipe direction.</summary>
    public static Vector3 AimOfStick(GamePlayer player)
    {
        // At a penalty the camera is behind the kicker, so the goal is up the screen.
        if (GamePlayerState_Shooting.IsPenalty(Manager.CurrentState))
            return new Vector3(PenaltyTilt * player.PlayerInput.gesture.penaltyAim, 0, 1);
        var stick = player.GetControlsVec();
        return stick == Vector3.Zero ? (player.goalPoint - player.Transform.Position).Flat().Normalized() : stick.Normalized();
    }

    /// <summary>Aims a slide along the swipe, if there is one; otherwise it follows his facing.</summary>
    public void AimSlide(GameInput input)
    {
        if (IsSwipe && input is Input_Human person && Drags(person))
            input.gesture.Set(SwipeOnTheGround, isSwipe: true);
        else
            input.gesture.Clear();
    }

    /// <summary>Called when a drag starts on an aiming button of the pad.</summary>
    public void OnSlideDown(Vector2 from)
    {
        isOnPad = true;
        touchPosAtStart = from;
        lastTouchPosition = Pointer.Position;
    }

    // Tracks drags in the right half of the screen; the left half is for the joystick.
    private void FollowDrag()
    {
        foreach (var touch in Pointer.Touches)
        {
            if (touch.Position.X < Game.Current.Platform.ScreenSize.X / 2)
                continue;
            lastTouchPosition = touch.Position;
            isFinger = touch.Id != Touch.Mouse;
            if (touch.Phase == TouchPhase.Began)
                touchPosAtStart = touch.Position;
        }
    }

    // ---- the pad

    protected override void OnFrame()
    {
        WatchJumpButton();
        FollowDrag();
        ShowPad();
    }

    private void ShowPad()
    {
        if (pad == null)
            return;
        bool touches = false;
        foreach (var touch in Pointer.Touches)
            touches |= touch.Id != Touch.Mouse;
        if (touches)
            pad.Alpha = 1;
        else if (pad.Alpha > 0 && UsesOtherDevice())
            pad.Alpha = 0;
    }

    private static bool UsesOtherDevice()
    {
        bool uses = Controls.AnyHeld;
        for (int i = 0; i < Controls.Players.Count; i++)
            uses |= Controls.Players[i].Axis("Move Horizontal") != 0 || Controls.Players[i].Axis("Move Vertical") != 0;
        return uses;
    }

    // ---- one button for jump and spin: a tap jumps, holding it spins

    private void WatchJumpButton()
    {
        if (!SpinAndJumpWithOneButton || Manager.gameInput[0] is not { currentPlayer: { } player } person)
            return;
        if (person.GetButtonDown("jump"))
            OnJumpSpinDown();
        if (checkJump && (jumpTimer += Time.Delta) > timeToJump)
        {
            checkJump = false;
            spinPerformed = true;
            player.TryToDodge();
        }

        if (person.GetButtonUp("jump"))
            OnJumpSpinUp(player);
    }

    private void OnJumpSpinDown()
    {
        checkJump = true;
        jumpTimer = 0;
    }

    private void OnJumpSpinUp(GamePlayer player)
    {
        if (!spinPerformed)
            player.TryToDodgeAir();
        checkJump = spinPerformed = false;
    }
}
