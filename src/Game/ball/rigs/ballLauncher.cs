namespace Sevens.Balls;

/// <summary>Fires a new ball at each press of the first mouse button, to try how balls fly and bounce.</summary>
public class ballLauncher : Component
{
    public Template ball = null!;
    public float power = 2;

    /// <summary>Balls appear at the base and fly through the other one.</summary>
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
