/*
 * Places a ball at the end of the filled part of a bar and turns it to match the distance. AddTo
 * creates it as a child of the bar, and OnLateFrame derives both values afresh from the bar's
 * Fill.
 */
namespace Sevens.App;

/// <summary>A ball that rolls at the head of a loading bar.</summary>
public sealed class BarBall : Component
{
    private const float Size = 84;

    public Image bar = null!;

    public static void AddTo(Image bar)
    {
        var ball = RectTransform.Make("ball", bar.Object);
        ball.Size = new Vector2(Size);
        ball.Object.Add<Image>(static image => image.Sprite = Resources.Need<Sprite>("UI/ball"));
        ball.Object.Add<BarBall>(head => head.bar = bar);
    }

    protected override void OnLateFrame()
    {
        // Distance from the bar's centre: at width 400 and Fill 0.75, way is 0.25 * 400 = 100.
        float way = (Math.Clamp(bar.Fill, 0, 1) - 0.5f) * ((RectTransform)bar.Transform).Size.X;
        ((RectTransform)Transform).AnchoredPosition = new Vector2(way, 0);
        // Rolling without slipping turns by distance over radius: 100 / 42 is about 2.38 radians,
        // or 136 degrees, negated so that moving right turns clockwise.
        Transform.LocalEulerAngles = new Vector3(0, 0, -float.RadiansToDegrees(way / (Size / 2)));
    }
}
