namespace Sevens.PlayerStates;

/// <summary>
/// Base class of throw-ins and human corners. While the taker waits, the human moves the receiver and may switch to
/// another; the camera keeps both in view.
/// </summary>
public abstract class GamePlayerState_AimedRestart : GamePlayerState
{
    /// <summary>Seconds until the camera moves to the point between taker and receiver.</summary>
    protected const float CameraTurns = 1.5f;

    /// <summary>Cooldown in seconds between receiver switches.</summary>
    private const float ChangePause = 1;

    protected GamePlayer playerPass = null!;

    /// <summary>Seconds until the restart is taken automatically.</summary>
    protected float timeCounter;

    public GamePlayer Receiver => playerPass;

    private float buttonDelay;

    /// <summary>The next free receiver, or null.</summary>
    protected abstract GamePlayer? NextReceiver();

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.AddToGround();
        player.enableAreaColliders(false);
        player.rb.Velocity = Vector3.Zero;
        player.rb.IsKinematic = true; // or people would shove him away from the ball, or off the pitch with it
        player.mover.SetRunning(false);
        player.manager.gameCamera.SetNullZoomUpdate();
        timeCounter = player.manager.autoReleaseLongTime;
        buttonDelay = 0;
    }

    public override void Leave()
    {
        base.Leave();
        player.rb.IsKinematic = false;
        CancelCalls();

        // If one input controlled both taker and receiver, it stays with the receiver.
        if (player.PlayerInput is Input_Human person && person.currentPlayer != player)
            player.SetAIInput();
        player.shootingBarBackground.Active = false;
        player.manager.gameCamera.SetTargetObject(ball.Transform);
        player.manager.gameCamera.SetNormalZoomUpdate();
    }

    protected override void OnPhysicsStep() => player.rb.Velocity = Vector3.Zero;

    /// <summary>For animation events: releases the ball.</summary>
    public void NextBallState()
    {
        ball.SetGravity(true);
        ball.SetState<BallState_Loose>(null);
    }

    /// <summary>Assigns human inputs to taker and receiver. One input may control both at once.</summary>
    /// <param name="sharesWithOther">A second person of the side, if there is one, gets the receiver.</param>
    protected void GiveToPeople(bool sharesWithOther)
    {
        var manager = player.manager;
        if (player.PlayerInput is Input_AI)
            player.SetPlayerInput(manager.GetHumanInput(player.team, null)!);
        manager.ApplyPlayerToUI(player);
        if (playerPass.PlayerInput is Input_Human)
        {
            Drive(playerPass, playerPass.PlayerInput);
        }
        else
        {
            // Hand any third footballer of that input back to the AI first.
            var input = (sharesWithOther ? manager.GetHumanInput(player.team, player.PlayerInput) : null) ?? player.PlayerInput;
            if (input.currentPlayer is { } third && third != player)
                third.SetAIInput();
            Drive(playerPass, input);
        }

        CallLater(CameraTurns, LateCameraPass);
    }

    /// <summary>Counts one frame, and shows a person his last seconds.</summary>
    protected void CountDown()
    {
        timeCounter -= Time.Delta;
        CheckTimerUI(timeCounter);
    }

    private void Drive(GamePlayer receiver, GameInput input)
    {
        receiver.SetPlayerInput(input);

        // One person has one marker: over the man whom he moves.
        if (input == player.PlayerInput)
            player.controlledIndicator?.ShowMarker(false);
        receiver.SetState<GamePlayerState_PlayerControlled_Lateral>(null);
    }

    /// <summary>"change" picks another receiver.</summary>
    protected void OnChangeButton()
    {
        if (buttonDelay < 0 && player.PlayerInput.GetButton("change"))
        {
            buttonDelay = ChangePause;
            if (playerPass.PlayerInput is Input_Human && NextReceiver() is { } next)
                Change(next);
        }

        buttonDelay -= Time.Delta;
    }

    /// <summary>The receiver has been replaced by another one.</summary>
    protected virtual void Dismiss(GamePlayer receiver) => receiver.SetState<GamePlayerState_Auto>(null);

    protected void Change(GamePlayer next)
    {
        var input = playerPass.PlayerInput;
        playerPass.SetAIInput();
        Dismiss(playerPass);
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
