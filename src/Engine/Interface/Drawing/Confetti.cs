namespace Sevens.Engine;

/// <summary>Confetti that falls endlessly through its rectangle.</summary>
public sealed class Confetti : Graphic
{
    private const float Size = 34;
    private const float SlowestFall = 60, FastestFall = 140; // canvas units per second
    private const float Sway = 40;

    private static readonly string[] colors = ["sun", "tomato", "lagoon", "grass", "white", "tangerine"];

    private Sprite? paper;
    private Color[]? paints;

    public int Count { get; set; } = 70;

    internal override void Draw(CanvasPainter painter)
    {
        paper ??= Resources.Need<Sprite>("UI/confetti");
        paints ??= [.. colors.Select(Style.Color)];
        var area = Place.Area;
        float time = Time.RealNow;
        for (int i = 0; i < Count; i++)
        {
            // Each piece's path depends only on its index and the time, so no particle state is stored.
            float fall = float.Lerp(SlowestFall, FastestFall, Share(i, 1)) * time / (area.Height + Size);
            float y = area.Top + Size / 2 - (Share(i, 2) + fall) % 1 * (area.Height + Size);
            float x = area.X + Share(i, 3) * area.Width + MathF.Sin(time * (0.6f + Share(i, 4)) + i) * Sway;
            var (sin, cos) = MathF.SinCos(Share(i, 5) * MathF.Tau + time * (Share(i, 6) * 4 - 2));
            var across = new Vector2(cos, sin) * Size;
            var up = new Vector2(-sin, cos) * Size;
            painter.Add(paper.Texture, new Vector2(x, y) - (across + up) / 2, across, up, paper.Uv, paints[i % paints.Length] * Color);
        }
    }

    // A hash between 0 and 1. With an evenly spaced sequence the pieces would line up in rows.
    private static float Share(int i, int which)
    {
        uint bits = (uint)(i * 8 + which) * 0x9E3779B1;
        bits = (bits ^ bits >> 16) * 0x85EBCA6B;
        bits = (bits ^ bits >> 13) * 0xC2B2AE35;
        return (bits >> 8) / (float)(1 << 24);
    }
}
