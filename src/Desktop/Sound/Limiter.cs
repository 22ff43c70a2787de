namespace Sevens.Desktop;

/// <summary>
/// Turns everything down for a moment when many loud sounds meet, so that nothing crackles.
/// It must know what comes next, and so lets sound through one block late.
/// </summary>
internal sealed class Limiter(int blockLength)
{
    private const float Loudest = 0.97f;
    private const float RecoveryPerBlock = 0.01f;

    private readonly float[] waiting = new float[blockLength];
    private float gain = 1;
    private float gainForWaiting = 1;

    /// <summary>Replaces the block by the one before it.</summary>
    public void Pass(Span<float> block)
    {
        float peak = 0;
        foreach (float sample in block)
            peak = Math.Max(peak, Math.Abs(sample));
        float gainForNext = peak > Loudest ? Loudest / peak : 1;

        // Both neighbours of a border can bear the gain there, and it changes evenly in between.
        float goal = Math.Min(Math.Min(gainForWaiting, gainForNext), gain + RecoveryPerBlock);
        float step = (goal - gain) / (block.Length / 2);
        for (int i = 0; i < block.Length; i++)
        {
            if (i % 2 == 0)
                gain += step;
            (waiting[i], block[i]) = (block[i], waiting[i] * gain);
        }

        gain = goal;
        gainForWaiting = gainForNext;
    }
}
