using System.Diagnostics;

namespace Sevens.Desktop;

/// <summary>
/// Tells how much time each frame stands for. The screen shows pictures evenly, but the program notices them a little early or late:
/// taken as measured, that would make everything tremble.
/// </summary>
internal sealed class FrameClock(double started)
{
    private const double Tolerance = 0.2; // of a picture

    private double last = started;

    /// <summary>Seconds that the last frame lasted.</summary>
    /// <param name="now">Seconds by any clock.</param>
    /// <param name="refreshRate">Pictures a second of the screen; 0 when unknown.</param>
    public double Next(double now, double refreshRate)
    {
        double elapsed = now - last;
        if (refreshRate > 0)
        {
            double pictures = Math.Round(elapsed * refreshRate);
            if (pictures >= 1 && Math.Abs(elapsed * refreshRate - pictures) < Tolerance)
                elapsed = pictures / refreshRate;
        }

        last += elapsed; // what was rounded away counts for the next one
        return elapsed;
    }

    public static double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
}
