namespace Sevens.Balls;

// Drags, and where it will be.
public partial class Ball
{
    /// <summary>A shot, a cross or lob, a super shot is under way.</summary>
    public bool wasShoot;

    public bool wasCenter;
    public bool wasSuperShoot;

    /// <summary>Pulls down crosses.</summary>
    public float gravityCenter;

    /// <summary>What the air takes from the ball in predictions.</summary>
    public float currentDrag;

    /// <summary>What the air takes from crosses.</summary>
    public float lobDrag;

    /// <summary>What a shot or cross does to its own flight, once a physics step. It ends at the first contact.</summary>
    [NotCopied]
    public Action onShootUpdate = NoFlight;

    public static readonly Action NoFlight = static () => { };

    private float dragOnAir;
    private float angularDragOnAir;
    private float dragOnGround;
    private float angularDragOnGround;

    // Changing the drag of the place where it is counts at once.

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

    /// <summary>Ends a shot or cross: from here on it flies like any ball.</summary>
    public void SetNormal() => GetState<BallState_Loose>().SetNormal();

    public void SetCenterDrag() => currentDrag = lobDrag;

    public void SetNormalDrag() => currentDrag = 0;

    /// <summary>What pulls it down now; negative.</summary>
    public float GetCurrentGravity() => rb.UseGravity ? Physics.Gravity.Y : GetState<BallState_Loose>().currentGravityShoot;

    /// <summary>Where it will be after so many seconds.</summary>
    public Vector3 getPositionToTime(float time) => PositionToTime(Transform.Position, rb.Velocity, GetCurrentGravity(), currentDrag, time);

    /// <summary>Seconds until it passes a height, the later time if there are two; -1 when it never does.</summary>
    public float GetTimeToPosition(float height) => TimeToPosition(Transform.Position.Y, rb.Velocity.Y, GetCurrentGravity(), height);

    /// <summary>As <see cref="getPositionToTime"/>, for a flight that has not begun.</summary>
    /// <param name="drag">Horizontal share of its speed that it loses in a second.</param>
    public static Vector3 PositionToTime(Vector3 from, Vector3 velocity, float gravity, float drag, float time)
    {
        // Drag takes its share at the beginning of every physics step; a part of a step carries it no further.
        float step = Time.Step, left = 1 - drag * step;
        int steps = (int)(time / step);
        float seconds = drag == 0 ? steps * step : (1 - MathF.Pow(left, steps)) * left / drag;
        return new Vector3(from.X + velocity.X * seconds, from.Y + velocity.Y * time + gravity * time * time / 2, from.Z + velocity.Z * seconds);
    }

    /// <summary>As <see cref="GetTimeToPosition"/>, for a flight that has not begun.</summary>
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
