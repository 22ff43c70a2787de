namespace Sevens.Balls;

/// <summary>A goal net that bulges where the ball flies into it, and costs nothing while it does not.</summary>
public class NetCloth : VertHandler, ITriggerListener
{
    public enum CoordinateType { x, y, z, test }

    /// <summary>Along which the ball flies in.</summary>
    public CoordinateType coordinateType = CoordinateType.x;

    public SceneObject ball = null!;

    /// <summary>How far a node may go for each node between it and the border.</summary>
    public float nodeStretch = 0.3f;

    /// <summary>Of the ball, and what its squared speed adds.</summary>
    public float radius = 1;

    public float radiusVelMultiplier = 0.01f;

    /// <summary>How many rings of nodes follow.</summary>
    public int expantionLayerNodes = 5;

    public float brakeForce = 0.1f;
    public float expulsionOnTraspassingNode = 1;
    public float nodeInterpolation = 1;
    public float pushSideStr = 1;

    protected override void OnCreated() => base.OnCreated();

    protected override void OnFirstFrame() { }

    protected override void OnPhysicsStep() { }

    void ITriggerListener.OnTriggerEnter(Collider other) { }

    void ITriggerListener.OnTriggerStay(Collider other) { }

    public override void Enable() { }

    /// <summary>Lets go of the ball and hangs flat again.</summary>
    public void Disable() { }
}
