/*
 * Turns the measurements in PitchPlan into colliders, triggers and tagged markers below one
 * "Pitch" object. The constructor does all the work, and the properties then hand the floor,
 * corners and barriers to the match's set-up and phases. The plan describes mostly one end or one
 * quadrant; the other copies come from mirroring in x and z, either through Box.Places or by
 * negating x here. Small factory methods at the bottom create the objects, and they need the root
 * to be set first.
 */
namespace Sevens.Match;

/// <summary>
/// Builds the pitch's invisible parts: ground and post colliders, boundary triggers, barriers and set-piece markers.
/// </summary>
internal sealed class Pitch
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so the plan is ready for each step
    /// there.
    /// </summary>
    private readonly PitchPlan plan = PitchPlan.Read();
    private readonly SceneObject root;

    public Pitch(SceneBuilder scene)
    {
        Layers.Apply();
        root = scene.Add("Pitch");
        // The centre at -0.5 and the height of 1 put the top face at y = 0, the level of the
        // pitch.
        Floor = Solid("Ground", Layers.Default, new Vector3(0, -0.5f, 0), new Vector3(200, 1, 140));
        Floor.Object.Tag = "Ground";
        // Keeps the plan's order, on which SoccerIngame relies: index 0 becomes the bottom left
        // bound and index 1 the top right one.
        Corners = Array.ConvertAll(plan.corners, corner => Mark("Corner", corner).Transform);
        AddMarkers();
        AddVolumes();
        AddGoals();
        foreach (var wall in plan.yard)
            AddAll("Yard", Layers.Yard, wall);

        // The parent starts inactive and carries the barrier's boxes, so that a phase can switch
        // them all with this one object.
        HalfwayBarrier = Hidden("middleBarrier");
        foreach (var place in plan.halfwayBarrier.Places())
            Solid("Barrier", Layers.Barrier, place, plan.halfwayBarrier.size, HalfwayBarrier);
        // Places yields the negative factor of x first, so a plan position with x > 0 and z = 0
        // gives the left area and then the right one. Users read indexes 0 and 1, so x must not be
        // 0, which would give a single place.
        PenaltyAreas = Array.ConvertAll(plan.penaltyArea.Places().ToArray(), place =>
        {
            var area = Hidden("areaCollider");
            Solid("Barrier", Layers.Barrier, place, plan.penaltyArea.size, area);
            return area;
        });

        AddLineUp("CornerPositions", plan.CornerPositions);
        AddLineUp("PenaltyPositions", plan.PenaltyPositions);
    }

    public Collider Floor { get; }
    public Transform[] Corners { get; }

    /// <summary>Keeps both sides in their halves until the kick-off.</summary>
    public SceneObject HalfwayBarrier { get; }

    /// <summary>Barriers that keep outfielders out of the penalty areas: left, right.</summary>
    public SceneObject[] PenaltyAreas { get; }

    // ---- markers

    private void AddMarkers()
    {
        foreach (var (name, at) in plan.markers)
        {
            Mark(name, at);
            // The plan lists the right end only. A marker at (50, 0, 10) gets a twin at (-50, 0,
            // 10), with "Right" in its name turned into "Left" and 0 into 1.
            Mark(PitchPlan.Twin(name), at * new Vector3(-1, 1, 1));
        }

        foreach (var (name, box) in plan.boxes)
        {
            // A boxed marker has no collider; its scale carries the size of the area.
            Mark(name, box.at).Transform.LocalScale = box.size;
            Mark(PitchPlan.Twin(name), box.at * new Vector3(-1, 1, 1)).Transform.LocalScale = box.size;
        }
    }

    private void AddLineUp(string name, Vector2[][] groups)
    {
        // Stands at the root's origin, so the places below are given in the pitch's own
        // coordinates. The plan's second coordinate becomes z: (3, 2) turns into (3, 0, 2).
        var lineUp = Mark(name, default);
        foreach (var group in groups)
        {
            var places = new SceneObject("Group", lineUp);
            foreach (var place in group)
                _ = new SceneObject("Place", places) { Transform = { LocalPosition = new Vector3(place.X, 0, place.Y) } };
        }
    }

    private SceneObject Mark(string tag, Vector3 at) => new(tag, root) { Tag = tag, Transform = { LocalPosition = at } };

    private SceneObject Hidden(string name) => new(name, root) { Active = false };

    // ---- boundary triggers

    private void AddVolumes()
    {
        foreach (var volume in plan.volumes)
        {
            foreach (var place in volume.Places())
            {
                // Only copies with a negative x change to the left layer; a volume at x = 0 keeps
                // its name.
                string layer = place.X < 0 ? PitchPlan.Twin(volume.layer) : volume.layer;
                var stands = (volume.stands ?? volume.at) * new Vector3(place.X < 0 ? -1 : 1, 1, place.Z < 0 ? -1 : 1);
                // The centre is relative to the object, so subtracting its position puts the box
                // back at its planned place. With the box at x = 60 and the object at 55, the left
                // copy stands at -55 with a centre of -5, which is -60. Without "stands" the
                // object is at the box's centre and the offset is zero.
                AddBox(layer, Layers.Named(layer), stands, volume.size, place - stands, isTrigger: true);
            }
        }
    }

    // ---- solid colliders

    private void AddGoals()
    {
        var goal = plan.goal;
        for (int end = -1; end <= 1; end += 2)
        {
            // Leaves the full height free below the bar. With a height of 2.4 and a radius of 0.1
            // the posts reach 2.6, and the bar is centred at 2.5, spanning 2.4 to 2.6.
            float line = end * goal.line, top = goal.height + 2 * goal.postRadius;
            AddPost(new Vector3(line, top / 2, goal.halfWidth), top, default);
            AddPost(new Vector3(line, top / 2, -goal.halfWidth), top, default);
            // The turn by 90 degrees about x lays the upright capsule along z. The added radius at
            // both ends makes it reach the outer sides of the posts.
            AddPost(new Vector3(line, goal.height + goal.postRadius, 0), 2 * (goal.halfWidth + goal.postRadius), new Vector3(90, 0, 0));
        }
    }

    private void AddPost(Vector3 at, float length, Vector3 turn)
    {
        var post = new SceneObject("Post", root) { Tag = "Post", Transform = { LocalPosition = at, LocalEulerAngles = turn } };
        post.Add<CapsuleCollider>(shape =>
        {
            shape.Radius = plan.goal.postRadius;
            shape.Height = length;
        });
        post.Add<GoalPost>();
    }

    private void AddAll(string name, int layer, PitchPlan.Box box)
    {
        foreach (var place in box.Places())
            Solid(name, layer, place, box.size).Material = new PhysicMaterial { BounceCombine = Combine.Minimum };
    }

    private BoxCollider Solid(string name, int layer, Vector3 at, Vector3 size, SceneObject? below = null) =>
        AddBox(name, layer, at, size, default, isTrigger: false, below);

    /// <summary>
    /// Position is local to the parent, which is the root unless another is given.
    /// </summary>
    private BoxCollider AddBox(string name, int layer, Vector3 at, Vector3 size, Vector3 center, bool isTrigger, SceneObject? below = null) =>
        new SceneObject(name, below ?? root) { Layer = layer, Transform = { LocalPosition = at } }
            .Add<BoxCollider>(shape =>
            {
                shape.Size = size;
                shape.Center = center;
                shape.IsTrigger = isTrigger;
            });
}
