/*
 * Samples a curve from the target's current position through the points once, when the motion
 * begins, and adds up the distance along it. Each later call turns its share into a distance,
 * finds the piece that contains it and interpolates there, so equal shares cover equal distances.
 */
namespace Sevens.Engine;

/// <summary>Moves along a Catmull-Rom spline through the points, at constant speed.</summary>
internal sealed class PathMotion(Transform target, IReadOnlyList<Vector3> points) : Motion
{
    private const int PiecesBetweenPoints = 16;

    private readonly Vector3[] line = new Vector3[points.Count * PiecesBetweenPoints + 1];
    private readonly float[] lengths = new float[points.Count * PiecesBetweenPoints + 1];

    public override bool IsAlive => target.Object.IsAlive;

    public override void Begin()
    {
        Vector3[] all = [target.Position, .. points];
        for (int i = 0; i < line.Length; i++)
        {
            int from = i / PiecesBetweenPoints;
            float t = (float)(i % PiecesBetweenPoints) / PiecesBetweenPoints;
            // At the ends of the path the end point stands in for a missing neighbour. Sample 20
            // has t = 0.25 between the first and second point.
            line[i] = Smooth(all[Math.Max(from - 1, 0)], all[from], all[Math.Min(from + 1, all.Length - 1)], all[Math.Min(from + 2, all.Length - 1)], t);
            lengths[i] = i == 0 ? 0 : lengths[i - 1] + Vector3.Distance(line[i - 1], line[i]);
        }
    }

    public override void Apply(float share)
    {
        float way = share * lengths[^1];
        int next = 1;
        while (next < line.Length - 1 && lengths[next] < way)
            next++;
        float piece = lengths[next] - lengths[next - 1];
        // A piece between coinciding samples has no length to divide by, so its end is used.
        target.Position = Vector3.Lerp(line[next - 1], line[next], piece > 0 ? (way - lengths[next - 1]) / piece : 1);
    }

    private static Vector3 Smooth(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float t) =>
        from + t / 2 * (to - before + t * (2 * before - 5 * from + 4 * to - after + t * (3 * (from - to) + after - before)));
}
