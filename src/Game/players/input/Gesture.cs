namespace Sevens.Players;

/// <summary>
/// The direction that a person gives a kick or a slide: a drag of a finger or the mouse, or the stick. It follows the button for as
/// long as that is held. Each person has his own, so that nobody's shot follows somebody else's finger; whoever uses it clears it.
/// </summary>
public sealed class Gesture
{
    /// <summary>On the ground: up the screen is +z.</summary>
    public Vector3 swipeDirection;

    /// <summary>It means a direction. Else it was a short touch of the pad, which makes a pass or a lob.</summary>
    public bool gestureIsSwipe;

    /// <summary>It was drawn with a finger or the mouse, not with the stick.</summary>
    public bool isDrawn;

    public bool shootButtonPressed;

    public void Set(Vector3 direction, bool isSwipe, bool isDrawn = false) => (swipeDirection, gestureIsSwipe, this.isDrawn) = (direction, isSwipe, isDrawn);

    /// <summary>It has been used.</summary>
    public void Clear() => Set(Vector3.Zero, isSwipe: false);
}
