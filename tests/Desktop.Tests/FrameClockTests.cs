/*
 * Feeds a FrameClock 600 uneven timer readings and checks that it returns even frame lengths whose
 * sum still follows the true time.
 */
namespace Sevens.DesktopTests;

public class FrameClockTests
{
    [Theory]
    // refresh rate, timer jitter (ms), every nth frame dropped -> most distinct frame times allowed
    [InlineData(60, 2, 0, 1)]
    [InlineData(144, 1, 0, 1)]
    [InlineData(60, 2, 30, 2)]
    [InlineData(0, 2, 0, 600)]
    public void Frames_are_as_even_as_the_screen_and_no_time_is_lost(int rate, double jitter, int skipEvery, int lengths)
    {
        var random = new Random(1);
        var clock = new FrameClock(0);
        var seen = new HashSet<double>();
        double sum = 0, shown = 0;
        for (int i = 1; i <= 600; i++)
        {
            // A dropped frame lasts twice as long. Rate 0 stands for an unknown one; the frames
            // then come at 60 Hz.
            shown += (skipEvery > 0 && i % skipEvery == 0 ? 2.0 : 1.0) / (rate > 0 ? rate : 60);
            // The jitter is added to the reading, not to "shown", so it does not pile up.
            double length = clock.Next(shown + random.NextDouble() * jitter / 1000, rate);
            // Rounding keeps tiny floating-point differences from counting as lengths.
            seen.Add(Math.Round(length, 7));
            sum += length;
        }

        Assert.InRange(seen.Count, 1, lengths);
        Assert.Equal(shown, sum, 0.005);
    }
}
