/*
 * Checks the camera's sums between world and screen on a headless platform, without drawing a
 * frame. The cases rest on one rule: a 16:9 picture always fits in width, so a narrower screen
 * sees more in height and a wider one more at the sides.
 */
namespace Sevens.EngineTests;

public class CameraTests
{
    [Theory]
    // screen -> where the edges of a 16:9 picture lie, 0 to 1
    [InlineData(1280, 720, 0, 1)]
    [InlineData(1024, 768, 0, 1)]
    [InlineData(2560, 1080, 0.125f, 0.875f)]
    public void The_width_of_a_wide_picture_is_always_in_view_and_nothing_is_stretched(float width, float height, float left, float right)
    {
        Game.Reset(new HeadlessPlatform { ScreenSize = new Vector2(width, height) });
        var camera = new SceneObject("Camera").Add<Camera>(camera => camera.FieldOfView = 90);
        // Half the width at distance 1. A field of view of 90 degrees reaches 1 up and 1 down
        // there, and 16 / 9 to each side. On 2560 by 1080 that picture fills 1920 pixels, which
        // leaves 0.125 of the width on either side.
        const float edge = 16 / 9f; // at a distance of 1 the picture is 2 high

        Assert.Equal(left, camera.WorldToViewport(new Vector3(-edge, 0, 1)).X, 3);
        Assert.Equal(right, camera.WorldToViewport(new Vector3(edge, 0, 1)).X, 3);

        // The point is as far to the side as it is up, so in pixels both offsets must be equal.
        // Viewport values alone would hide a stretch, as they run from 0 to 1 on both axes.
        Vector2 corner = Pixel(new Vector3(1, 1, 5)), middle = Pixel(new Vector3(0, 0, 5));
        Assert.Equal(corner.X - middle.X, corner.Y - middle.Y, 1);

        Vector2 Pixel(Vector3 point)
        {
            var at = camera.WorldToViewport(point);
            return new Vector2(at.X * width, at.Y * height);
        }
    }

    [Fact]
    public void A_ray_leads_back_to_the_point_that_is_seen_there()
    {
        Game.Reset();
        var camera = new SceneObject("Camera") { Transform = { Position = new Vector3(3, 34, -66), EulerAngles = new Vector3(26, 15, 0) } }.Add<Camera>();
        var point = new Vector3(20, 0, 12);
        var at = camera.WorldToViewport(point);
        var (from, direction) = camera.RayThrough(new Vector2(at.X, at.Y));
        // Going the known distance along the ray ends at the point only if the direction has
        // length 1.
        Assert.True(Vector3.Distance(point, from + direction * Vector3.Distance(point, from)) < 0.01f);
    }

    [Theory]
    [InlineData(0, 0, 10, true)]
    [InlineData(0, 0, -10, false)]
    [InlineData(10.5f, 0, 10, true)] // reaches in with a corner
    [InlineData(12, 0, 10, false)]
    [InlineData(0, 30, 10, false)]
    public void It_knows_which_boxes_it_sees(float x, float y, float z, bool seen)
    {
        Game.Reset(new HeadlessPlatform { ScreenSize = new Vector2(1000, 1000) });
        var camera = new SceneObject("Camera").Add<Camera>(camera =>
        {
            camera.Orthographic = true;
            // This is half the height of a 16:9 picture, so half its width is 10. On the square
            // screen the width stays and the height grows to match, so the view reaches 10 in all
            // four directions.
            camera.OrthographicSize = 10 * 9 / 16f;
        });
        var middle = new Vector3(x, y, z);
        // The box reaches 1 to each side of its middle: at x = 10.5 it begins at 9.5 and is seen,
        // at 12 it begins at 11 and is not.
        Assert.Equal(seen, camera.Sees(new Bounds(middle - Vector3.One, middle + Vector3.One)));
    }
}
