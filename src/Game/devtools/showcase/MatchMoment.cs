/*
 * Composes a still picture of a match from tables, with no game running. BuildShot and BuildGoal
 * set their camera and hand a table and a ball position to the shared Build, which adds the
 * ground, flags, score, goals, men and ball. The stadium's name also decides details: EstadioNieve
 * changes the goals and the ball, and names that begin with EstadioNoche put a shadow under the
 * men.
 */
namespace Sevens.Showcase;

/// <summary>A stadium in one lighting mood, with all footballers frozen during a shot or after a goal.</summary>
internal static class MatchMoment
{
    private const string Home = "Dinamarca", Away = "Argentina";
    /// <summary>
    /// Stands in the team column but is no team. Build has to test for it first, since there any
    /// number other than 0 would count as Away.
    /// </summary>
    private const int Referee = 2;

    // Team, squad index, position, yaw, animator state and the time in it.
    private static readonly (int Team, int Number, float X, float Z, float Yaw, string State, float Time)[] shot =
    [
        (0, 5, 50.6f, 1.6f, 82, "Strike Foward Jog (1) hit", 0.07f), (1, 3, 51.8f, -1.9f, 20, "Soccer Tackle", 0.22f), (1, 0, 66.2f, 0.9f, -92, "Keeper Side L", 0.2f),
        (0, 6, 57.5f, 13.5f, 140, "Waving 0", 0.3f), (1, 1, 59.4f, 10.6f, 40, "Run", 0.12f), (1, 2, 56.5f, -8.5f, -40, "Run", 0.34f),
        (0, 4, 47.5f, -14, 75, "Run", 0.05f), (1, 4, 43, 6, 85, "Run", 0.45f), (0, 3, 36, 11.5f, 85, "Jog", 0.3f),
        (1, 5, 33, -6.5f, 88, "Jog", 0.12f), (0, 2, 25.5f, -13, 85, "Jog", 0.5f), (1, 6, 22, 8, 92, "Walk", 0.4f),
        (0, 1, 18, 19, 90, "Walk", 0.1f), (0, 0, -52, 0, 90, "def idle", 0.2f), (Referee, 0, 38, -1.5f, 70, "Jog", 0.2f),
    ];

    /// <summary>
    /// The first row puts squad index 5 of Home at x = 58, z = 2.2 with a yaw of 212 degrees,
    /// frozen at 0.42 in "cheer run 0".
    /// </summary>
    private static readonly (int Team, int Number, float X, float Z, float Yaw, string State, float Time)[] goal =
    [
        (0, 5, 58, 2.2f, 212, "cheer run 0", 0.42f), (0, 6, 62.4f, 6.6f, 212, "cheer run 2", 0.1f), (0, 4, 57, 8, 190, "Run", 0.36f),
        (0, 3, 53.4f, 11, 165, "cheer run 2", 0.42f), (0, 2, 47, 16.5f, 140, "Run", 0.2f), (0, 1, 40, 20, 120, "Jog", 0.3f),
        (1, 0, 67, 2.9f, 245, "Defeat", 0.42f), (1, 1, 64.2f, 10.5f, 230, "Disappointed", 0.7f), (1, 2, 60, 15.5f, 200, "Disappointed", 1.9f),
        (1, 3, 50, 22, 90, "Walk", 0.3f), (1, 4, 44, 6, 90, "Yelling", 0.9f), (1, 5, 36, 12, 90, "Walk", 0.6f),
        (1, 6, 30, 22, 90, "Walk", 0.1f), (0, 0, -52, 0, 90, "Rallying", 0.2f), (Referee, 0, 50, 15, -90, "point", 0.6f),
    ];

    public static void BuildShot(SceneBuilder scene, string stadium)
    {
        Studio.AddCamera(scene, new Vector3(47, 34, -66.5f), new Vector3(47, 0, 1.5f), 27);
        // The ball is 2 ahead of the first man in the table, who stands at x = 50.6, and already
        // in the air.
        Build(scene, stadium, shot, new Vector3(52.6f, 0.75f, 2.3f));
    }

    public static void BuildGoal(SceneBuilder scene, string stadium)
    {
        Studio.AddCamera(scene, new Vector3(53.6f, 2.1f, -5.6f), new Vector3(61.2f, 1.95f, 4), 31);
        // At x = 70.3 the ball lies beyond the goal, which AddGoal places at 68.5.
        Build(scene, stadium, goal, new Vector3(70.3f, 0.2f, 3.6f));
    }

