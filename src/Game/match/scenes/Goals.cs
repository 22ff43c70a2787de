namespace Sevens.Match;

/// <summary>Builds both goal models and the cloth simulation of their nets.</summary>
internal static class Goals
{
    public static void AddTo(SceneBuilder scene, SceneObject ball)
    {
        var plan = PitchPlan.Read();
        for (int end = -1; end <= 1; end += 2)
        {
            // The model's goal mouth faces along its z axis.
            var goal = scene.Add("Goal", new Vector3(end * plan.goal.line, 0, 0));
            goal.Transform.EulerAngles = new Vector3(0, -90 * end, 0);
            Resources.Need<Model>("Models/goal").AddTo(goal, Material.Thing);
            AddNet(goal.Child("Net")!, ball, plan.net.at * new Vector3(end, 1, 1), plan.net.size);
        }
    }

    /// <param name="at">World centre of the net's ball trigger.</param>
    private static void AddNet(SceneObject net, SceneObject ball, Vector3 at, Vector3 size)
    {
        // Copy the mesh: each net deforms its own vertices.
        var renderer = net.Get<MeshRenderer>()!;
        renderer.Mesh = renderer.Mesh!.Copy();
        net.Layer = Layers.Net;
        var (across, up, deep) = (size.Z, size.Y, size.X);
        net.Add<BoxCollider>(shape => (shape.IsTrigger, shape.Center, shape.Size) = (true, net.Transform.ToLocal(at), new Vector3(across, deep, up)));
        net.Add<NetCloth>(cloth => cloth.ball = ball);
        Tuning.Apply("Net", net);
    }
}
