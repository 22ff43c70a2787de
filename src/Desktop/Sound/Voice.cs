namespace Sevens.Desktop;

/// <summary>
/// One mixer channel: resamples a sound and adds it to the block. Volume changes are ramped over a block, because a jump would
/// click.
/// </summary>
internal sealed class Voice
{
    private Task<Samples>? opening;
    private Samples? samples;
    private float[] source = [];
    private double position;
    private float left;
    private float right;
    private bool isEnding;

    /// <summary>Identifies the sound that it plays; null when the voice is free.</summary>
    public object? Sound { get; private set; }

    public VoiceSettings Settings { get; set; }

    public void Start(object sound, Task<Samples> opening, VoiceSettings settings)
    {
        Sound = sound;
        Settings = settings;
        this.opening = opening;
        samples = null;
        position = 0;
        (left, right) = (settings.Left, settings.Right);
        isEnding = false;
    }

    /// <summary>Fades out within the next block.</summary>
    public void Stop() => isEnding = true;

    public void AddTo(Span<float> block)
    {
        if (isEnding)
            Settings = Settings with { Left = 0, Right = 0 };
        if (samples == null && opening is { IsCompleted: true })
            samples = opening.Result;
        if (samples != null)
            Play(samples, block);
        if (isEnding || (samples != null && !Settings.Loops && samples.EndsBefore((long)position)))
            End();
    }

    /// <summary>Frees the voice at once, without a fade.</summary>
    public void End()
    {
        if (samples != null)
            samples.Close();
        else
            opening?.ContinueWith(static opened => opened.Result.Close());
        Sound = null;
        samples = null;
        opening = null;
    }

    private void Play(Samples samples, Span<float> block)
    {
        int frames = block.Length / 2, channels = samples.Channels;
        double speed = Settings.Pitch * samples.SampleRate / (double)Mixer.SampleRate;
        long first = (long)position;
        bool isStraight = speed == 1 && position == first;

        // Cubic interpolation needs extra frames before and after the block.
        int needed = (int)(position - first + frames * speed) + 4;
        if (source.Length < needed * channels)
            source = new float[needed * channels];
        samples.Read(first - 1, source.AsSpan(0, needed * channels), Settings.Loops);

        float leftStep = (Settings.Left - left) / frames, rightStep = (Settings.Right - right) / frames;
        int other = channels - 1;
        for (int i = 0; i < frames; i++)
        {
            left += leftStep;
            right += rightStep;
            float onLeft, onRight;
            if (isStraight)
            {
                onLeft = source[(i + 1) * channels];
                onRight = source[(i + 1) * channels + other];
            }
            else
            {
                double at = position - first + i * speed;
                int frame = (int)at;
                float part = (float)(at - frame);
                onLeft = Between(source, frame * channels, channels, part);
                onRight = other == 0 ? onLeft : Between(source, frame * channels + other, channels, part);
            }

            block[2 * i] += onLeft * left;
            block[2 * i + 1] += onRight * right;
        }

        (left, right) = (Settings.Left, Settings.Right);
        position += frames * speed;
    }

    // Catmull-Rom interpolation over four frames; linear interpolation would make high tones hiss.
    private static float Between(float[] source, int at, int step, float part)
    {
        float a = source[at], b = source[at + step], c = source[at + 2 * step], d = source[at + 3 * step];
        float slope = (c - a) / 2, bend = a - 2.5f * b + 2 * c - d / 2, twist = (d - a) / 2 + 1.5f * (b - c);
        return ((twist * part + bend) * part + slope) * part + b;
    }
}
