namespace Sevens.Match;

/// <summary>Open play: the clock runs and the lines are watched.</summary>
public class GameManagerState_PlayOn : GameManagerState
{
    /// <summary>A ball that misses the goal by less than this was close.</summary>
    public float closeBallToGoalMagnitude = 13;

    public bool updateClock = true;
    public pauseGame pauseManager = null!;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        Time.Scale = game.initialTimeScale;
        game.gameCamera.SetTargetObject(game.ball.Transform);
        pauseManager.activePause = true;

        // A free kick is waited for in open play. Once it is taken play goes on a second time.
        if (game.PreviousState is not GameManagerState_FreeKick)
            WakeComputersMen();
    }

    /// <summary>Those who had to stand for a restart, and those whose person has gone to the man who took it.</summary>
    private void WakeComputersMen()
    {
        foreach (var side in game.players)
        {
            foreach (var player in side)
            {
                if (player is { PlayerInput: Input_AI, CurrentState: GamePlayerState_Iddle or GamePlayerState_PlayerControlled })
                    player.SetState<GamePlayerState_Auto>(null);
            }
        }
    }

    protected override void OnFrame()
    {
        if (updateClock)
            RunTime();
        game.powerupsManager?.UpdatePowerUps();
    }

    public override void OnManagerTriggerEnter(Collider collider)
    {
        int attackers = BallCrossed(collider, closeBallToGoalMagnitude);
        if (attackers >= 0)
            Tell("goalkeeperSave", game.players[1 - attackers][0]);
    }
}
