namespace Sevens.PlayerStates;

/// <summary>A breath under a high ball, before he goes for it or stays.</summary>
public class GamePlayerState_WaitAndRecive : GamePlayerState
{
    public float WAIT_TIME = 0.1f;

    protected float timeLeft;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.rb.Velocity = Vector3.Zero;
        timeLeft = WAIT_TIME;
    }

    protected override void OnFrame() { }
}
