namespace Sevens.Engine;

/// <summary>A finger on the screen, or the mouse with its left button held.</summary>
/// <param name="Id">The same from beginning to end. The mouse is <see cref="Mouse"/>.</param>
public readonly record struct Touch(long Id, Vector2 Position, TouchPhase Phase)
{
    public const long Mouse = -1;
}

public enum TouchPhase { Began, Held, Ended, Cancelled }
