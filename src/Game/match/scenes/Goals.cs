namespace Sevens.Match;

/// <summary>Builds both goal models and the cloth simulation of their nets.</summary>
internal static class Goals
{
    public const string Tag = "Goal";

    public static void AddTo(SceneBuilder scene, SceneObject ball)
    {
        var plan = PitchPlan.Read();
        for (int end = -1; end <= 1; end += 2)
        {
            // The model's goal mouth faces along its z axis.
            var goal = scene.Add("Goal", new Vector3(end * plan.goal.line, 0, 0));
            goal.Transform.EulerAngles = new Vector3(0, -90 * end, 0);
            goal.Tag = Tag;
            Resources.Need<Model>("Models/goal").AddTo(goal, Material.Thing);
            AddNet(goal.Child("Net")!, ball, plan.net.at * new Vector3(end, 1, 1), plan.net.size);
        }
    }

    /// <summary>Repaints both goals: white posts and a white net cannot be seen on snow.</summary>
    public static void PaintForSnow()
    {
        var goals = new List<SceneObject>();
        Scenes.FindAllByTag(Tag, goals);
        foreach (var goal in goals)
            PaintForSnow(goal);
    }

    public static void PaintForSnow(SceneObject goal)
    {
        var parts = new List<MeshRenderer>();
        goal.GetAllBelow(parts);
        foreach (var material in parts.Select(static part => part.Materials[0]!))
        {
            material.HasOutline = material.Name == "Posts";
            material.Color = Style.Color(material.HasOutline ? "tomato" : "night");
        }
    }

    /// <param name="at">World centre of the net's ball trigger.</param>
    private static void AddNet(SceneObject net, SceneObject ball, Vector3 at, Vector3 size)
    {
        // Copy the mesh: each net deforms its own vertices.
        var renderer = net.Get<MeshRenderer>()!;
        renderer.Mesh = renderer.Mesh!.Copy();
        net.Layer = Layers.Net;
        float across = size.Z;
        float up = size.Y;
        float deep = size.X;
        net.Add<BoxCollider>(shape =>
        {
            shape.IsTrigger = true;
            shape.Center = net.Transform.ToLocal(at);
            shape.Size = new Vector3(across, deep, up);
        });
        net.Add<NetCloth>(cloth => cloth.ball = ball);
        Tuning.Apply("Net", net);
    }
}
