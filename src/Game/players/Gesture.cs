namespace Sevens.Players;

/// <summary>
/// A kick or slide with a direction: a swipe, a drag of the mouse, or the stick as it stands when the button goes up.
/// Each person has his own, so that nobody's shot follows somebody else's finger.
/// </summary>
public sealed class Gesture
{
    /// <summary>On the ground: up the screen is +z.</summary>
    public Vector3 swipeDirection;

    /// <summary>It was long enough to mean a direction.</summary>
    public bool gestureIsSwipe;

    public bool shootButtonPressed;

    /// <summary>It has been used.</summary>
    public void Clear()
    {
        swipeDirection = Vector3.Zero;
        gestureIsSwipe = false;
    }
}
