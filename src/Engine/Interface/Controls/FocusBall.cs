namespace Sevens.Engine;

/// <summary>
/// The focus indicator: a ball that hops to the focused control, which is also scaled up a little. One instance serves all
/// screens.
/// </summary>
public sealed class FocusBall : Component
{
    private const int OrderOfBall = 2000; // canvas order: above every screen, pop-up and list
    private const float Size = 74;
    private const float PassSeconds = 0.16f, PassHop = 26;
    private const float WaitSeconds = 0.9f, WaitHop = 7;
    private const float GrowSeconds = 0.12f, Growth = 0.06f, MostGrowth = 14; // a share of the size, capped at these units on the longer side
    private const float LowestPlace = 38; // most canvas units below the top edge, for tall controls
    private const float CardShape = 2; // width over height up to which a control counts as a card or key
    private const float SmallestShare = 0.68f, FullSizeFrom = 140; // the ball shrinks on controls narrower than these units

    private Selectable? owner;
    private Vector3 ownScale; // the focused control's scale before growing
    private Vector3 grownScale; // last scale set here; any other value was set by the control itself
    private Vector2 from;
    private float passedAt;

    public static FocusBall Make()
    {
        var canvas = Canvas.Make("Focus", OrderOfBall).Object;
        var ball = new SceneObject("Ball", canvas);
        ((RectTransform)ball.Transform).Pin(0, 0, 0, 0, Size, Size).Pivot = new Vector2(0.5f);
        ball.Add<Image>(image =>
        {
            image.Sprite = Resources.Need<Sprite>("UI/ball");
            image.CatchesPointer = false;
        });
        return ball.Add<FocusBall>();
    }

    protected override void OnLateFrame()
    {
        var ball = (RectTransform)Transform;
        var now = Focus.Current is { Object.Shown: true } current && CanvasGroup.Allows(current.Object) ? current : null;
        if (now != owner)
        {
            if (owner.Exists() && owner.Transform.LocalScale == grownScale)
                owner.Transform.LocalScale = ownScale;
            from = owner == null && now != null ? PlaceAt(now) : new Vector2(ball.Position.X, ball.Position.Y);
            owner = now;
            passedAt = Time.RealNow;
            ownScale = grownScale = now?.Transform.LocalScale ?? default;
        }

        Object.Get<Image>()!.Color = Color.White.Faded(owner == null || IsScrolledAway(owner) ? 0 : 1);
        if (owner != null)
            Roll(ball, owner, Time.RealNow - passedAt);
    }

    // The mouse wheel can take the focused card out of its list. The ball would then lie on whatever stands above.
    private static bool IsScrolledAway(Selectable control) =>
        CanvasPainter.MaskedArea(control.Object.Parent)?.Contains(CanvasPainter.ScreenArea((RectTransform)control.Transform).Center) == false;

    private void Roll(RectTransform ball, Selectable to, float seconds)
    {
        Grow(to, MathF.Min(1, seconds / GrowSeconds));
        float scale = ball.Scale.X;
        ball.Size = new Vector2(Size * Math.Clamp(((RectTransform)to.Transform).Size.X / FullSizeFrom, SmallestShare, 1));
        float share = EaseOut(MathF.Min(1, seconds / PassSeconds));
        float hop = share < 1 ? MathF.Sin(share * MathF.PI) * PassHop : (1 - MathF.Cos((seconds - PassSeconds) / WaitSeconds * MathF.Tau)) / 2 * WaitHop;
        ball.Position = new Vector3(Vector2.Lerp(from, PlaceAt(to), share) + new Vector2(0, hop * scale), 0);
        ball.LocalEulerAngles = new Vector3(0, 0, -360 * share);
    }

    private void Grow(Selectable control, float share)
    {
        var size = ((RectTransform)control.Transform).Size;
        float most = MathF.Min(Growth, MostGrowth / MathF.Max(1, MathF.Max(size.X, size.Y)));
        if (control.Transform.LocalScale != grownScale)
            ownScale = control.Transform.LocalScale;
        control.Transform.LocalScale = grownScale = ownScale * (1 + most * EaseOut(share));
    }

    private static Vector2 PlaceAt(Selectable control)
    {
        var area = ((RectTransform)control.Transform).Area;

        // On the corner of a card or key: beside it, the ball would cover the neighbour.
        var inset = area.Width < area.Height * CardShape ? new Vector2(4, 4) : new Vector2(-4, MathF.Min(LowestPlace, area.Height * 0.42f));
        var place = control.Transform.ToWorld(new Vector3(area.X + inset.X, area.Top - inset.Y, 0));
        return new Vector2(place.X, place.Y);
    }

    private static float EaseOut(float share) => share * (2 - share);
}