    private static void Build(SceneBuilder scene, string stadium, (int Team, int Number, float X, float Z, float Yaw, string State, float Time)[] men, Vector3 ballAt)
    {
        var root = scene.Add("Match");
        var ground = Ground.AddTo(root, stadium);
        ground.SetFans(Color.Parse("#e0222e"), Color.Parse("#74c0ee"));
        // Flags and score boards are looked up below the ground, so both calls need the stadium to
        // be there already.
        HangFlags(ground.Object);
        WriteScore(ground.Object);
        foreach (int side in new[] { 1, -1 })
        {
            var goal = AddGoal(root, side);
            if (stadium == "EstadioNieve")
                Goals.PaintForSnow(goal);
        }

        foreach (var (team, number, x, z, yaw, state, time) in men)
        {
            var at = new Vector3(x, 0, z);
            var man = team == Referee ? ShowMan.AddReferee(root, at, yaw) : ShowMan.Add(root, team == 0 ? Home : Away, number, team, at, yaw);
            man.Freeze(state, time);
            // A prefix test, so that one rule covers all stadiums named this way.
            if (stadium.StartsWith("EstadioNoche", StringComparison.Ordinal))
                LayShadow(man.Object);
        }

        var ball = new SceneObject("Ball", root) { Transform = { LocalPosition = ballAt, LocalEulerAngles = new Vector3(0, 30, 0) } };
        Resources.Need<Model>("Models/ball").AddTo(ball, Material.Person);
        // The child "Ball" comes from the model, so the picture can be set only after AddTo.
        ball.Child("Ball")!.Get<MeshRenderer>()!.Materials[0]!.Picture = Resources.Need<Texture>(stadium == "EstadioNieve" ? "Ball/Textures/ball_08" : "Ball/Textures/ball_00");
    }

    // Floodlights from four sides.
    private static void LayShadow(SceneObject man) => new SceneObject("Shadow", man).Add<Decal>(decal =>
    {
        // The shadow hangs below the man and would turn with his yaw. The identity rotation set at
        // the end is in world space and undoes that, so the shadows of all men point the same
        // ways.
        decal.Sprite = Resources.Need<Sprite>("Effects/shadow-floodlit");
        decal.Size = new Vector2(4.8f);
    }).Transform.Rotation = Quaternion.Identity;

    private static SceneObject AddGoal(SceneObject root, int side)
    {
        // Side 1 gives x = 68.5 and yaw -90, side -1 gives x = -68.5 and yaw 90, so the goals
        // stand half a turn apart at the two ends.
        var goal = new SceneObject("Goal", root) { Transform = { LocalPosition = new Vector3(side * 68.5f, 0, 0), LocalEulerAngles = new Vector3(0, -90 * side, 0) } };
        Resources.Need<Model>("Models/goal").AddTo(goal, Material.Thing);
        return goal;
    }

    private static void WriteScore(SceneObject ground)
    {
        var parts = new List<stadiumResult>();
        ground.GetAllBelow(parts);
        foreach (var part in parts)
        {
            bool isHome = part.selectedTeam == stadiumResult.Team.home;
            // Parts of type name show the country, other types the goals, which makes it 3 to 1
            // for the home side. The names are written out here, so a change of Home or Away must
            // be repeated in this line.
            part.Object.Get<TextRenderer>()!.Text = part.selectedType == stadiumResult.Type.name ? isHome ? "DENMARK" : "ARGENTINA" : isHome ? "3" : "1";
        }
    }

    private static void HangFlags(SceneObject ground)
    {
        foreach (var (side, country) in new[] { ("Home", Home), ("Away", Away) })
        {
            // "Home" with "Short" leads to the child stadiumFlagHomeShort and the texture
            // Flags/short/Dinamarca. A stadium must have all six flags, or the lookup fails with a
            // null reference.
            foreach (var (length, folder) in new[] { ("", ""), ("Short", "short/"), ("Long", "long/") })
                ground.Child("Stadium/stadiumFlag" + side + length)!.Get<MeshRenderer>()!.Materials[0]!.Picture = Resources.Need<Texture>("Flags/" + folder + country);
        }
    }
}
