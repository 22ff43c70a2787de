/*
 * Builds the same signpost twice, the second turned by 90 degrees, before a camera that looks
 * along +z. From there the first shows its red board to the right and its blue one pointing away,
 * while the second shows the blue one to the right and the red one pointing at the camera. A
 * different picture means that an axis or a turn is mirrored.
 */
namespace Sevens.Showcase;

/// <summary>Two asymmetric signposts, facing +z and +x, that reveal mirrored axes or wrong triangle winding.</summary>
internal static class SignScene
{
    public static void Build(SceneBuilder scene)
    {
        scene.Add<Camera>("Camera", camera => camera.FieldOfView = 30).Transform.LocalPosition = new Vector3(0, 2.2f, -9);
        AddPost(scene, -1.6f, 0);
        AddPost(scene, 1.6f, 90);
    }

    private static void AddPost(SceneBuilder scene, float x, float yaw)
    {
        var post = scene.Add("Signpost", new Vector3(x, 0, 0));
        post.Transform.EulerAngles = new Vector3(0, yaw, 0);
        post.Add<MeshRenderer>(renderer =>
        {
            renderer.Mesh = new MeshBuilder()
                .Box(new Vector3(-0.1f, 0, -0.1f), new Vector3(0.1f, 3, 0.1f), Color.Parse("#f4ead8"))
                .Box(new Vector3(0.1f, 2.2f, -0.05f), new Vector3(1.3f, 2.8f, 0.05f), Color.Parse("#e8452c")) // to its right
                .Box(new Vector3(-0.05f, 1.2f, 0.1f), new Vector3(0.05f, 1.8f, 1.2f), Color.Parse("#2c6ee8")) // ahead
                .Finish("Signpost");
            renderer.Materials = [Material.Person];
        });
        // The words stand 0.01 in front of the board's face at z = -0.05. In the same plane the
        // two could flicker.
        AddWords(post, "RIGHT", new Vector3(0.7f, 2.5f, -0.06f), 0);
        // The blue board is lettered on both faces, with opposite turns, so that it can be read
        // from either side.
        AddWords(post, "AHEAD", new Vector3(0.06f, 1.5f, 0.65f), -90);
        AddWords(post, "AHEAD", new Vector3(-0.06f, 1.5f, 0.65f), 90);
    }

    private static void AddWords(SceneObject post, string text, Vector3 at, float yaw)
    {
        var words = new SceneObject("Words", post) { Transform = { LocalPosition = at, LocalEulerAngles = new Vector3(0, yaw, 0) } };
        words.Add<TextRenderer>(renderer =>
        {
            renderer.Text = text;
            renderer.Size = 0.34f;
            renderer.Color = Color.White;
        });
    }
}
