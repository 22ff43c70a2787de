namespace Sevens.Balls;

/// <summary>The ball is loose: it flies as a shot, as a cross, or with normal physics. Tuned in "content/Match/tuning.json".</summary>
public class BallState_Loose : BallState
{
    // Shots and crosses use their own drag (per second) and gravity (m/s²).
    public float shootDrag = 0.3f;
    public float centerDrag = 0.3f;
    public float gravityCenter = -7;

    /// <summary>Gravity of shots by shooting zone; the last entry is for all further distances.</summary>
    [Tuned] public float[] shootingGravity = [];

    /// <summary>Squared speed below which a shot without a shooter shows no trail.</summary>
    public float sqrSpeedToShootEffect = 500;

    /// <summary>Gravity of the shot or cross in flight.</summary>
    public float currentGravityShoot;

    protected float colliderCounter;

    private readonly Action shotStep, centerStep, plainStep;

    public BallState_Loose()
    {
        shotStep = FlyAsShot;
        centerStep = FlyAsCenter;
        plainStep = () => ball.SetGravity(true);
    }

    /// <param name="data">From <see cref="FSMData.Flight"/>; null is normal physics.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        ball.Transform.Rotation = Quaternion.Identity;
        ball.iaMan?.GoBallLoose();
        ball.lastKickPoint = ball.Transform.Position.Flat();
        ball.gravityCenter = gravityCenter;
        ball.lobDrag = centerDrag;
        ball.rb.IsKinematic = false;
        ball.manager?.looseTime = 0;
        ball.wasCenter = ball.wasShoot = false;
        ball.ballEffects?.HideSuperShot();
        colliderCounter = 0.4f;

        // Kept on purpose: the shooter is recorded only after this, so the shooting zone is that of the previous toucher.
        bool isShot = data is { boolData: true };
        bool isCross = data is { boolData3: true };
        if (isShot && ball.LastPlayerTouched.Exists())
            BeginShot(ball.LastPlayerTouched);
        else if (isShot)
            BeginNobodysShot();
        else if (isCross)
            BeginCenter();
        else
            SetNormal();
        ball.Dribbler = null;
    }

    public override void Leave()
    {
        base.Leave();
        ball.ownCollider.Enabled = true;
    }

    protected override void OnFrame()
    {
        if (ball.Transform.Position.Y < 0.3f)
            ball.ownCollider.Enabled = true;
        if (colliderCounter > 0)
        {
            colliderCounter -= Time.Delta;
            if (colliderCounter <= 0)
                ball.ownCollider.Enabled = true;
        }

        ball.manager?.looseTime += Time.Delta;
    }

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        ball.onShootUpdate();
    }

    public override void OnBallCollisionEnter(in Contact contact)
    {
        CheckShoot();
        ball.Bounce(contact.Arrival);
    }

    /// <summary>Ends a shot or cross: normal gravity and drag from now on.</summary>
    public void SetNormal()
    {
        ball.SetGravity(true);
        ball.wasShoot = ball.wasCenter = false;
        ball.StopTrail();
        ball.onShootUpdate = plainStep;
        ball.ballEffects?.HideSuperShot();
    }

    // ---- kinds of flight

    private void BeginShot(GamePlayer shooter)
    {
        currentGravityShoot = shootingGravity[ball.manager?.FindShootingZone(shooter) ?? 0];
        ball.rb.Drag = 0;
        ball.onShootUpdate = shotStep;
        ball.wasShoot = true;
    }

    private void BeginNobodysShot()
    {
        ball.SetGravity(true);
        if (ball.rb.Velocity.LengthSquared() < sqrSpeedToShootEffect)
            ball.StopTrail();
        ball.onShootUpdate = plainStep;
    }

    private void BeginCenter()
    {
        ball.wasCenter = true;
        ball.SetGravity(false);
        ball.rb.Drag = 0;
        currentGravityShoot = gravityCenter;
        ball.onShootUpdate = centerStep;
    }

    private void FlyAsShot()
    {
        ball.ShowShotTrail();
        ball.rb.Drag = 0;
        if (!ball.rb.UseGravity)
            ball.rb.AddForce(new Vector3(0, currentGravityShoot, 0), ForceMode.Acceleration);
        UpdateDrag(shootDrag);
    }

    private void FlyAsCenter()
    {
        ball.rb.Drag = 0;
        UpdateDrag(centerDrag);
        ball.rb.AddForce(new Vector3(0, currentGravityShoot, 0), ForceMode.Acceleration);
    }

    /// <summary>Applies drag horizontally only, so that the height stays a predictable parabola.</summary>
    private void UpdateDrag(float drag)
    {
        float left = 1 - Time.Delta * drag;
        ball.rb.Velocity *= new Vector3(left, 1, left);
    }
}
