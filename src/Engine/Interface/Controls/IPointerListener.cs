namespace Sevens.Engine;

/// <summary>
/// Receives mouse and touch events on its object's graphic or collider. A pointer that goes down on it is captured until it goes
/// up, wherever it moves.
/// </summary>
public interface IPointerListener
{
    void OnPointerDown(Touch touch);

    /// <summary>Called every frame until the pointer goes up, even if it did not move.</summary>
    void OnPointerHeld(Touch touch) { }

    void OnPointerUp(Touch touch) { }
}
