namespace Sevens.Engine;

/// <summary>The callback that a pair gets in this step.</summary>
internal enum PairEvent { Enter, Stay, Exit }

/// <summary>Two touching colliders and the data for their callbacks.</summary>
internal sealed class Pair
{
    /// <summary>The collider that was created first.</summary>
    public Collider A = null!;
    public Collider B = null!;

    public PairEvent Event;

    /// <summary>True if they touched at any time in this step.</summary>
    public bool Touches;

    /// <summary>False if they touched only at the start of the step.</summary>
    public bool Lasts;

    /// <summary>True once the Enter callback was scheduled.</summary>
    public bool HasEntered;

    /// <summary>Pairs with a ball get their callbacks first, in order along the ball's path.</summary>
    public bool HasBall;

    /// <summary>Seconds from the beginning of the step.</summary>
    public float Time;

    // Solid contacts only.
    public Vector3 Point;
    public Vector3 NormalOfA;
    public Vector3 ImpactVelocityOfA;
    public Vector3 ImpactVelocityOfB;

    public bool ComesBefore(Pair other)
    {
        if (HasBall != other.HasBall)
            return HasBall;
        if (Time != other.Time)
            return Time < other.Time;
        return A == other.A ? B.Number < other.B.Number : A.Number < other.A.Number;
    }
}
