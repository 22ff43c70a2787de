namespace Sevens.Engine;

/// <summary>What there is to tell about a pair in this step.</summary>
internal enum PairNews { Enter, Stay, Exit }

/// <summary>Two colliders that touch, with what their listeners will want to know.</summary>
internal sealed class Pair
{
    /// <summary>The one that was made first.</summary>
    public Collider A = null!;
    public Collider B = null!;

    public PairNews News;

    /// <summary>They touch, or did on their way through this step.</summary>
    public bool Touches;

    /// <summary>False when they touched only at the beginning of the step.</summary>
    public bool Lasts;

    /// <summary>Enter was told.</summary>
    public bool IsOpen;

    /// <summary>Balls' pairs are told first, in the order along the path.</summary>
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
