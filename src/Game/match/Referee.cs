namespace Sevens.Match;

/// <summary>Runs after play, always facing the ball. He decides nothing.</summary>
public class Referee : Human
{
    public SceneObject? mobile_shadow;

    protected FiniteStateMachine<RefereeState> stateMachine = null!;

    public override void Init(SimpleGameManager manager) => base.Init(manager);

    /// <summary>Turns him to the side that has the ball now.</summary>
    public void SetSide(int side) { }

    public void SetState<S>(FSMData? data) where S : RefereeState => stateMachine.SetState<S>(data);
}
