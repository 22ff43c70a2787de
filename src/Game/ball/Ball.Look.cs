namespace Sevens.Balls;

// Visual effects only: spin, squash and stretch, and trails.
public partial class Ball
{
    // Limits of the model's spin in degrees per step, then spin factors: loose, in a menu, dribbled, dribbled slowly.
    public float maxRotation = 170;
    public float minRotation = 1;
    public float rotationSpeed = 500;
    public float rotationSpeedMenu = -40000;
    public float rotationSpeedDribbling = 500;
    public float rotationSpeedWalking = 20000;

    /// <summary>Squared length of the dribbling offset below which the slow spin factor applies.</summary>
    public float walkDistance = 10;

    // Squash and stretch of shots starts at this squared speed.
    public float startSqrSpeedShotEffect = 600;
    public float increaseMultiplierShotEffect = 0.2f;
    public float maxCompresionShotEffect = 0.11f;

    protected Vector3 ballRotation;
    protected float rotationCounter;
    private bool isSquashed;

    /// <summary>Points the model along its direction of travel and spins it.</summary>
    /// <param name="travel">Direction of travel; the spin is its squared length times <paramref name="speed"/>.</param>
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

    /// <summary>Spins the ball at the feet of a footballer who runs on the spot.</summary>
    public void SpinInMenu()
    {
        rotationCounter = (rotationCounter + Time.Delta * rotationSpeedMenu) % 360;
        model.EulerAngles = ballRotation = new Vector3(0, 130, rotationCounter);
    }

    /// <summary>Squash and stretch: a hard shot is stretched along its velocity; otherwise the ball is round.</summary>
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

    // Physics has rotated the body since Squash, which would also rotate the stretch axes.
    protected override void OnLateFrame()
    {
        if (isSquashed)
            Transform.Rotation = Quaternion.Identity;
    }

    // ---- trails

    /// <summary>Shows the shot's trail; a faster shot gets a longer one.</summary>
    public void ShowShotTrail()
    {
        const float FullTrailSpeed = 2e6f; // speed to the fourth power, about 38 m/s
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
