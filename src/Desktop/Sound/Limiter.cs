namespace Sevens.Desktop;

/// <summary>A look-ahead limiter: lowers the gain briefly when the mix would clip. It delays the sound by one block.</summary>
internal sealed class Limiter(int blockLength)
{
    private const float Loudest = 0.97f;
    private const float RecoveryPerBlock = 0.01f;

    private readonly float[] waiting = new float[blockLength];
    private float gain = 1;
    private float gainForWaiting = 1;

    /// <summary>Takes a block and replaces it with the previous one, limited.</summary>
    public void Pass(Span<float> block)
    {
        float peak = 0;
        foreach (float sample in block)
            peak = Math.Max(peak, Math.Abs(sample));
        float gainForNext = peak > Loudest ? Loudest / peak : 1;

        // Ramp linearly to a gain that is safe for both this block and the next.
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
