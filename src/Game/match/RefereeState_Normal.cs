namespace Sevens.Match;

/// <summary>Keeps behind play and a few steps beside the ball.</summary>
public class RefereeState_Normal : RefereeState
{
    /// <summary>Where he runs to: 0 the point behind play, 1 the point beside the ball.</summary>
    public float interpolation = 0.5f;

    /// <summary>Along x from the ball; its sign follows the side that has the ball.</summary>
    public float offset = 5;

    /// <summary>Along x from where he began; its sign is the other one.</summary>
    public float inicialPointXOffset = 100;

    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    protected Ball ball = null!;

    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() { }

    protected virtual Vector3 getWaipointDirection() => Vector3.Zero;
}
