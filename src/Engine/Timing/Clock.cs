namespace Sevens.Engine;

/// <summary>
/// Real time, game time and the fixed physics step, which follows game time. Uses doubles, because a float loses millisecond
/// precision after a few hours.
/// </summary>
internal sealed class Clock
{
    /// <summary>Maximum frame time in seconds. The rest of a longer hitch is dropped, so that the game does not jump ahead.</summary>
    private const double LongestFrame = 0.1;

    /// <summary>Seconds of rounding error allowed in time comparisons.</summary>
    public const double Tolerance = 1e-4;

    private double delta;
    private double realDelta;
    private double stepTime;

    public double GameNow { get; private set; }
    public double RealNow { get; private set; }
    public double Step { get; set; } = 0.04;
    public float Scale { get; set; } = 1;
    public long Frame { get; private set; }
    public long StepNumber { get; private set; }
    public bool InStep { get; private set; }

    public double Now => InStep ? stepTime : GameNow;
    public double Delta => InStep ? Step : delta;
    public double RealDelta => realDelta;

    /// <summary>Render interpolation factor: the fraction of a step since the last physics step, 0 to 1.</summary>
    public float SinceStep => (float)Math.Clamp((GameNow - stepTime) / Step, 0, 1);

    public void AdvanceReal(double seconds)
    {
        realDelta = Math.Clamp(seconds, 0, LongestFrame);
        delta = realDelta * Scale;
        RealNow += realDelta;
        GameNow += delta;
    }

    /// <summary>Advances to part i of n of the next physics step. While paused, only real time advances.</summary>
    public void AdvancePartOfStep(int i, int n)
    {
        double now = Scale > 0 ? Math.Max(GameNow, stepTime + Step * i / n) : GameNow;
        delta = now - GameNow;
        realDelta = Scale > 0 ? delta / Scale : Step / n;
        GameNow = now;
        RealNow += realDelta;
    }

    public void BeginFrame()
    {
        Frame++;
        Picture++;
    }

    /// <summary>
    /// Counts renders; the cache key of interpolated transforms. A frame can have several, because an off-screen camera may
    /// render in the middle of it.
    /// </summary>
    public long Picture { get; private set; }

    public void BeginPicture() => Picture++;

    public bool BeginStep()
    {
        if (GameNow - stepTime < Step - 1e-7)
            return false;
        stepTime += Step;
        StepNumber++;
        InStep = true;
        return true;
    }

    public void EndStep() => InStep = false;
}
