namespace Sevens.Players;

/// <summary>Whoever drives a footballer, asked by the names of actions and axes. By itself it wants nothing.</summary>
public class GameInput
{
    /// <summary>The man it drives now.</summary>
    public GamePlayer? currentPlayer;

    /// <summary>How far the stick on the screen is pushed, 0 to 1.</summary>
    public float touchJoystickMagnitude;

    /// <summary>Where its last swipe pointed.</summary>
    public readonly Gesture gesture = new();

    /// <summary>The number of its slot; -1 for the computer.</summary>
    public virtual int GetId() => -1;

    public virtual float GetAxis(string axis) => 0;

    public virtual bool GetButton(string action) => false;

    public virtual bool GetButtonDown(string action) => false;

    public virtual bool GetButtonUp(string action) => false;

    /// <summary>The light of the person's controller.</summary>
    public virtual void SetColor(Color color) { }

    public virtual void SetVibration(float leftMotorLevel, float rightMotorLevel, float leftMotorDuration, float rightMotorDuration) { }

    public virtual bool GetTouchPosition(int touchIndex, out Vector2 position)
    {
        position = default;
        return false;
    }
}
