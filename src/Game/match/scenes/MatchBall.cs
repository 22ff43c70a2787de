namespace Sevens.Match;

/// <summary>Builds the ball on the centre spot: a rigid body, with the spinning model as a child.</summary>
internal static class MatchBall
{
    private const float Radius = 0.2f;

    /// <summary>The model is drawn larger than its collider, to be visible from the match camera 76 m away.</summary>
    private const float LargerThanLife = 1.25f;

    public static SceneObject AddTo(SceneBuilder scene)
    {
        var root = scene.Add("Ball", new Vector3(0, Radius, 0));
        root.Tag = "Ball";
        root.Layer = Layers.Ball;
        root.Add<SphereCollider>(shape => shape.Radius = Radius);
        root.Add<RigidBody>(body => body.Mass = 0.45f);
        EffectTemplates.Build(root, "BallTrail");
        var superTrail = new SceneObject("SuperShootTrail", root);
        EffectTemplates.Build(superTrail, "SuperShootTrail");

        var model = new SceneObject("Model", root) { Transform = { LocalScale = new Vector3(LargerThanLife) } };
        var look = Material.Person;
        look.CastsShadow = false; // only the blob shadow below it, which shows where it will land
        Resources.Need<Model>("Models/ball").AddTo(model, look);
        model.Add<ballTextureLoader>();
        root.Add<Ball>(ball =>
        {
            ball.model = model.Transform;
            ball.superShootTrail = superTrail.Get<Trail>();
            ball.initialPosition = root.Transform.Position;
        });

        var states = new SceneObject("States", root);
        states.Add<BallState_Loose>();
        states.Add<BallState_Dribbling>();
        states.Add<BallState_OutOfBounds>();

        var shadow = new SceneObject("BallShadow", root);
        shadow.Add<BallShadow>();
        EffectTemplates.Build(shadow, "BallShadow");
        Tuning.Apply("Ball", root);
        return root;
    }
}
