namespace Sevens.Players;

/// <summary>A footballer's input source, queried by action and axis name. The base class reports no input.</summary>
public partial class GameInput
{
    /// <summary>The footballer it controls now.</summary>
    public GamePlayer? currentPlayer;

    /// <summary>Deflection of the on-screen joystick, 0 to 1.</summary>
    public float touchJoystickMagnitude;

    /// <summary>The aim of the last swipe or stick input.</summary>
    public readonly Gesture gesture = new();

    /// <summary>The controller slot; -1 for the AI.</summary>
    public virtual int GetId() => -1;

    public virtual float GetAxis(string axis) => 0;

    public virtual bool GetButton(string action) => false;

    public virtual bool GetButtonDown(string action) => false;

    public virtual bool GetButtonUp(string action) => false;

    /// <summary>Sets the colour of the gamepad's light.</summary>
    public virtual void SetColor(Color color) { }
}
