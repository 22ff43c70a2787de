namespace Sevens.Match;

/// <summary>After a foul: the ball lies where it happened, the kicker stands behind it, and play goes on around them.</summary>
public class GameManagerState_FreeKick : GameManagerState
{
    /// <summary>Seconds until the black flash behind which they take their places.</summary>
    public float duration = 1;

    /// <summary>From the ball to the kicker.</summary>
    public float kickDistanse = 6;

    protected float counter;
    protected Vector3 position;
    protected GamePlayer player = null!;
    protected bool ready;

    /// <param name="data">vector3Data: the place on the ground; gamePlayerData: the kicker.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected virtual void NextGameState() => game.SetState<GameManagerState_PlayOn>(null);

    /// <summary>Places ball and kicker.</summary>
    protected virtual void OnReady() { }

    protected virtual void NextPlayerState() => player.SetState<GamePlayerState_FreeKick>(null);

    protected void SetOtherTeamStatic(int team) { }
}
