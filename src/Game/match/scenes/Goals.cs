namespace Sevens.Match;

/// <summary>Both goals as they are seen, and the nets that catch the ball.</summary>
internal static class Goals
{
    public static void AddTo(SceneBuilder scene, SceneObject ball)
    {
        var plan = PitchPlan.Read();
        for (int end = -1; end <= 1; end += 2)
        {
            // The model opens along its z.
            var goal = scene.Add("Goal", new Vector3(end * plan.goal.line, 0, 0));
            goal.Transform.EulerAngles = new Vector3(0, -90 * end, 0);
            Resources.Need<Model>("Models/goal").AddTo(goal, Material.Thing);
            AddNet(goal.Child("Net")!, ball, plan.net.at * new Vector3(end, 1, 1), plan.net.size);
        }
    }

    /// <param name="at">Middle of the space in which it notices the ball.</param>
    private static void AddNet(SceneObject net, SceneObject ball, Vector3 at, Vector3 size)
    {
        // Each net has corners of its own: only the one that was hit bulges.
        var renderer = net.Get<MeshRenderer>()!;
        renderer.Mesh = renderer.Mesh!.Copy();
        net.Layer = Layers.Net;
        var (across, up, deep) = (size.Z, size.Y, size.X);
        net.Add<BoxCollider>(shape => (shape.IsTrigger, shape.Center, shape.Size) = (true, net.Transform.ToLocal(at), new Vector3(across, deep, up)));
        net.Add<NetCloth>(cloth => cloth.ball = ball);
        Tuning.Apply("Net", net);
    }
}
