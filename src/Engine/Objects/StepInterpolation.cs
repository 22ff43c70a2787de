namespace Sevens.Engine;

/// <summary>
/// Render interpolation: a transform's pose before the last physics step. Steps run at 25 to 33 Hz and frames faster, so the
/// renderer blends the two poses. Game code only sees the true pose.
/// </summary>
internal struct StepInterpolation
{
    private Vector3 previousPosition;
    private Quaternion previousRotation;
    private long movedInStep;
    private long turnedInStep;

    /// <summary>Call before the position changes.</summary>
    public void Move(Vector3 from, bool isTeleport)
    {
        var clock = Game.Current.Clock;
        if (isTeleport || !clock.InStep)
        {
            movedInStep = 0;
        }
        else if (movedInStep != clock.StepNumber)
        {
            movedInStep = clock.StepNumber;
            previousPosition = from;
        }
    }

    public void Turn(Quaternion from)
    {
        var clock = Game.Current.Clock;
        if (!clock.InStep)
        {
            turnedInStep = 0;
        }
        else if (turnedInStep != clock.StepNumber)
        {
            turnedInStep = clock.StepNumber;
            previousRotation = from;
        }
    }

    public readonly Vector3 PositionAt(Clock clock, Vector3 now) =>
        movedInStep == clock.StepNumber && movedInStep > 0 ? Vector3.Lerp(previousPosition, now, clock.SinceStep) : now;

    public readonly Quaternion RotationAt(Clock clock, Quaternion now) =>
        turnedInStep == clock.StepNumber && turnedInStep > 0 ? Quaternion.Slerp(previousRotation, now, clock.SinceStep) : now;
}
