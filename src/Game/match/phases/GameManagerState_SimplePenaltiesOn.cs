/*
 * Enter stops the ball, turns to the camera for the kicking side and holds the clock; OnFrame runs
 * the clock only after OnManagerTriggerEnter has reported the first trigger. Leave takes back the
 * penalty view for kicker and goalkeeper, and also covers a phase that ends without a kick.
 */
namespace Sevens.Match;

/// <summary>Waits for a penalty during the match to be taken, on the penalty camera. The clock is paused meanwhile.</summary>
public class GameManagerState_SimplePenaltiesOn : GameManagerState
{
    public float closeBallToGoalMagnitude = 13;
    public CameraManager cameraManager = null!;

    protected GamePlayer player = null!;

    private bool clockRuns;

    /// <param name="data">From <see cref="FSMData.Penalty"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        clockRuns = false;
        player = data!.gamePlayerData!;
        game.ball.rb.Velocity = Vector3.Zero;
        cameraManager.changeToCam(player.team == 0 ? "cameraPenalRight" : "cameraPenalLeft");
        game.activateTouchButtonsPenalty(attack: true);
    }

    public override void Leave()
    {
        HideShotBar();
        Scenes.FindByTag("penaltyIndicator")?.Transform.ChildAt(0).Object.Active = false;
        cameraManager.changeToCam("MainCamera");
        game.gameCamera.MoveToBall();
        game.activateTouchButton(attack: false, jumpButton: false, switchButtonAttack: false);
        player.TurnControlledIndicatorToNormalCamera();
        game.players[player.otherteam][0].TurnControlledIndicatorToNormalCamera();
        game.ActivatePlayers();
        if (game.players[player.otherteam][0] is { CurrentState: GamePlayerState_PenaltyDefense } keeper)
            ReleaseKeeper(keeper);
        base.Leave();
    }

    /// <summary>Frees a goalkeeper who is still waiting because the penalty was never kicked.</summary>
    private void ReleaseKeeper(GamePlayer keeper)
    {
        if (keeper.PlayerInput is Input_Human)
            game.SwitchPlayer(keeper, dontGoAuto: false, force: true);
        else
            keeper.GoOn();
    }

    protected override void OnFrame()
    {
        if (clockRuns)
            RunTime();
        // Cleared in every frame, so the ball keeps no spin, neither on the spot nor after the
        // kick.
        game.ball.rb.AngularVelocity = Vector3.Zero;
    }

    public override void OnManagerTriggerEnter(Collider collider)
    {
        clockRuns = true;
        // OnFrame has not run the clock yet, so this moves it on before BallCrossed deals with the
        // crossing.
        RunTime();
        // The result is dropped: PlayOn raises GoalkeeperSave when it is 0 or more, this phase
        // does not.
        BallCrossed(collider, closeBallToGoalMagnitude);
    }
}
