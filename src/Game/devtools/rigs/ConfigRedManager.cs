namespace Sevens.DevTools;

/// <summary>The kick rig: shoots the ball into the net again and again, to tune net and ball by eye. Space kicks at once.</summary>
public sealed class ConfigRedManager : Component
{
    /// <summary>In front of the right goal, near enough for the slow default kick.</summary>
    private static readonly Vector3 spot = new(64, 0.6f, 0);

    /// <summary>Centre and size of the three sides of the fence around the goal, in metres.</summary>
    private static readonly (Vector3 At, Vector3 Size)[] fence =
    [
        (new(52, 1.5f, 0), new(0.2f, 3, 24)), (new(64, 1.5f, 12), new(24, 3, 0.2f)), (new(64, 1.5f, -12), new(24, 3, 0.2f)),
    ];

    public RigidBody ballRB = null!;
    public Vector3 kickVelocity = new(10, 2, 1);

    /// <summary>Seconds between two kicks.</summary>
    public float kickTime = 2.5f;

    public bool randomKick;
    public float maxRandomX = 30, maxRandomY = 5, maxRandomZ = 10;

    private readonly List<NetCloth> nets = [];
    private float counter;
    private Vector3 initialPosition;

    internal static void Build(SceneBuilder scene)
    {
        EmptyPitch.Build(scene);
        AddFence(scene);
        var ball = scene.Scene.Roots.Find(static root => root.Tag == "Ball")!;

        var eye = scene.Add<Camera>("Rig camera", static camera =>
        {
            camera.FieldOfView = 40;
            camera.Order = 1;
        });
        eye.Transform.LocalEulerAngles = new Vector3(18, 28, 0);
        var camera = eye.Add<GameCamera>(static camera =>
        {
            camera.bottomLeftPosition = new Vector3(-63, 7, -57);
            camera.topLeftPosition = new Vector3(-63, 7, 23);
        });
        var targets = scene.Scene.Roots.Select(static root => root.GetBelow<TuningPanel>(hidden: true)).OfType<TuningPanel>().First().targets;
        targets.MatchCamera = null;
        targets.PlainCamera = camera;

        scene.Add<ConfigRedManager>("Kick rig", rig => rig.ballRB = ball.Get<RigidBody>()!);
    }

    // Every second random kick goes away from the goal, and would roll across the pitch with the camera behind it.
    private static void AddFence(SceneBuilder scene)
    {
        foreach (var (at, size) in fence)
        {
            var side = scene.Add("Fence", at);
            side.Layer = Layers.Yard;
            side.Add<BoxCollider>(shape =>
            {
                shape.Size = size;
                shape.Material = new PhysicMaterial { BounceCombine = Combine.Minimum };
            });
            side.Add<MeshRenderer>(look =>
            {
                look.Mesh = new MeshBuilder().Box(-size / 2, size / 2, Color.White).Finish("Fence");
                look.Materials = [new Material { Color = Color.White.Faded(0.15f), IsSeeThrough = true, CastsShadow = false }];
            });
        }
    }

    /// <summary>The ball keeps its spin.</summary>
    public void KickBall()
    {
        nets.ForEach(static net => net.Disable());
        ballRB.Transform.Position = initialPosition;
        ballRB.Velocity = randomKick ? new Vector3(Draw(maxRandomX), Draw(maxRandomY), Draw(maxRandomZ)) : kickVelocity;

        static float Draw(float most) => Chance.Float(-most, most);
    }

    protected override void OnFirstFrame()
    {
        var match = SimpleGameManager.Instance;
        match.mainHumanInput ??= new Input_Human(0, 0, match); // flies the manual camera
        match.ball.SetState<BallState_Loose>(null);
        match.ball.SetPosition(spot);
        counter = kickTime;
        initialPosition = ballRB.Transform.Position;
        Scenes.FindAll(nets);
    }

    protected override void OnFrame()
    {
        if (Controls.KeyPressed(Key.Space))
            KickBall();
        counter -= Time.Delta;
        if (counter >= 0)
            return;
        counter = kickTime;
        KickBall();
    }

    protected override void OnDebugGui() => randomKick = DebugGui.Toggle(new Rect(2, 2.5f * DebugGui.LineHeight, 9 * DebugGui.FontSize, 1.4f * DebugGui.LineHeight), randomKick, "random kicks");
}
