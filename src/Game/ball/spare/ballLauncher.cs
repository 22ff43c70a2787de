namespace Sevens.Balls;

/// <summary>A test rig: fires a new ball on each left click, to try out flight and bounce.</summary>
public class ballLauncher : Component
{
    public Template ball = null!;
    public float power = 2;

    /// <summary>Balls spawn at <c>canonBase</c> and fly towards this object.</summary>
    public SceneObject canon = null!;

    public SceneObject canonBase = null!;
    public BallPhysics physics = null!;

    protected override void OnFrame()
    {
        if (Controls.KeyPressed(Key.MouseLeft))
            Launch();
    }

    public void Launch()
    {
        var from = canonBase.Transform.Position;
        var made = ball.Clone();
        made.Transform.Position = from;
        made.Transform.Rotation = Quaternion.Identity;
        physics.ball = made.Get<Ball>();
        physics.StartRoutine(physics.Apply());
        made.Get<RigidBody>()?.Velocity = (canon.Transform.Position - from).Normalized() * power;
    }
}
