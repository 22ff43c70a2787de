namespace Sevens.Presentation;

/// <summary>An intro camera that pans back and forth along the pitch.</summary>
public class CameraIntro : Component
{
    private const float SpeedFactor = 25.281406f;

    public bool goingRight;

    public float introCameraSpeed;

    // The turning points, in metres along x.
    public int rightLimit = 71;
    public int leftLimit = -71;

    protected override void OnFirstFrame() => goingRight = true;

    protected override void OnFrame()
    {
        float x = Transform.Position.X;
        if (goingRight ? x >= rightLimit : x <= leftLimit)
            goingRight = !goingRight;
        else
            Transform.Position += Transform.Right * (introCameraSpeed * Time.Delta * SpeedFactor * (goingRight ? 1 : -1));
    }
}
