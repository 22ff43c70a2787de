namespace Sevens.Match;

/// <summary>The referee. He is cosmetic: he follows play, facing the ball, and makes no decisions.</summary>
public partial class Referee : Human
{
    protected FiniteStateMachine<RefereeState> stateMachine = null!;

    public override void Init(SimpleGameManager manager)
    {
        base.Init(manager);
        rb = Object.Get<RigidBody>()!;
        rb.Velocity = rb.AngularVelocity = Vector3.Zero;
        stateMachine = new FiniteStateMachine<RefereeState>(Object);
        mover = new GamePlayerMover(this);
        modelTransform.Position = modelTransform.Position with { Y = manager.modelYOffset };
    }

    /// <summary>Flips his position offsets to suit the side in possession.</summary>
    public void SetSide(int side)
    {
        int ahead = side == 0 ? 1 : -side;
        var state = stateMachine.GetState<RefereeState_Normal>();
        state.offset = ahead * MathF.Abs(state.offset);
        state.inicialPointXOffset = -ahead * MathF.Abs(state.inicialPointXOffset);
    }

    public void SetState<S>(FSMData? data) where S : RefereeState => stateMachine.SetState<S>(data);
}
