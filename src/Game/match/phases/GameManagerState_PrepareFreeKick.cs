namespace Sevens.Match;

/// <summary>
/// Base class for setting up a corner or goal kick: waits, covers the screen, and places ball and kicker. Subclasses
/// choose the states that follow.
/// </summary>
public class GameManagerState_PrepareFreeKick : GameManagerState
{
    /// <summary>Sideways offset of the kicker along z, in metres.</summary>
    private const float BesideTheBall = 1.5f;

    /// <summary>Seconds until the fade that covers the screen.</summary>
    public float duration = 1;

    protected float counter;
    protected Vector3 position;
    protected GamePlayer player = null!;

    /// <summary>The ball's place among the manager's goalKickPoints.</summary>
    protected int nodeId;

    private bool darkens;

    /// <param name="data">From <see cref="FSMData.SetPiece"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        counter = duration;
        darkens = false;
        position = data!.vector3Data;
        player = data.gamePlayerData!;
        nodeId = data.intData;
        game.ball.LastPlayerTouched = player;
    }

    public override void Leave()
    {
        base.Leave();
        game.ball.LastPlayerTouched = player;
        game.hudManager.clearInfo();
    }

    protected override void OnFrame()
    {
        counter -= Time.Delta;
        if (counter >= 0 || darkens)
            return;
        darkens = true;
        Fade.Instance.Speed = 1;
        Fade.Instance.StayCounter = 0.5f;
        Fade.Instance.Activate(TakePlaces, startOff: true);
    }

    private void TakePlaces()
    {
        Place(player, position + new Vector3(0, 0, BesideTheBall * player.courtSide));
        PlaceBall(game.goalKickPoints[nodeId]);
        game.ball.StopBall();
        game.ball.SetState<BallState_OutOfBounds>(null);
        KickerNextState();
        game.SwitchPlayerTo(player, game.GetTeamInputID(player.team, 0), goAuto: true, ignoreBallDribbler: false);
        NextState();
        OnReady(player.team);
    }

    protected virtual void KickerNextState() => player.SetState<GamePlayerState_FreeKick>(null);

    protected virtual void NextState() => game.SetState<GameManagerState_GoalKick>(null);

    /// <summary>Hook for positioning the other footballers.</summary>
    protected virtual void OnReady(int attackingTeam) { }
}
