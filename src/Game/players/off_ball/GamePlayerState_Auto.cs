namespace Sevens.Players;

/// <summary>
/// The AI's hub state, entered after every action. In open play it dispatches to attack, defence or goalkeeping;
/// otherwise he waits here, facing the ball. Tuned in "content/Match/tuning.json".
/// </summary>
public class GamePlayerState_Auto : GamePlayerState
{
    /// <summary>Squared distance from the ball beyond which his reception triggers are switched on again.</summary>
    private const float BallIsGone = 15;

    private const float LooksAgainAfter = 0.2f;

    [Tuned] public bool goalkeeper;

    /// <summary>Keeps a goalkeeper in this state instead of sending him to defend.</summary>
    public bool disableGoalKeeper;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);

        // A carrier of side 0 goes on dribbling; for side 1 the attack state does that.
        if (player.team == 0 && ball.CurrentState is BallState_Dribbling && ball.Dribbler == player)
        {
            player.GoDribbling();
            return;
        }

        player.mover.MoveFunction = StandStill;
        player.animationDemo.GoIdle();
        player.LookAtBall();
        if (player.PlayerInput is Input_Human)
        {
            player.SetState<GamePlayerState_PlayerControlled>(null);
            return;
        }

        EnableColliders();
        player.mover.UpdateRunning(false);
        player.rb.Velocity = Vector3.Zero;
        player.animationDemo.setRunning(false);
        CheckNextStage();
    }

    protected override void OnFrame()
    {
        player.animator.FadeTo("idle");
        CheckNextStage();
    }

    /// <summary>Switches his reception triggers on as soon as the ball is far enough away; retries until then.</summary>
    protected void EnableColliders()
    {
        CancelCalls(nameof(EnableColliders));
        if (Vector3.DistanceSquared(ball.Transform.Position, player.Transform.Position) > BallIsGone)
            player.enableAreaColliders(true);
        else
            CallLater(LooksAgainAfter, EnableColliders);
    }

    /// <summary>
    /// Cancels the pending retry, so that it does not enable triggers that another state has just disabled.
    /// </summary>
    public void CancelEnableColliders() => CancelCalls(nameof(EnableColliders));

    protected void CheckNextStage()
    {
        if (player.manager.CurrentState is not GameManagerState_PlayOn)
            return;
        if (ball.LastPlayerTouched.Exists() && ball.LastPlayerTouched.team == player.team)
            player.SetState<GamePlayerState_AutoAttack>(null);
        else if (!goalkeeper)
            player.SetState<GamePlayerState_AutoDefense>(null);
        else if (!disableGoalKeeper)
            player.SetState<GamePlayerState_AutoDefenseGoalKeeper>(null);
    }
}
