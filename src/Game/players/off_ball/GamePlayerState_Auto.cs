namespace Sevens.Players;

/// <summary>
/// Where every finished action of a computer's footballer leads. In open play he goes on at once to attack, defence or his goal;
/// else he waits here, facing the ball.
/// </summary>
public class GamePlayerState_Auto : GamePlayerState
{
    public bool goalkeeper;

    /// <summary>He is not sent back to his goal.</summary>
    public bool disableGoalKeeper;

    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() { }

    /// <summary>Lets him take the ball again as soon as it is far enough away.</summary>
    protected void EnableColliders() { }

    protected void CheckNextStage() { }
}
