using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Sevens.Desktop;

/// <summary>One size of a texture. Pixels are RGBA, top row first.</summary>
internal sealed record MipLevel(byte[] Pixels, int Width, int Height)
{
    private const int One = 256; // fixed-point weight

    /// <summary>The next smaller level, filtered linearly. Odd sizes are rounded down.</summary>
    public MipLevel Halve()
    {
        Tap[] columns = Taps(Width), rows = Taps(Height);
        var half = new MipLevel(new byte[columns.Length * rows.Length * 4], columns.Length, rows.Length);
        var from = MemoryMarshal.Cast<byte, uint>(Pixels);
        var to = MemoryMarshal.Cast<byte, uint>(half.Pixels.AsSpan());
        for (int y = 0, at = 0; y < rows.Length; y++)
        {
            var above = from.Slice(rows[y].First * Width, Width);
            var below = from.Slice(rows[y].Second * Width, Width);
            foreach (var column in columns)
            {
                var mixed = Mix(Mix(above, column), Mix(below, column), rows[y].Weight);
                to[at++] = Pack((mixed + Vector128.Create(One * One / 2u)) >> 16);
            }
        }

        return half;
    }

    /// <summary>For each pixel of the smaller size: the two that it lies between, and the weight of the second.</summary>
    private static Tap[] Taps(int size)
    {
        var taps = new Tap[Math.Max(1, size / 2)];
        for (int i = 0; i < taps.Length; i++)
        {
            float place = (i + 0.5f) * size / taps.Length - 0.5f;
            int first = (int)place;
            taps[i] = new Tap(first, Math.Min(first + 1, size - 1), (uint)MathF.Round((place - first) * One));
        }

        return taps;
    }

    private static Vector128<uint> Mix(ReadOnlySpan<uint> row, Tap tap) => Mix(Unpack(row[tap.First]), Unpack(row[tap.Second]), tap.Weight);

    private static Vector128<uint> Mix(Vector128<uint> a, Vector128<uint> b, uint weight) => a * (One - weight) + b * weight;

    private static Vector128<uint> Unpack(uint pixel) => Vector128.WidenLower(Vector128.WidenLower(Vector128.CreateScalar(pixel).AsByte()));

    private static uint Pack(Vector128<uint> channels) => Vector128.Narrow(Vector128.Narrow(channels, channels), Vector128<ushort>.Zero).AsUInt32()[0];

    private readonly record struct Tap(int First, int Second, uint Weight);
}
