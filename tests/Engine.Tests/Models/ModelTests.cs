/*
 * Checks the baked models and clips: skinning at rest, the facing of triangles, the layout of the
 * net and the timing of clips. Places turns the poses of a skeleton into matrices in the space of
 * the model, and Bent uses these to move a vertex as its joints would. The numbers in the tests
 * are agreements between the baked files and code that relies on them, so a new export that breaks
 * one fails here.
 */
namespace Sevens.EngineTests.Models;

/// <summary>Checks of the baked models that ship with the game.</summary>
public class ModelTests
{
    public ModelTests() => Game.Reset();

    [Fact]
    public void A_footballer_at_rest_stands_as_he_was_built_and_is_not_mirrored()
    {
        var model = Resources.Need<Model>("Models/footballer_match");
        // At rest a joint's FromMesh and its place must cancel out, so bending has to return the
        // vertex where it was.
        var places = Places(model.Nodes, model.Nodes.Rest);

        foreach (var part in model.Parts)
        {
            foreach (var vertex in part.Mesh.Vertices)
            {
                var bent = Bent(vertex, part.Mesh, places);
                Assert.True(Vector3.Distance(vertex.Position, bent) < 0.001f, $"{part.Mesh.Name}: {vertex.Position} moves to {bent} although nothing bends it.");
            }
        }

        // Looking along z, as he does, x points to the right.
        Assert.True(places[model.Nodes.IndexOf("rig:LeftHand")].Translation.X < -0.4f);
        Assert.True(places[model.Nodes.IndexOf("rig:LeftToeBase")].Translation.Z > 0.1f);
        // The order counts here as well as the names, in this list and in those of the surfaces.
        Assert.Equal(["Body", "Kit"], model.Parts.Select(part => part.Mesh.Name));
        Assert.Equal(["Skin", "Legs", "Torso", "Hands", "Eyes", "Brows", "Sideburns"], model.Parts[0].Surfaces.Select(surface => surface.Name));
        Assert.Equal(["Kit", "Number", "Sneakers"], model.Parts[1].Surfaces.Select(surface => surface.Name));
    }

    [Theory]
    [InlineData("footballer")]
    [InlineData("stadium")]
    [InlineData("goal")]
    [InlineData("ball")]
    public void Triangles_show_their_front_to_those_they_face(string name)
    {
        int right = 0, wrong = 0;
        foreach (var part in Resources.Need<Model>("Models/" + name).Parts)
        {
            var vertices = part.Mesh.Vertices;
            var indices = part.Mesh.Indices;
            for (int i = 0; i < indices.Length; i += 3)
            {
                var a = vertices[indices[i]];
                var b = vertices[indices[i + 1]];
                var c = vertices[indices[i + 2]];
                // Positive if the order of the corners agrees with the normals. With a at the
                // origin, b at (0, 1, 0) and c at (1, 0, 0) the cross product is (0, 0, 1), so
                // normals along z agree. A triangle without area gives 0 and counts for neither
                // side.
                float agrees = Vector3.Dot(Vector3.Cross(c.Position - a.Position, b.Position - a.Position), a.Normal + b.Normal + c.Normal);
                right += agrees > 0 ? 1 : 0;
                wrong += agrees < 0 ? 1 : 0;
            }
        }

        // A few triangles (petals, folds) may disagree with their vertex normals.
        Assert.True(wrong < right * 0.05f, $"{wrong} triangles look away, {right} do not.");
    }

    [Fact]
    public void The_ball_pushes_the_back_of_a_net_along_its_own_upward_axis()
    {
        var goal = Resources.Need<Model>("Models/goal");
        var net = goal.Parts.Single(part => part.Mesh.Name == "Net");
        var place = Places(goal.Nodes, goal.Nodes.Rest)[net.Node];

        // The net is 12 rows of 26 vertices, one row after the other, so vertex 26 begins the
        // second row.
        Assert.Equal(26 * 12, net.Mesh.Vertices.Length);
        // TransformNormal leaves out the translation, so this compares directions only: the net's
        // own y is the goal's z.
        Assert.True(Vector3.Distance(Vector3.UnitZ, Vector3.TransformNormal(Vector3.UnitY, place)) < 0.001f);
        var corner = Vector3.Transform(net.Mesh.Vertices[0].Position, place);
        Assert.True(Vector3.Distance(new Vector3(6.5f, 0, -3), corner) < 0.001f);
        Assert.True(Vector3.Distance(corner, Vector3.Transform(net.Mesh.Vertices[26].Position, place)) < 0.4f, "The second row must begin above the first.");
    }

    [Fact]
    public void A_clip_moves_smoothly_from_its_first_to_its_last_pose()
    {
        var clips = Resources.Need<ClipSet>("Models/footballer");
        var kick = clips.Find("Pass")!;
        int joints = clips.Joints.Names.Length;

        Assert.Equal(0.08f, kick.Length, 4);
        // Samples lie 1/30 s apart plus one at the end: 0, 0.0333, 0.0667 and 0.08. Each holds one
        // pose per joint.
        Assert.Equal(4 * joints, kick.Poses.Length);
        // The last sample interval is shorter than 1/30 s.
        Assert.Equal((0, 0f), kick.At(-1));
        // The last interval runs from 0.0667 to 0.08, and 0.0733 is halfway through it. Dividing
        // by 1/30 instead would give a share of 0.2.
        Assert.Equal((2, 0.5f), (kick.At(0.0733333f).Moment, MathF.Round(kick.At(0.0733333f).Share, 2)));
        // Past the end the moment stays 2 with a share of 1, so that the pose after it, number 3,
        // still exists.
        Assert.Equal((2, 1f), (kick.At(1).Moment, MathF.Round(kick.At(1).Share, 4)));

        foreach (var clip in clips.Clips)
            Assert.Equal((Clip.LastMoment(clip.Length) + 1) * joints, clip.Poses.Length);
    }

    private static Matrix4x4[] Places(Skeleton nodes, Pose[] poses)
    {
        var places = new Matrix4x4[poses.Length];
        for (int i = 0; i < poses.Length; i++)
        {
            // Row vectors are multiplied from the left, so scale acts first, then rotation, then
            // translation, and the parent's matrix comes last.
            places[i] = Matrix4x4.CreateScale(poses[i].Scale) * Matrix4x4.CreateFromQuaternion(poses[i].Rotation) * Matrix4x4.CreateTranslation(poses[i].Position);
            // Needs parents to stand before their children in the list, since the parent's matrix
            // must be finished by now. A negative parent marks a root.
            if (nodes.Parents[i] >= 0)
                places[i] *= places[nodes.Parents[i]];
        }

        return places;
    }

    private static Vector3 Bent(MeshVertex vertex, Mesh mesh, Matrix4x4[] places)
    {
        var bent = Vector3.Zero;
        // Joints and Weights each pack four bytes, lowest first. The weights must add up to 255:
        // bytes of 128, 127, 0 and 0 give shares of about a half each, and a smaller sum would
        // pull the vertex towards the origin.
        for (int shift = 0; shift < 32; shift += 8)
        {
            var joint = mesh.Joints[(int)(vertex.Joints >> shift & 255)];
            bent += Vector3.Transform(vertex.Position, joint.FromMesh * places[joint.Node]) * (vertex.Weights >> shift & 255) / 255;
        }

        return bent;
    }
}
