namespace Sevens.Appearance;

/// <summary>
/// Turns the footballer of a menu so that the part of him that is being changed is seen. It moves the panel that people turn him with,
/// so both always agree.
/// </summary>
public sealed class PlayerRotations : Component, IUIStart
{
    private const float CloseEnough = 1;

    public List<Rotation> rotations = [];

    /// <summary>The panel of his <see cref="RotatePlayer"/>. If the scene leaves it unset, that of the first one found.</summary>
    public RectTransform scroll = null!;

    /// <summary>Share of the way that is left which he turns in a second.</summary>
    public float velocity = 1;

    /// <summary>Seconds between two steps.</summary>
    public float waitFrame = 0.001f;

    protected override void OnFirstFrame() => scroll ??= Scenes.Find<RotatePlayer>()!.scroll;

    public void OnMenuReady() => Rotate("initial");

    /// <param name="ID">Name of a part, such as "hair1". Parts that are seen from everywhere have no turn.</param>
    public void Rotate(string ID)
    {
        foreach (var turn in rotations)
        {
            if (turn.ID != ID)
                continue;
            StopRoutines();
            StartRoutine(TurnTo(turn.rotation));
        }
    }

    private IEnumerator<Wait> TurnTo(float target)
    {
        while (MathF.Abs(scroll.LocalPosition.X - target) > CloseEnough)
        {
            float share = MathF.Min(Time.Delta * velocity, 1);
            scroll.LocalPosition = scroll.LocalPosition with { X = float.Lerp(scroll.LocalPosition.X, target, share) };
            yield return Wait.Seconds(waitFrame);
        }
    }

    /// <summary>Where the panel lies when a part is seen best.</summary>
    public readonly record struct Rotation(string ID, float rotation);
}
