namespace Sevens.Engine;

/// <summary>
/// Real time, game time and the time of physics steps, which follows game time in whole steps.
/// Kept as doubles: after an evening of play a float would no longer know a millisecond.
/// </summary>
internal sealed class Clock
{
    /// <summary>The rest of a longer hitch is dropped: nobody wants to fall through a pause.</summary>
    private const double LongestFrame = 0.1;

    /// <summary>Sums of steps miss their goal by less than this. Whoever waits for a moment is that generous.</summary>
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

    /// <summary>How far game time has gone beyond the last step, 0 to 1: where the renderer draws moving bodies.</summary>
    public float SinceStep => (float)Math.Clamp((GameNow - stepTime) / Step, 0, 1);

    public void AdvanceReal(double seconds)
    {
        realDelta = Math.Clamp(seconds, 0, LongestFrame);
        delta = realDelta * Scale;
        RealNow += realDelta;
        GameNow += delta;
    }

    /// <summary>Part i of n of the way to the next physics step. While time stands still, real time passes alone.</summary>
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

    /// <summary>Number of the picture that is being drawn. A frame may have several: things move on after one was asked for in its middle.</summary>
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
