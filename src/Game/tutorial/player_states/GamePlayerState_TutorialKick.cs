namespace Sevens.Tutorial;

/// <summary>
/// The kicker of the goal lesson: waits behind the dead ball for as long as the learner likes, and strikes when "shot" is held.
/// Tuned in "content/Match/tuning.json".
/// </summary>
public class GamePlayerState_TutorialKick : GamePlayerState_FreeKick
{
    /// <summary>Whether the shot shows its charge bar.</summary>
    [Tuned]
    public bool showBar;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.mover.SetRunning(false);
        player.rb.Velocity = Vector3.Zero;
        ball.LastPlayerTouched = player;
    }

    public override void Leave()
    {
        (player.manager.CurrentState as GameManagerState_TutorialGoal)?.ForceLateRestart();
        base.Leave();
    }

    protected override void HumanUpdate()
    {
        if (player.PlayerInput.GetButton("shot"))
            player.SetState<GamePlayerState_LooseBallStrike>(FSMData.Shot(showsBar: showBar, direction: player.GetShootingDirection(), then: player.Rest));
    }
}
