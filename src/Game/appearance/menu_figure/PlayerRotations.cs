namespace Sevens.Appearance;

/// <summary>
/// Turns the menu's footballer to show the body part being edited. It moves the same panel that the player drags to turn him, so
/// the two stay in sync.
/// </summary>
public sealed class PlayerRotations : Component, IUIStart
{
    private const float CloseEnough = 1;

    public List<Rotation> rotations = [];

    /// <summary>The panel of his <see cref="RotatePlayer"/>. If the scene leaves it unset, that of the first one found.</summary>
    public RectTransform scroll = null!;

    /// <summary>Turning speed: fraction of the remaining distance per second.</summary>
    public float velocity = 1;

    /// <summary>Seconds between two steps.</summary>
    public float waitFrame = 0.001f;

    protected override void OnFirstFrame() => scroll ??= Scenes.Find<RotatePlayer>()!.scroll;

    public void OnMenuReady() => Rotate("initial");

    /// <param name="ID">Name of a part, such as "hair1". A part without an entry causes no turn.</param>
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

    /// <summary>The panel's x position that shows a part best.</summary>
    public readonly record struct Rotation(string ID, float rotation);
}
