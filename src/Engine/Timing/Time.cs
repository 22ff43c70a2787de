namespace Sevens.Engine;

/// <summary>
/// Game time (scaled by slow motion and pause) and real time, in seconds. Inside a physics step <see cref="Delta"/> is the step's
/// length.
/// </summary>
public static class Time
{
    private static Clock Clock => Game.Current.Clock;

    public static float Now => (float)Clock.Now;
    public static float Delta => (float)Clock.Delta;

    public static float RealNow => (float)Clock.RealNow;
    public static float RealDelta => (float)Clock.RealDelta;

    /// <summary>The fixed time step in seconds. Braking and the AI are tuned to it: never change it for smoothness.</summary>
    public static float Step
    {
        get => (float)Clock.Step;
        set => Clock.Step = Math.Round(Math.Clamp(value, 0.001, 0.1), 7); // 0.04f is a little less than 0.04
    }

    /// <summary>Time scale: 1 is normal speed, 0 is paused. A change applies from the next frame.</summary>
    public static float Scale { get => Clock.Scale; set => Clock.Scale = Math.Max(0, value); }

    /// <summary>The device's date and time.</summary>
    public static DateTime UtcNow => Game.Current.Platform.UtcNow;
}
