namespace Sevens.Match;

/// <summary>
/// Sets up a free kick: the ball at the foul, the kicker behind it, opponents moved away. Then open play resumes.
/// </summary>
public class GameManagerState_FreeKick : GameManagerState
{
    /// <summary>Metres that opponents must keep from the ball.</summary>
    private const float Room = 8;

    /// <summary>Seconds until the curtain hides the repositioning.</summary>
    public float duration = 1;

    /// <summary>Metres from the ball to the kicker.</summary>
    public float kickDistanse = 6;

    protected float counter;
    protected Vector3 position;
    protected GamePlayer player = null!;
    protected bool ready;

    /// <param name="data">From <see cref="FSMData.SetPiece"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        counter = duration;
        ready = false;
        position = data!.vector3Data;
        player = data.gamePlayerData!;
        game.StopPlay();
        game.ball.LastPlayerTouched = player;
        player.mover.SetRunning(false);
        Fade.Instance.CloseIn(duration, showsBadge: true);
    }

    public override void Leave()
    {
        base.Leave();
        SetOtherTeamStatic(player.otherteam);
        game.hudManager.clearInfo();
    }

    protected override void OnFrame()
    {
        counter -= Time.Delta;
        if (counter >= 0 || ready)
            return;
        ready = true;
        Fade.Instance.Speed = 0.7f;
        Fade.Instance.StayCounter = 0;
        Fade.Instance.Activate(OnReady, startOff: false, showsBadge: true);
    }

    /// <summary>Places the ball, and the kicker behind it in line with the goal.</summary>
    protected virtual void OnReady()
    {
        game.gameCamera.SetTargetObject(game.ball.Transform);
        PlaceBall(position);
        Place(player, position + kickDistanse * (position - player.goalPoint).Normalized());
        MakeRoom();
        NextPlayerState();
        game.SwitchPlayerTo(player, game.GetTeamInputID(player.team, 0), goAuto: false, ignoreBallDribbler: true);
        game.ball.SetState<BallState_OutOfBounds>(null);
        NextGameState();
        game.ApplyPlayerToUI(player);
    }

    /// <summary>Moves opponents away from the ball; otherwise the fouler would stand on it.</summary>
    private void MakeRoom()
    {
        Vector3 corner = game.courtBoundsBottomLeft.Position.Flat(), opposite = game.courtBoundsTopRight.Position.Flat();
        for (int i = 1; i < game.players[player.otherteam].Length; i++)
        {
            var opponent = game.players[player.otherteam][i];
            var way = (opponent.Transform.Position - position).Flat();
            if (way.Length() >= Room)
                continue;
            way = way.Length() < 1 ? player.goalPoint - position : way;
            Place(opponent, Vector3.Clamp(position + Room * way.Normalized(), corner, opposite));
        }
    }

    protected virtual void NextPlayerState() => player.SetState<GamePlayerState_FreeKick>(null);

    protected virtual void NextGameState() => game.SetState<GameManagerState_PlayOn>(null);
}
