using System.Runtime.InteropServices;
using StbImageSharp;

namespace Sevens.Desktop;

/// <summary>Decodes PNG and JPG images and writes PNG. Pixels are RGBA, top row first.</summary>
public static class PictureFile
{
    public static byte[] Read(ResourceFile file)
    {
        byte[] data = file.ReadBytes();
        bool isDownload = file.Data != null; // not trusted, so it goes to the general decoder, which limits its size
        var picture = (isDownload ? null : PngDecoder.Read(data)) ?? ImageResult.FromMemory(data, ColorComponents.RedGreenBlueAlpha);
        if (picture.SourceComp is ColorComponents.RedGreenBlueAlpha or ColorComponents.GreyAlpha)
            ColourClearPixels(picture.Data, picture.Width);
        return picture.Data;
    }

    // Alpha bleeding: transparent pixels are black in the files, so texture filtering would give everything a dark fringe.
    private static void ColourClearPixels(Span<byte> pixels, int width)
    {
        var colours = MemoryMarshal.Cast<byte, uint>(pixels);
        for (int i = 1; i < colours.Length; i++)
            TakeColour(colours, i, i - 1, i - width);
        for (int i = colours.Length - 2; i >= 0; i--)
            TakeColour(colours, i, i + 1, i + width);
    }

    private static void TakeColour(Span<uint> colours, int pixel, int beside, int above)
    {
        const uint opacity = 0xff000000;
        if (colours[pixel] != 0)
            return;
        uint found = colours[beside] & ~opacity;
        if (found == 0 && above >= 0 && above < colours.Length)
            found = colours[above] & ~opacity;
        colours[pixel] = found;
    }

    public static void Write(string name, byte[] pixels, int width, int height)
    {
        using var file = File.Create(name);
        new StbImageWriteSharp.ImageWriter().WritePng(pixels, width, height, StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha, file);
    }
}
