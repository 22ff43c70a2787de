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

        // A free kick is waited for in open play. Once it is taken play goes on a second time, and its wall may move.
        if (game.PreviousState == this)
            game.ActivatePlayers();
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
