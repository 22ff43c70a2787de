/*
 * Answers the queries of GameInput from one InputPlayer, which the constructor fetches by slot
 * number and which stays the same for the object's life. Buttons and axes are passed to it by
 * name. Light, rumble and touch go through its joysticks instead, so for a person without one they
 * have no effect or report nothing.
 */
namespace Sevens.Players;

/// <summary>A human player's input. The constructor registers it in the manager's slot of the same number.</summary>
public sealed class Input_Human : GameInput
{
    public readonly InputPlayer mappedPlayer;

    /// <summary>The side this person plays for.</summary>
    public int team;

    public Input_Human(int playerId, int team, SimpleGameManager manager)
    {
        this.team = team;
        // Replaces whatever input held this slot before; playerId must be a valid index there.
        manager.gameInput[playerId] = this;
        mappedPlayer = Controls.Player(playerId);
    }

    public override int GetId() => mappedPlayer.Id;

    public override float GetAxis(string axis) => mappedPlayer.Axis(axis);

    public override bool GetButton(string action) => mappedPlayer.Held(action);

    public override bool GetButtonDown(string action) => mappedPlayer.Pressed(action);

    public override bool GetButtonUp(string action) => mappedPlayer.Released(action);

    public override void SetColor(Color color)
    {
        foreach (var joystick in mappedPlayer.Joysticks)
            joystick.Light = color;
    }

    public override void SetVibration(float leftMotorLevel, float rightMotorLevel, float leftMotorDuration, float rightMotorDuration)
    {
        foreach (var joystick in mappedPlayer.Joysticks)
            joystick.Rumble(leftMotorLevel, rightMotorLevel, leftMotorDuration, rightMotorDuration);
    }

    public override bool GetTouchPosition(int touchIndex, out Vector2 position)
    {
        // With no joystick the loop is skipped, so the caller gets false and a zero position.
        position = default;
        bool touches = false;
        foreach (var joystick in mappedPlayer.Joysticks)
            touches = joystick.Touch(touchIndex, out position);
        return touches;
    }
}
