namespace Sevens.Balls;

// How it spins and squashes; nothing of it moves the ball.
public partial class Ball
{
    // Degrees a step at most and at least, and how fast it rolls: free, in a menu, carried, carried slowly.
    public float maxRotation = 170;
    public float minRotation = 1;
    public float rotationSpeed = 500;
    public float rotationSpeedMenu = -40000;
    public float rotationSpeedDribbling = 500;
    public float rotationSpeedWalking = 20000;

    /// <summary>Squared way in a step below which it is carried slowly.</summary>
    public float walkDistance = 10;

    // Shots beyond this squared speed flatten it.
    public float startSqrSpeedShotEffect = 600;
    public float increaseMultiplierShotEffect = 0.2f;
    public float maxCompresionShotEffect = 0.11f;

    protected Vector3 ballRotation;
    protected float rotationCounter;

    public void RotateModel(Vector3 travel, float speed, bool useMinRotation) { }

    public void StopTrail()
    {
        if (trail == null)
            return;
        trail.Seconds = 0;
        trail.Clear();
        trail.Emitting = false;
    }

    public void ActivateTrail()
    {
        if (trail != null)
            trail.Emitting = true;
    }
}
