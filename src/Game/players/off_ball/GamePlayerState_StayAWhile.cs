namespace Sevens.Players;

/// <summary>Stands for some seconds.</summary>
public class GamePlayerState_StayAWhile : GamePlayerState_GoToBallAWhile
{
    private const string Standing = "Standing Idle (1)";

    private float stoodFor;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.rb.Velocity = player.rb.Velocity.Flat();
        player.animator.FadeTo(Standing);
        stoodFor = 0;
    }

    public override void Leave()
    {
        base.Leave();
        player.animator.DrawnState = null;
    }

    // The mover still has his last gait, and would show him running on the spot.
    protected override void OnFrame()
    {
        stoodFor += Time.Delta;
        player.animator.DrawnState = (Standing, stoodFor);
        base.OnFrame();
    }

    protected override void OnPhysicsStep() { }
}
