namespace Sevens.Engine;

/// <summary>
/// Creates tweens that move, fade and tint objects. A tween starts at once and stops when its target is destroyed, so it need not
/// be stored. <code>Tweens.MoveX(banner, 0, 0.4f).After(1).Then(Hide);</code>
/// </summary>
public static class Tweens
{
    // ---- 3D transforms: world positions

    public static Tween MoveX(Transform it, float x, float seconds) =>
        Make(it, it.Object, static it => it.Position.X, static (it, x) => it.Position = it.Position with { X = x }, x, float.Lerp, seconds);

    public static Tween Move(Transform it, Vector3 to, float seconds) =>
        Make(it, it.Object, static it => it.Position, static (it, place) => it.Position = place, to, Vector3.Lerp, seconds);

    /// <summary>Moves along a spline through the points.</summary>
    public static Tween Path(Transform it, IReadOnlyList<Vector3> points, float seconds) => new(new PathMotion(it, points), seconds);

    public static Tween Scale(Transform it, Vector3 to, float seconds) =>
        Make(it, it.Object, static it => it.LocalScale, static (it, scale) => it.LocalScale = scale, to, Vector3.Lerp, seconds);

    public static Tween Scale(Transform it, float to, float seconds) => Scale(it, new Vector3(to), seconds);

    /// <summary>Rotates by Euler angles in degrees around its local axes; they may exceed 360.</summary>
    public static Tween Turn(Transform it, Vector3 by, float seconds) => new(new TurnMotion(it, by), seconds);

    // ---- UI: anchored positions

    public static Tween MoveX(RectTransform it, float x, float seconds) =>
        Make(it, it.Object, static it => it.AnchoredPosition.X, static (it, x) => it.AnchoredPosition = it.AnchoredPosition with { X = x }, x, float.Lerp, seconds);

    public static Tween MoveY(RectTransform it, float y, float seconds) =>
        Make(it, it.Object, static it => it.AnchoredPosition.Y, static (it, y) => it.AnchoredPosition = it.AnchoredPosition with { Y = y }, y, float.Lerp, seconds);

    public static Tween Move(RectTransform it, Vector2 to, float seconds) =>
        Make(it, it.Object, static it => it.AnchoredPosition, static (it, place) => it.AnchoredPosition = place, to, Vector2.Lerp, seconds);

    /// <summary>See <see cref="ScrollView.Position"/>.</summary>
    public static Tween Scroll(ScrollView it, Vector2 to, float seconds) =>
        Make(it, it, static it => it.Position, static (it, place) => it.Position = place, to, Vector2.Lerp, seconds);

    // ---- opacity and colour

    public static Tween Fade(CanvasGroup it, float alpha, float seconds) =>
        Make(it, it, static it => it.Alpha, static (it, alpha) => it.Alpha = alpha, alpha, float.Lerp, seconds);

    public static Tween Fade(Graphic it, float alpha, float seconds) =>
        Make(it, it, static it => it.Color.A, static (it, alpha) => it.Color = it.Color.Faded(alpha), alpha, float.Lerp, seconds);

    public static Tween Color(Graphic it, Color to, float seconds) =>
        Make(it, it, static it => it.Color, static (it, color) => it.Color = color, to, Engine.Color.Lerp, seconds);

    // ---- anything else

    /// <param name="owner">The tween stops when this is destroyed.</param>
    public static Tween Value(float from, float to, float seconds, Action<float> set, IMortal? owner = null) =>
        new(new Change<Action<float>, float>(set, owner, _ => from, static (set, value) => set(value), to, float.Lerp), seconds);

    /// <summary>Plays tweens in sequence. Do not use the parts separately afterwards.</summary>
    public static Tween Chain(params Tween[] parts)
    {
        var chain = new ChainMotion(parts);
        return new Tween(chain, chain.Length, Ease.Linear);
    }

    private static Tween Make<TTarget, TValue>(
        TTarget target, IMortal? life, Func<TTarget, TValue> read, Action<TTarget, TValue> write, TValue to, Func<TValue, TValue, float, TValue> blend, float seconds) =>
        new(new Change<TTarget, TValue>(target, life, read, write, to, blend), seconds);
}
