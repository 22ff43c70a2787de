namespace Sevens.PlayerStates;

/// <summary>The goalkeeper at a corner: waits for the kick, then comes out for the ball or goes back.</summary>
public class GamePlayerState_GoalKeeper_Corner : GamePlayerState
{
    /// <summary>Squared: he goes for balls so near.</summary>
    public float sqrDistanceToGoOut = 150;

    public string[] forwardAnimations = [];

    protected bool destinyGetit;
    protected Vector3 destiny;

    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() => player.mover.Step(1);

    protected Vector3 MoveToDestiny() => destiny - player.Transform.Position;
}
