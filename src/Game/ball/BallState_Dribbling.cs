namespace Sevens.Balls;

/// <summary>Somebody carries it, at his feet or in his hands.</summary>
public class BallState_Dribbling : BallState
{
    protected override void OnCreated() => base.OnCreated();

    /// <param name="data">monoData: the footballer; boolData: in his hands.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() => ball.ballPlayerFollow.onUpdate();
}
