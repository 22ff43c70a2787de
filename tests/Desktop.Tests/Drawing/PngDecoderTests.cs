/*
 * Compares the game's own PNG decoder with StbImageSharp on four files that store their colours
 * differently.
 */
using StbImageSharp;

namespace Sevens.DesktopTests;

public class PngDecoderTests
{
    [Theory]
    [InlineData("Coaches/coach_06")] // RGBA
    [InlineData("Models/kit")] // RGB
    [InlineData("Models/boards")] // palette
    [InlineData("Models/signs")] // palette with alpha
    public void The_fast_decoder_reads_what_the_general_one_reads(string name)
    {
        byte[] file = File.ReadAllBytes(Path.Combine(ContentSearch.Find(AppContext.BaseDirectory)!, name + ".png"));

        // Both have to give four bytes a pixel, even for files without alpha or with a palette.
        Assert.Equal(ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha).Data, PngDecoder.Read(file)!.Data);
    }
}
