/*
 * Halves a picture with colour gradients down to a single pixel and checks that no level shifts or
 * tints them.
 */
namespace Sevens.DesktopTests;

public class MipLevelTests
{
    [Theory]
    [InlineData(64, 32)]
    [InlineData(13, 7)]
    [InlineData(1, 9)]
    public void Smaller_levels_keep_the_colours_in_their_place(int width, int height)
    {
        // red grows to the right, green downwards, blue is the same everywhere
        byte[] pixels = new byte[width * height * 4];
        for (int i = 0; i < width * height; i++)
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((byte)(i % width * 200 / width), (byte)(i / width * 200 / height), 77, 255);

        var level = new MipLevel(pixels, width, height);
        // A side that is 1 already has to stay 1 while the other shrinks, as with 1 x 9.
        while (level is not { Width: 1, Height: 1 })
        {
            level = level.Halve();
            for (int i = 0; i < level.Width * level.Height; i++)
            {
                // From 64 to 32 pixels, the first one should be (0.5 / 32 - 0.5 / 64) * 200 = 1.6,
                // between its sources 0 and 3. The tolerance leaves room for whole-number
                // rounding.
                Assert.Equal(((i % level.Width + 0.5f) / level.Width - 0.5f / width) * 200, level.Pixels[i * 4], tolerance: 3);
                Assert.Equal(((i / level.Width + 0.5f) / level.Height - 0.5f / height) * 200, level.Pixels[i * 4 + 1], tolerance: 3);
                Assert.Equal((77, 255), (level.Pixels[i * 4 + 2], level.Pixels[i * 4 + 3]));
            }
        }
    }
}
