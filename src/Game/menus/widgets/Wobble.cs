namespace Sevens.Menus;

/// <summary>The sideways wobble of a label or table when somebody browses, and the blink of the arrow that he pressed.</summary>
/// <param name="legs">The moves to the right, one after the other: offset in steps of <see cref="UnitsPerStep"/>, and seconds.</param>
public sealed class Wobble(RectTransform target, params (float Offset, float Seconds)[] legs)
{
    private const float UnitsPerStep = 30, BlinkSeconds = 0.25f;

    private readonly float initialX = target.AnchoredPosition.X;
    private Tween? sequence;

    /// <param name="direction">1 for the next entry, -1 for the previous.</param>
    public void Play(int direction)
    {
        sequence?.Stop();
        sequence = Tweens.Chain([.. legs.Select(leg => Tweens.MoveX(target, initialX + direction * leg.Offset * UnitsPerStep, leg.Seconds))]);
    }

    public static void Blink(Button arrow)
    {
        var sign = arrow.Object.Get<Image>()!;
        Tweens.Chain(Tweens.Color(sign, Color.Black, BlinkSeconds), Tweens.Color(sign, Style.Color("sun"), BlinkSeconds));
    }
}
