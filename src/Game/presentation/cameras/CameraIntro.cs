/*
 * Slides the object along its own right axis every frame and reverses at the x limits, which works
 * only while that axis points towards positive x.
 */
namespace Sevens.Presentation;

/// <summary>Glides along the stands and back.</summary>
public class CameraIntro : Component
{
    private const float SpeedFactor = 25.281406f;

    public bool goingRight;

    public float introCameraSpeed;

    // In metres along the pitch.
    public int rightLimit = 71;
    public int leftLimit = -71;

    protected override void OnFirstFrame() => goingRight = true;

    protected override void OnFrame()
    {
        float x = Transform.Position.X;
        // The frame that reaches a limit only flips the direction, so an overshoot cannot flip it
        // back next frame.
        if (goingRight ? x >= rightLimit : x <= leftLimit)
            goingRight = !goingRight;
        else
            Transform.Position += Transform.Right * (introCameraSpeed * Time.Delta * SpeedFactor * (goingRight ? 1 : -1));
    }
}
