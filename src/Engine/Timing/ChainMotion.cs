/*
 * Drives several tweens as one: the outer tween's share becomes a position in seconds, and the
 * part at that position is sought. Going forwards, finished parts are set to their end and their
 * callbacks run; going backwards, parts are rewound without callbacks. The index of the current
 * part is kept between calls, so each call goes on from the last.
 */
namespace Sevens.Engine;

/// <summary>A sequence of tweens. Each starts from the value that the previous one left.</summary>
internal sealed class ChainMotion : Motion
{
    private readonly Tween[] parts;
    private readonly float[] starts;
    private float position;
    private int current;

    public ChainMotion(Tween[] parts)
    {
        this.parts = parts;
        starts = new float[parts.Length];
        foreach (var part in parts)
            part.Stop(); // the chain drives it from now on
        // Lengths of 1 and 2 seconds give the starts 0 and 1 and a total of 3.
        for (int i = 0; i < parts.Length; i++)
        {
            starts[i] = Length;
            Length += parts[i].Length;
        }
    }

    public float Length { get; }

    public override bool IsAlive => Array.Exists(parts, static part => part.IsAlive);

    public override void Begin() { }

    public override void Apply(float share)
    {
        float before = position;
        position = share * Length;
        if (position < before)
            GoBack();
        else
            GoOn(isEnd: share >= 1);
    }

    private void GoOn(bool isEnd)
    {
        for (; current < parts.Length; current++)
        {
            var part = parts[current];
            // At the end the remaining parts count as complete, since rounding could leave the
            // position just short.
            bool isComplete = isEnd || position >= starts[current] + part.Length;
            part.Seek(isComplete ? part.Length : position - starts[current]);
            if (!isComplete)
                return;
            part.Complete();
        }
    }

    private void GoBack()
    {
        // After completion the index is one past the last part.
        current = Math.Min(current, parts.Length - 1);
        while (current > 0 && position <= starts[current])
            parts[current--].Seek(0, isBackwards: true);
        parts[current].Seek(position - starts[current], isBackwards: true);
    }
}
