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
    private bool isSquashed;

    /// <summary>Turns the model towards where it goes and rolls it on.</summary>
    /// <param name="travel">The way; its squared length and the speed tell how far it rolls.</param>
    public void RotateModel(Vector3 travel, float speed, bool useMinRotation)
    {
        Transform.Rotation = Quaternion.Identity;
        float turn = MathF.Min(travel.LengthSquared() * Time.Delta * speed, maxRotation);
        if (useMinRotation && turn > 0)
            turn = MathF.Max(turn, minRotation);
        rotationCounter = (rotationCounter + turn) % 360;
        float yaw = Vectors.Angle(-Vector3.UnitX, travel.Flat());
        ballRotation = new Vector3(0, travel.Z >= 0 ? yaw : -yaw, rotationCounter);
        model.EulerAngles = ballRotation;
    }

    /// <summary>At the feet of somebody who runs on the spot.</summary>
    public void SpinInMenu()
    {
        rotationCounter = (rotationCounter + Time.Delta * rotationSpeedMenu) % 360;
        model.EulerAngles = ballRotation = new Vector3(0, 130, rotationCounter);
    }

    /// <summary>A hard shot stretches along its way; everything else is round.</summary>
    public void Squash(Vector3 velocity)
    {
        var scale = new Vector3(initialYZoom);
        float hardness = velocity.LengthSquared() / startSqrSpeedShotEffect;
        isSquashed = wasShoot && hardness > 1;
        if (isSquashed)
        {
            var along = Vector3.Normalize(velocity);
            var across = new Vector3(-along.Y, along.X, along.Z);
            float much = MathF.Min(hardness * increaseMultiplierShotEffect, maxCompresionShotEffect);
            scale += (along.X > 0 ? along - across : across - along) * much;
        }

        Transform.LocalScale = scale;
    }

    // Physics has turned the body meanwhile, and with it the directions in which it is stretched.
    protected override void OnLateFrame()
    {
        if (isSquashed)
            Transform.Rotation = Quaternion.Identity;
    }

    // ---- trails

    /// <summary>The harder the shot, the longer it stays in sight.</summary>
    public void ShowShotTrail()
    {
        const float FullTrailSpeed = 2e6f; // to the power of four
        float speed = rb.Velocity.LengthSquared();
        float seconds = 3 * MathF.Min(speed * speed / FullTrailSpeed, 1);
        Show(trail, wasSuperShoot ? 0 : seconds);
        Show(superShootTrail, wasSuperShoot ? seconds : 0);
        if (wasSuperShoot)
            ballEffects?.ShowSuperShot();

        static void Show(Trail? trail, float seconds)
        {
            trail?.Seconds = seconds;
            trail?.Emitting = seconds > 0;
        }
    }

    private static void ShortenInNet(Trail? trail)
    {
        if (trail is { Seconds: > 0 })
            trail.Seconds = 0.15f;
    }

    public void StopTrail()
    {
        Stop(trail);
        Stop(superShootTrail);

        static void Stop(Trail? trail)
        {
            trail?.Seconds = 0;
            trail?.Clear();
            trail?.Emitting = false;
        }
    }
}
