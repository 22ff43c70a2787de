/*
 * Checks two ways for pixels to leave and return: a camera that draws into a texture which is then
 * copied, and a picture file that is written and read again.
 */
namespace Sevens.DesktopTests;

public class OffScreenTests
{
    [Fact]
    public void A_camera_draws_into_a_picture_that_can_be_copied()
    {
        using var scene = new PicturedScene(64, 64, Vector3.Zero, Vector3.UnitZ);
        // Centred at height 1 and 2 high, it covers heights 0 to 2, the upper half of what the
        // camera below sees.
        var upper = new SceneObject("Upper half") { Transform = { Position = new Vector3(0, 1, 5) } }.Add<SpriteRenderer>();
        upper.Sprite = new Sprite(White());
        upper.Color = new Color(1, 0, 0);
        upper.Size = new Vector2(9, 2);
        var studio = new SceneObject("Studio").Add<Camera>(camera =>
        {
            // It is drawn by the explicit call to Draw below, which has to work on a disabled
            // camera.
            camera.Enabled = false;
            camera.Orthographic = true;
            camera.OrthographicSize = 2;
            camera.Background = Color.Clear;
            camera.Target = new Texture(8, 4);
        });

        studio.Draw();
        var copy = new Texture(8, 4);
        copy.CopyFrom(studio.Target!);

        // Four bytes make a pixel and the top row comes first, so these are the first and the last
        // pixel.
        byte[] topRow = copy.Pixels[..4], lowestRow = copy.Pixels[^4..];
        Assert.Equal(new byte[] { 255, 0, 0, 255 }, topRow);
        Assert.Equal(0, lowestRow[3]);
    }

    [Fact]
    public void Pictures_come_back_as_they_were_written()
    {
        byte[] pixels = new byte[5 * 3 * 4];
        // The fixed seed repeats the same bytes in each run, with all sorts of alpha values among
        // them.
        new Random(1).NextBytes(pixels);
        string name = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        PictureFile.Write(name, pixels, 5, 3);
        byte[] read = PictureFile.Read(new ResourceFile("picture", name));
        File.Delete(name);
        Assert.Equal(pixels, read);
    }

    private static Texture White()
    {
        var white = new Texture(1, 1);
        white.Pixels.AsSpan().Fill(255);
        white.Apply();
        return white;
    }
}
