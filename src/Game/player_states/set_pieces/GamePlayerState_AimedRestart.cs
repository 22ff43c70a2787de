namespace Sevens.PlayerStates;

/// <summary>
/// A throw-in or a corner. While he waits, a person already moves the receiver about, and may choose another one; the camera shows both.
/// </summary>
public abstract class GamePlayerState_AimedRestart : GamePlayerState
{
    /// <summary>Seconds until the camera looks where the ball will go.</summary>
    private const float CameraTurns = 1.5f;

    /// <summary>Seconds between two changes of the receiver.</summary>
    private const float ChangePause = 1;

    protected GamePlayer playerPass = null!;

    /// <summary>Seconds until it is taken for a person who does nothing.</summary>
    protected float timeCounter;

    private float buttonDelay;

    /// <summary>Who comes after the present receiver, if anybody is free.</summary>
    protected abstract GamePlayer? NextReceiver();

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.AddToGround();
        player.enableAreaColliders(false);
        player.rb.Velocity = Vector3.Zero;
        player.mover.SetRunning(false);
        player.manager.gameCamera.SetNullZoomUpdate();
        timeCounter = player.manager.autoReleaseLongTime;
        buttonDelay = 0;
    }

    public override void Leave()
    {
        base.Leave();
        CancelCalls();
        player.shootingBarBackground.Active = false;
        player.manager.gameCamera.SetTargetObject(ball.Transform);
        player.manager.gameCamera.SetNormalZoomUpdate();
    }

    protected override void OnPhysicsStep() => player.rb.Velocity = Vector3.Zero;

    /// <summary>The person of his side gets him, and the receiver as well.</summary>
    /// <param name="receiverInput">Another person's; none: the same one.</param>
    protected void BeginAsPerson(GameInput? receiverInput)
    {
        Drive(playerPass, receiverInput ?? player.PlayerInput);
        CallLater(CameraTurns, LateCameraPass);
    }

    /// <summary>He takes the person of his side if nobody drives him yet.</summary>
    protected void TakePerson()
    {
        if (player.PlayerInput is Input_AI && player.manager.GetHumanInput(player.team, null) is { } person)
            player.SetPlayerInput(person);
    }

    private static void Drive(GamePlayer receiver, GameInput input)
    {
        receiver.SetPlayerInput(input);
        receiver.SetState<GamePlayerState_PlayerControlled_Lateral>(null);
    }

    /// <summary>"change" picks another receiver.</summary>
    protected void OnChangeButton()
    {
        if (buttonDelay < 0 && player.PlayerInput.GetButton("change"))
        {
            buttonDelay = ChangePause;
            if (NextReceiver() is { } next)
                Change(next);
        }

        buttonDelay -= Time.Delta;
    }

    private void Change(GamePlayer next)
    {
        var input = playerPass.PlayerInput;
        playerPass.SetAIInput();
        playerPass.SetState<GamePlayerState_Auto>(null);
        playerPass = next;
        CancelCalls(nameof(LateCameraPass));
        Drive(next, input);
    }

    protected void KeepBothInView()
    {
        var camera = player.manager.gameCamera;
        Vector3 from = player.Transform.Position, to = playerPass.Transform.Position;
        player.debugShooting.Position = Vector3.Lerp(from, to, camera.middlePointZoom);
        camera.UpdateZoomOnOutOfCamera(MathF.Abs(to.X - from.X), MathF.Abs(to.Z - from.Z));
    }

    protected void LateCameraPass() => player.manager.gameCamera.SetTargetObject(player.debugShooting);
}
