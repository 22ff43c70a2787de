namespace Sevens.Match;

/// <summary>The ball on the centre spot: a body that flies and rolls, and a model in it that alone spins.</summary>
internal static class MatchBall
{
    private const float Radius = 0.2f;

    public static SceneObject AddTo(SceneBuilder scene)
    {
        var root = scene.Add("Ball", new Vector3(0, Radius, 0));
        (root.Tag, root.Layer) = ("Ball", Layers.Ball);
        root.Add<SphereCollider>(shape => shape.Radius = Radius);
        root.Add<RigidBody>(body => body.Mass = 0.45f);
        root.Add<Trail>(trail => (trail.Width, trail.Emitting, trail.Color) = (0.3f, false, Color.White.Faded(0.6f)));
        var superTrail = new SceneObject("SuperShootTrail", root).Add<Trail>(trail => (trail.Width, trail.Emitting, trail.Color) = (0.5f, false, Style.Color("tangerine")));

        var model = new SceneObject("Model", root);
        Resources.Need<Model>("Models/ball").AddTo(model, Material.Person);
        root.Add<Ball>(ball => (ball.model, ball.superShootTrail, ball.initialPosition) = (model.Transform, superTrail, root.Transform.Position));

        var states = new SceneObject("States", root);
        states.Add<BallState_Loose>();
        states.Add<BallState_Dribbling>();
        states.Add<BallState_OutOfBounds>();

        var shadow = scene.Add<BallShadow>("BallShadow");
        shadow.Add<Decal>(decal => (decal.Sprite, decal.Size) = (Resources.Need<Sprite>("Effects/shadow"), new Vector2(0.5f)));
        Tuning.Apply("Ball", root);
        return root;
    }
}
