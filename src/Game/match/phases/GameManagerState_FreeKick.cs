namespace Sevens.Match;

/// <summary>
/// Sets up a free kick: the ball at the foul, the kicker behind it, opponents moved away. Then open play resumes.
/// </summary>
public class GameManagerState_FreeKick : GameManagerState
{
    /// <summary>Metres from the ball to which opponents are moved. People must keep <see cref="GameManagerState.RoomAtFreeKick"/>.</summary>
    private const float OpponentsRoom = 8;

    /// <summary>Metres from the ball to which the kicker's team-mates are moved.</summary>
    private const float MatesRoom = 5;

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
        Fade.Instance.CloseIn(duration);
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
        Fade.Instance.Activate(OnReady, startOff: false);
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

    /// <summary>
    /// Moves the others away from the ball; otherwise the fouler would stand on it, and the fouled man lie there. He gets up beyond it, as seen
    /// by the camera, where he does not hide it.
    /// </summary>
    private void MakeRoom()
    {
        KeepAway(player.otherteam, OpponentsRoom, player.goalPoint - position);
        KeepAway(player.team, MatesRoom, Vector3.UnitZ);
    }

    /// <param name="wayOut">For who stands right on the ball.</param>
    private void KeepAway(int team, float distance, Vector3 wayOut)
    {
        Vector3 corner = game.courtBoundsBottomLeft.Position.Flat(), opposite = game.courtBoundsTopRight.Position.Flat();
        for (int i = 1; i < game.players[team].Length; i++)
        {
            var other = game.players[team][i];
            var way = (other.Transform.Position - position).Flat();
            if (other == player || way.Length() >= distance)
                continue;
            way = way.Length() < 1 ? wayOut : way;
            Place(other, Vector3.Clamp(position + distance * way.Normalized(), corner, opposite));
        }
    }

    protected virtual void NextPlayerState() => player.SetState<GamePlayerState_FreeKick>(null);

    protected virtual void NextGameState()
    {
        game.SetState<GameManagerState_PlayOn>(null);
    }
}
