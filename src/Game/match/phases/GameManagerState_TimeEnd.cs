namespace Sevens.Match;

/// <summary>Stops play for <c>time</c> seconds. Base class of the full-time phase. Tuned in "content/Match/tuning.json".</summary>
public class GameManagerState_TimeEnd : GameManagerState
{
    [Tuned] public float time;

    protected float counter;
    protected RigidBody? cameraRB;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        counter = time;
        game.StopPlay();
        ShutDownGO();
    }

    protected override void OnFrame()
    {
        counter -= Time.Delta;
        if (counter < 0)
            OnNextState();
        else
            ShutDownGO();
    }

    /// <summary>Called in every frame once the wait is over.</summary>
    protected virtual void OnNextState() => game.SetState<GameManagerState_PlayOn>(null);

    /// <summary>Stops footballers, ball and camera.</summary>
    protected void ShutDownGO()
    {
        game.gameCamera.SetTargetObject(null);
        game.ball.Dribbler?.Rest();
        game.ball.SetState<BallState_OutOfBounds>(null);
        cameraRB = game.gameCamera.Object.Get<RigidBody>();
        foreach (var side in game.players)
        {
            foreach (var player in side)
            {
                if (player.CurrentState!.CanBeSwitchTo())
                    player.Rest();
            }
        }
    }
}
