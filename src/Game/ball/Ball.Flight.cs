namespace Sevens.Balls;

// Drag settings and trajectory prediction.
public partial class Ball
{
    /// <summary>True while a shot is in flight; <c>wasCenter</c> is the same for a cross or lob, <c>wasSuperShoot</c> for a super shot.</summary>
    public bool wasShoot;

    public bool wasCenter;
    public bool wasSuperShoot;

    /// <summary>Gravity of crosses in m/s²; negative.</summary>
    public float gravityCenter;

    /// <summary>Horizontal drag per second that trajectory predictions assume.</summary>
    public float currentDrag;

    /// <summary>Horizontal drag of crosses, per second.</summary>
    public float lobDrag;

    /// <summary>Applies the custom gravity and drag of a shot or cross in each physics step, until the first contact.</summary>
    [NotCopied]
    public Action onShootUpdate = NoFlight;

    public static readonly Action NoFlight = static () => { };

    private float dragOnAir;
    private float angularDragOnAir;
    private float dragOnGround;
    private float angularDragOnGround;

    // Setting a drag applies it to the rigid body at once if the ball is currently in that medium (air or ground).

    [NotCopied]
    public float DragOnAir
    {
        get => dragOnAir;
        set
        {
            dragOnAir = value;
            if (!onGround)
                rb.Drag = value;
        }
    }

    [NotCopied]
    public float AngularDragOnAir
    {
        get => angularDragOnAir;
        set
        {
            angularDragOnAir = value;
            if (!onGround)
                rb.AngularDrag = value;
        }
    }

    [NotCopied]
    public float DragOnGround
    {
        get => dragOnGround;
        set
        {
            dragOnGround = value;
            if (onGround)
                rb.Drag = value;
        }
    }

    [NotCopied]
    public float AngularDragOnGround
    {
        get => angularDragOnGround;
        set
        {
            angularDragOnGround = value;
            if (onGround)
                rb.AngularDrag = value;
        }
    }

    /// <summary>Ends a shot or cross: the ball flies with normal gravity from now on.</summary>
    public void SetNormal() => GetState<BallState_Loose>().SetNormal();

    public void SetCenterDrag() => currentDrag = lobDrag;

    public void SetNormalDrag() => currentDrag = 0;

    /// <summary>The gravity that currently applies, in m/s²; negative.</summary>
    public float GetCurrentGravity() => rb.UseGravity ? Physics.Gravity.Y : GetState<BallState_Loose>().currentGravityShoot;

    /// <summary>Predicts the ball's position after this many seconds.</summary>
    public Vector3 getPositionToTime(float time) => PositionToTime(Transform.Position, rb.Velocity, GetCurrentGravity(), currentDrag, time);

    /// <summary>Predicts the seconds until the ball reaches a height (the later time if there are two); -1 if it never does.</summary>
    public float GetTimeToPosition(float height) => TimeToPosition(Transform.Position.Y, rb.Velocity.Y, GetCurrentGravity(), height);

    /// <summary>Like <see cref="getPositionToTime"/>, for any start position and velocity.</summary>
    /// <param name="drag">Fraction of the horizontal speed lost per second.</param>
    public static Vector3 PositionToTime(Vector3 from, Vector3 velocity, float gravity, float drag, float time)
    {
        // Matches the physics: drag applies at the start of each step, and only whole steps count horizontally.
        float step = Time.Step, left = 1 - drag * step;
        int steps = (int)(time / step);
        float seconds = drag == 0 ? steps * step : (1 - MathF.Pow(left, steps)) * left / drag;
        return new Vector3(from.X + velocity.X * seconds, from.Y + velocity.Y * time + gravity * time * time / 2, from.Z + velocity.Z * seconds);
    }

    /// <summary>Like <see cref="GetTimeToPosition"/>, for any start height and speed.</summary>
    public static float TimeToPosition(float fromHeight, float upwardSpeed, float gravity, float height)
    {
        float rise = height - fromHeight;
        if (gravity == 0)
            return rise == 0 ? 0 : rise * upwardSpeed > 0 ? rise / upwardSpeed : -1;
        float root = upwardSpeed * upwardSpeed + 2 * gravity * rise;
        if (root < 0)
            return -1;
        root = MathF.Sqrt(root);
        float later = MathF.Max((root - upwardSpeed) / gravity, (-root - upwardSpeed) / gravity);
        return later < 0 ? -1 : later;
    }
}
