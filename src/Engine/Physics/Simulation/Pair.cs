namespace Sevens.Engine;

/// <summary>The callback that a pair gets in this step.</summary>
internal enum PairNews { Enter, Stay, Exit }

/// <summary>Two touching colliders and the data for their callbacks.</summary>
internal sealed class Pair
{
    /// <summary>The collider that was created first.</summary>
    public Collider A = null!;
    public Collider B = null!;

    public PairNews News;

    /// <summary>True if they touched at any time in this step.</summary>
    public bool Touches;

    /// <summary>False if they touched only at the start of the step.</summary>
    public bool Lasts;

    /// <summary>True once the Enter callback was scheduled.</summary>
    public bool IsOpen;

    /// <summary>Pairs with a ball get their callbacks first, in order along the ball's path.</summary>
    public bool IsOfBall;

    /// <summary>Seconds from the beginning of the step.</summary>
    public float When;

    // Solid contacts only.
    public Vector3 Point;
    public Vector3 NormalOfA;
    public Vector3 ArrivalOfA;
    public Vector3 ArrivalOfB;

    public bool ComesBefore(Pair other)
    {
        if (IsOfBall != other.IsOfBall)
            return IsOfBall;
        if (When != other.When)
            return When < other.When;
        return A == other.A ? B.Number < other.B.Number : A.Number < other.A.Number;
    }
}
