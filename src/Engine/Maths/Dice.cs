namespace Sevens.Engine;

/// <summary>A seeded random number generator (SplitMix64). Used in place of System.Random, whose sequence may change between .NET versions.</summary>
public sealed class Dice(ulong seed)
{
    private ulong state = seed;

    public int Int(int a, int b) => b <= a ? a : a + (int)((Next() >> 32) * (ulong)((long)b - a) >> 32);

    public float Float(float a, float b) => a + (b - a) * ((Next() >> 40) / 16777215f);

    private ulong Next()
    {
        ulong z = state += 0x9E3779B97F4A7C15;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }
}
