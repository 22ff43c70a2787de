using System.Diagnostics;

namespace Sevens.Desktop;

/// <summary>
/// Smooths the frame time by snapping it to multiples of the display's refresh interval. Measured times jitter, which would make
/// all motion stutter.
/// </summary>
internal sealed class FrameClock(double started)
{
    private const double Tolerance = 0.2; // snapping range, as a fraction of the refresh interval

    private double last = started;

    /// <summary>The smoothed duration of the last frame, in seconds.</summary>
    /// <param name="now">The current time in seconds, from any monotonic clock.</param>
    /// <param name="refreshRate">The display's refresh rate in Hz; 0 if unknown.</param>
    public double Next(double now, double refreshRate)
    {
        double elapsed = now - last;
        if (refreshRate > 0)
        {
            double pictures = Math.Round(elapsed * refreshRate);
            if (pictures >= 1 && Math.Abs(elapsed * refreshRate - pictures) < Tolerance)
                elapsed = pictures / refreshRate;
        }

        last += elapsed; // carries the rounding error into the next frame
        return elapsed;
    }

    public static double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
}
