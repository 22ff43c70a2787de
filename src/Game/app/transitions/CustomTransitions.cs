/*
 * Moves an element between its resting place, read once at creation, and an offset above or below
 * it. The public Play methods each pass a routine to the private Play, which stops the running one
 * first. Both routines place the element through Lift, relative to the resting place, so offsets
 * don't add up over repeated moves.
 */
namespace Sevens.App;

/// <summary>Slides one interface element in or out, vertically. A new move replaces a running one and its callback.</summary>
public sealed class CustomTransitions : Component
{
    /// <summary>Canvas units per second.</summary>
    public float speed = 500;

    public float distanceToLeave = 500;

    private Vector2 initialPosition;

    private RectTransform rt => (RectTransform)Transform;

    protected override void OnCreated() => initialPosition = rt.AnchoredPosition;

    public void PlayEnterFromUp(Action cb) => Play(Enter(1, cb));

    public void PlayEnterFromDown(Action cb) => Play(Enter(-1, cb));

    /// <summary>Leaving takes one frame; the caller hides the element.</summary>
    public void PlayGoUpLeave(Action cb)
    {
        Log.Info("PlayGoUpLeave");
        Play(Leave(() => speed * Time.Delta, cb));
    }

    public void PlayGoDownLeave(Action cb) => Play(Leave(() => -speed * Time.Delta, cb));

    public void PlayFadeLeave(Action cb) => Play(Leave(() => distanceToLeave, cb));

    public void RestartPosition() => Lift(0);

    private void Play(IEnumerator<Wait> move)
    {
        StopRoutines();
        StartRoutine(move);
    }

    private IEnumerator<Wait> Enter(int side, Action callback)
    {
        for (float left = distanceToLeave; left >= 0; left -= speed * Time.Delta)
        {
            Lift(side * left);
            yield return Wait.NextFrame;
        }

        // The last offset drawn can still be above 0, so this puts the element exactly in place.
        RestartPosition();
        callback();
    }

    /// <summary>
    /// A function gives the height, so that Time.Delta is read in the frame of the move: speed 500
    /// and 0.02 s give 10 units.
    /// </summary>
    private IEnumerator<Wait> Leave(Func<float> height, Action callback)
    {
        RestartPosition();
        yield return Wait.NextFrame;
        Lift(height());
        callback();
    }

    private void Lift(float height) => rt.AnchoredPosition = initialPosition + new Vector2(0, height);
}
