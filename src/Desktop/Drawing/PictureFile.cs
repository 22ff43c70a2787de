using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;
using StbImageSharp;

namespace Sevens.Desktop;

/// <summary>Reads PNG and JPG pictures and writes PNG ones. Pixels are four bytes each, rows run from the top down.</summary>
public static class PictureFile
{
    private const int BytesPerPixel = 4;

    public static byte[] Read(ResourceFile file)
    {
        var picture = ImageResult.FromMemory(file.ReadBytes(), ColorComponents.RedGreenBlueAlpha);
        if (picture.SourceComp is ColorComponents.RedGreenBlueAlpha or ColorComponents.GreyAlpha)
            ColourClearPixels(picture.Data, picture.Width);
        return picture.Data;
    }

    // Clear pixels are black in the files, and the graphics card mixes neighbours: everything would get a dark rim.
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
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);

        byte[] head = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, width);
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(4), height);
        head[8] = 8; // bits of each colour
        head[9] = 6; // red, green, blue and opacity
        WriteChunk(file, "IHDR"u8, head);
        WriteChunk(file, "IDAT"u8, Pack(pixels, width, height));
        WriteChunk(file, "IEND"u8, []);
    }

    // Each byte is kept as its difference from the one above: most of a drawn picture is even.
    private static byte[] Pack(byte[] pixels, int width, int height)
    {
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.Optimal))
        {
            int length = width * BytesPerPixel;
            byte[] row = new byte[1 + length];
            row[0] = 2;
            for (int y = 0; y < height; y++)
            {
                for (int x = 0; x < length; x++)
                    row[1 + x] = (byte)(pixels[y * length + x] - (y > 0 ? pixels[(y - 1) * length + x] : 0));
                zip.Write(row);
            }
        }

        return packed.ToArray();
    }

    private static void WriteChunk(Stream file, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> data)
    {
        byte[] chunk = [0, 0, 0, 0, .. kind, .. data, 0, 0, 0, 0];
        BinaryPrimitives.WriteInt32BigEndian(chunk, data.Length);
        BinaryPrimitives.WriteUInt32BigEndian(chunk.AsSpan(chunk.Length - 4), Checksum(chunk.AsSpan(4, chunk.Length - 8)));
        file.Write(chunk);
    }

    private static uint Checksum(ReadOnlySpan<byte> data)
    {
        uint sum = uint.MaxValue;
        foreach (byte value in data)
        {
            sum ^= value;
            for (int bit = 0; bit < 8; bit++)
                sum = (sum & 1) != 0 ? sum >> 1 ^ 0xEDB88320 : sum >> 1;
        }

        return ~sum;
    }
}
