namespace Sevens.Engine;

/// <summary>
/// Told of the mouse and of fingers on its object: on what is seen of it on a canvas, or on a collider that a camera shows.
/// What went down on it belongs to it until it goes up, wherever it moves.
/// </summary>
public interface IPointerListener
{
    void OnPointerDown(Touch touch);

    /// <summary>In every frame until it goes up, moved or not.</summary>
    void OnPointerHeld(Touch touch) { }

    void OnPointerUp(Touch touch) { }
}
