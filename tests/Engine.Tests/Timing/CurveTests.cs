namespace Sevens.EngineTests.Timing;

public class CurveTests
{
    [Theory]
    // points as time and value in turn, a time -> the value there
    [InlineData(new float[] { 0, 0, 1, 6 }, 0.25f, 1.5f)] // two points: a straight line
    [InlineData(new float[] { 1, 6, 0, 0 }, 0.25f, 1.5f)] // in any order
    [InlineData(new float[] { 0, 2, 1, 6 }, -1, 2)]
    [InlineData(new float[] { 0, 2, 1, 6 }, 3, 6)]
    [InlineData(new float[] { 0, 0, 1, 5, 2, 5, 3, 0 }, 1.5f, 5)] // never above its points
    [InlineData(new float[] { 2, 7 }, 0, 7)]
    [InlineData(new float[] { }, 1, 0)]
    public void A_curve_runs_smoothly_through_its_points(float[] points, float time, float expected)
    {
        var curve = new Curve([.. points.Chunk(2).Select(point => (point[0], point[1]))]);

        Assert.Equal(expected, curve.At(time), 0.0001f);
    }
}
