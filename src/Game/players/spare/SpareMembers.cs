namespace Sevens.Players;

// Single operations that nothing calls, of classes that the game uses.

public abstract partial class Human
{
    /// <summary>Faces a direction. One exactly along z (x is 0) is ignored.</summary>
    public void LookAtDirection(Vector3 direction)
    {
        if (direction.X != 0)
            Face(direction, direction.X > 0);
    }
}

public partial class GameInput
{
    public virtual void SetVibration(float leftMotorLevel, float rightMotorLevel, float leftMotorDuration, float rightMotorDuration) { }

    public virtual bool GetTouchPosition(int touchIndex, out Vector2 position)
    {
        position = default;
        return false;
    }
}

public partial class GamePlayerState_AutoDefense
{
    /// <summary>Move function that follows the ball across the pitch only.</summary>
    protected virtual Vector3 getBallDirectionZ() => player.mover.FollowBallMove() with { X = 0 };
}
