namespace Sevens.Engine;

/// <summary>
/// Game time, which slow motion and the pause change, and real time.
/// Inside a physics step <see cref="Delta"/> is the length of the step.
/// </summary>
public static class Time
{
    private static Clock Clock => Game.Current.Clock;

    public static float Now => (float)Clock.Now;
    public static float Delta => (float)Clock.Delta;

    public static float RealNow => (float)Clock.RealNow;
    public static float RealDelta => (float)Clock.RealDelta;

    /// <summary>Length of a physics step. Braking and computer players are tuned to it: never change it for smoothness.</summary>
    public static float Step
    {
        get => (float)Clock.Step;
        set => Clock.Step = Math.Round(Math.Clamp(value, 0.001, 0.1), 7); // 0.04f is a little less than 0.04
    }

    /// <summary>Speed of game time: 1 as in life, 0 in the pause. A change counts from the next frame.</summary>
    public static float Scale { get => Clock.Scale; set => Clock.Scale = Math.Max(0, value); }

    public static long Frame => Clock.Frame;

    /// <summary>The device's date and time.</summary>
    public static DateTime UtcNow => Game.Current.Platform.UtcNow;
}
