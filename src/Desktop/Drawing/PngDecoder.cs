using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;
using StbImageSharp;

namespace Sevens.Desktop;

/// <summary>
/// Decodes the kinds of PNG that the content folder holds, with .NET's native zlib. The general decoder is several times slower
/// and took a fifth of the main thread's work at a start.
/// </summary>
internal static class PngDecoder
{
    private const int Rgb = 2, Palette = 3, Rgba = 6; // colour types

    /// <returns>Null for another kind of file.</returns>
    public static ImageResult? Read(ReadOnlySpan<byte> file)
    {
        if (file is not [0x89, ..] || file[24] != 8 || file[28] != 0) // 8 bits per channel, not interlaced
            return null;
        int width = BinaryPrimitives.ReadInt32BigEndian(file[16..]), height = BinaryPrimitives.ReadInt32BigEndian(file[20..]);
        int size = file[25] switch { Rgb => 3, Palette => 1, Rgba => 4, _ => 0 }; // bytes per pixel
        if (size == 0)
            return null;

        var (packed, palette) = ReadChunks(file[8..]);
        using var rows = new ZLibStream(packed, CompressionMode.Decompress);
        byte[] pixels = GC.AllocateUninitializedArray<byte>(width * height * 4);
        byte[] row = new byte[size + width * size], above = new byte[row.Length]; // with an empty pixel on the left
        for (int y = 0; y < height; y++, (row, above) = (above, row))
        {
            int filter = rows.ReadByte();
            rows.ReadExactly(row, size, width * size);
            Unfilter(filter, row, above, size);
            Widen(row.AsSpan(size), MemoryMarshal.Cast<byte, uint>(pixels.AsSpan(y * width * 4, width * 4)), size, palette);
        }

        return new ImageResult { Data = pixels, Width = width, Height = height, SourceComp = size == 3 ? ColorComponents.RedGreenBlue : ColorComponents.RedGreenBlueAlpha };
    }

    private static (MemoryStream Packed, uint[] Palette) ReadChunks(ReadOnlySpan<byte> chunks)
    {
        var packed = new MemoryStream();
        uint[] palette = new uint[256];
        while (chunks.Length > 0)
        {
            int length = BinaryPrimitives.ReadInt32BigEndian(chunks);
            var data = chunks.Slice(8, length);
            if (chunks[4..8].SequenceEqual("IDAT"u8))
                packed.Write(data);
            else if (chunks[4..8].SequenceEqual("PLTE"u8))
                Widen(data, palette.AsSpan(0, length / 3), 3, palette);
            else if (chunks[4..8].SequenceEqual("tRNS"u8))
                AddAlpha(data, palette);
            chunks = chunks[(length + 12)..];
        }

        packed.Position = 0;
        return (packed, palette);
    }

    private static void AddAlpha(ReadOnlySpan<byte> alpha, uint[] palette)
    {
        for (int i = 0; i < alpha.Length; i++)
            palette[i] = (palette[i] & 0xffffff) | ((uint)alpha[i] << 24);
    }

    // Each filter stores a byte's difference from a guess: the pixel to the left, the one above, their mean, or the closest of three.
    private static void Unfilter(int filter, Span<byte> row, ReadOnlySpan<byte> above, int size)
    {
        above = above[..row.Length];
        switch (filter)
        {
            case 1:
                for (int i = size; i < row.Length; i++)
                    row[i] += row[i - size];
                break;
            case 2:
                for (int i = size; i < row.Length; i++)
                    row[i] += above[i];
                break;
            case 3:
                for (int i = size; i < row.Length; i++)
                    row[i] += (byte)((row[i - size] + above[i]) / 2);
                break;
            case 4:
                for (int i = size; i < row.Length; i++)
                    row[i] += Paeth(row[i - size], above[i], above[i - size]);
                break;
        }
    }

    private static byte Paeth(int left, int above, int corner)
    {
        int toLeft = Math.Abs(above - corner), toAbove = Math.Abs(left - corner), toCorner = Math.Abs(left + above - 2 * corner);
        return (byte)(toLeft <= toAbove && toLeft <= toCorner ? left : toAbove <= toCorner ? above : corner);
    }

    // RGBA, RGB or palette entries to RGBA.
    private static void Widen(ReadOnlySpan<byte> row, Span<uint> pixels, int size, uint[] palette)
    {
        if (size == 4)
        {
            MemoryMarshal.Cast<byte, uint>(row).CopyTo(pixels);
            return;
        }

        for (int x = 0; x < pixels.Length; x++)
            pixels[x] = size == 1 ? palette[row[x]] : 0xff000000 | ((uint)row[x * 3 + 2] << 16) | ((uint)row[x * 3 + 1] << 8) | row[x * 3];
    }
}
