namespace Sevens.Engine;

/// <summary>Lets the mouse drag the thumb of a scroll bar. A press beside the thumb brings its middle there. The list's owner places the thumb.</summary>
public sealed class ScrollBar : Component, IPointerListener
{
    private const float Wider = 32; // canvas units on both sides together: the bar itself is too thin to hit

    private ScrollView view = null!;
    private RectTransform thumb = null!;

    /// <summary>Where the thumb was taken, above its middle, as a share of the track.</summary>
    private float taken;

    private RectTransform Track => (RectTransform)thumb.Parent!;

    public static void AddTo(RectTransform thumb, ScrollView view)
    {
        var area = RectTransform.Make("scroll bar", thumb.Parent!.Object).Fill();
        area.SizeDelta = new Vector2(Wider, 0);
        area.Object.Add<Image>(static image => image.Color = Color.Clear);
        area.Object.Add<ScrollBar>(bar =>
        {
            bar.thumb = thumb;
            bar.view = view;
        });
    }

    public void OnPointerDown(Touch touch)
    {
        float beside = HeightOf(touch.Position) - HeightOf(thumb.ScreenCenter);
        taken = MathF.Abs(beside) <= ThumbShare / 2 ? beside : 0;
        OnPointerHeld(touch);
    }

    public void OnPointerHeld(Touch touch)
    {
        if (ThumbShare < 1)
            view.VerticalPosition = (HeightOf(touch.Position) - taken - ThumbShare / 2) / (1 - ThumbShare);
    }

    public void OnPointerUp(Touch touch) { }

    private float ThumbShare => thumb.Size.Y / Track.Size.Y;

    /// <summary>0 at the track's lower end, 1 at its upper.</summary>
    private float HeightOf(Vector2 pixel) => (Track.ToLocal(new Vector3(pixel, 0)).Y - Track.Area.Y) / Track.Area.Height;
}
