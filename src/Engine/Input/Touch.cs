namespace Sevens.Engine;

/// <summary>A finger on the screen, or the mouse with its left button held.</summary>
/// <param name="Id">Constant for the whole touch. The mouse has the id <see cref="Mouse"/>.</param>
public readonly record struct Touch(long Id, Vector2 Position, TouchPhase Phase)
{
    public const long Mouse = -1;
}

public enum TouchPhase { Began, Held, Ended, Cancelled }
