namespace Sevens.Players;

/// <summary>
/// The aim of a kick or slide, from a touch or mouse drag or from the stick. It is updated while the button is held.
/// Each input has its own, and the state that uses it clears it.
/// </summary>
public sealed class Gesture
{
    /// <summary>On the ground plane: up the screen is +z.</summary>
    public Vector3 swipeDirection;

    /// <summary>False for a tap, which becomes a pass or a lob instead of a shot.</summary>
    public bool gestureIsSwipe;

    /// <summary>It came from a touch or mouse drag, not from the stick.</summary>
    public bool isDrawn;

    public bool shootButtonPressed;

    /// <summary>Where the target stands at a penalty, from -1 at the left to 1 at the right of the goal. Stick and keys move it.</summary>
    public float penaltyAim;

    public void Set(Vector3 direction, bool isSwipe, bool isDrawn = false)
    {
        swipeDirection = direction;
        gestureIsSwipe = isSwipe;
        this.isDrawn = isDrawn;
    }

    /// <summary>Call after using the gesture.</summary>
    public void Clear() => Set(Vector3.Zero, isSwipe: false);
}
