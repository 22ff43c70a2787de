/*
 * Checks with rendered pixels that the handedness of the world, the facing of meshes and text, and
 * the choice of a camera filter are right. Each test builds a PicturedScene, adds its objects,
 * draws once and then asks for the colour at world points. Drawing has to come before asking,
 * because At reads the pixels that Draw has stored.
 */
namespace Sevens.DesktopTests;

public class ViewTests
{
    /// <summary>
    /// Each has a channel of its own, so a look at one pixel tells which face is in front.
    /// </summary>
    private static readonly Color front = new(1, 0, 0), back = new(0, 1, 0), right = new(0, 0, 1);

    [Theory]
    // yaw -> the visible face of a sign that sticks out to the object's right, and its position
    [InlineData(0, "front", 1, 0)]
    [InlineData(90, "right", 0, -1)]
    [InlineData(180, "back", -1, 0)]
    public void Nothing_is_mirrored_or_inside_out(float yaw, string side, float x, float z)
    {
        using var scene = new PicturedScene(640, 360, new Vector3(0, 0, -6), Vector3.Zero);
        var post = new SceneObject("Post") { Transform = { EulerAngles = new Vector3(0, yaw, 0) } };
        post.Add<MeshRenderer>(renderer =>
        {
            renderer.Mesh = Sign();
            renderer.Materials = [new Material { Shader = Material.Unlit }];
        });
        scene.Draw();

        // The point is the middle of the turned sign. At yaw 90 the sign points at the camera, so
        // its narrow end hides the rest.
        var seen = scene.At(new Vector3(x, 0, z));
        Assert.Equal(side switch { "front" => front, "right" => right, _ => back }, seen);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    public void Words_can_be_read_by_who_looks_the_way_they_face(float yaw)
    {
        // The camera stands 5 behind the words and looks the way they face; "along" is their
        // reading direction.
        var forward = Vector3.Transform(Vector3.UnitZ, Vectors.FromAngles(new Vector3(0, yaw, 0)));
        var along = Vector3.Transform(Vector3.UnitX, Vectors.FromAngles(new Vector3(0, yaw, 0)));
        using var scene = new PicturedScene(640, 360, forward * -5, Vector3.Zero);
        var words = new SceneObject("Words") { Transform = { EulerAngles = new Vector3(0, yaw, 0) } }.Add<TextRenderer>();
        words.Text = "L";
        words.Size = 3;
        words.Font = Resources.Need<Font>("Fonts/talk");
        words.Color = Color.Black;
        scene.Draw();

        // The words are black, so a point with little blue belongs to the letter.
        bool isThere(float x, float y) => scene.At(along * x + Vector3.UnitY * y).B < 0.2f;
        // The stem of the L must be on the left; mirrored, it would be on the right.
        Assert.Equal((true, false), (isThere(-0.45f, 0.5f), isThere(0.45f, 0.5f)));
        // The foot of the L reaches to the right at the bottom, which rules out a letter that
        // stands on its head.
        Assert.True(isThere(0.3f, -0.95f));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)] // the arcade filter darkens the corners
    public void Of_several_filters_the_enabled_one_counts(bool arcade, bool isDarkInTheCorner)
    {
        using var scene = new PicturedScene(320, 180, Vector3.Zero, Vector3.UnitZ);
        var camera = Scenes.Find<Camera>()!;
        camera.Background = Color.White;
        // The disabled filter is added first, so it must not keep the second from working.
        camera.Object.Add<VhsFilter>().Enabled = false;
        camera.Object.Add<ArcadeFilter>().Enabled = arcade;
        scene.Draw();

        // A point on the ray through the lower left corner; At projects it back to pixel 3 of the
        // 178th row. The background is white, so darkness there comes from the filter.
        var (from, direction) = camera.RayThrough(new Vector2(0.01f, 0.01f));
        Assert.Equal(isDarkInTheCorner, scene.At(from + direction).G < 0.1f);
    }

    // A sign that extends along +x from the origin, with differently coloured faces. Its front faces -z.
    private static Mesh Sign()
    {
        // Seen from outside, the corners of each face run from lower left to lower right, upper
        // right and upper left. Keep that order in a new face, or it is wound against the others.
        Vector3 P(float x, float y, float z) => new(x, y, z);
        return new MeshBuilder()
            .Face(P(0, -1, -0.2f), P(2, -1, -0.2f), P(2, 1, -0.2f), P(0, 1, -0.2f), front)
            .Face(P(2, -1, 0.2f), P(0, -1, 0.2f), P(0, 1, 0.2f), P(2, 1, 0.2f), back)
            .Face(P(2, -1, -0.2f), P(2, -1, 0.2f), P(2, 1, 0.2f), P(2, 1, -0.2f), right)
            .Finish("Sign");
    }
}
