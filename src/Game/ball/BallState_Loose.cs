namespace Sevens.Balls;

/// <summary>Nobody has it: it flies as a shot, as a cross, or plainly.</summary>
public class BallState_Loose : BallState
{
    // Shots and crosses have a drag of their own and fall differently from other balls.
    public float shootDrag = 0.3f;
    public float centerDrag = 0.3f;
    public float gravityCenter = -7;

    /// <summary>By shooting zone, and one more for all beyond.</summary>
    public float[] shootingGravity = [];

    /// <summary>Slower shots show no trail.</summary>
    public float sqrSpeedToShootEffect = 500;

    /// <summary>Of the shot or cross under way.</summary>
    public float currentGravityShoot;

    /// <summary>The flight, once a physics step.</summary>
    public Action onShootUpdate = static () => { };

    protected float colliderCounter;

    /// <param name="data">boolData: a shot; boolData2: a super shot; boolData3: a cross or lob. None: it just lies there.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        onShootUpdate();
    }

    public override void OnBallCollisionEnter(in Contact contact)
    {
        CheckShoot();
        ball.Bounce(contact.Arrival);
    }

    /// <summary>It flies like any ball.</summary>
    public void SetNormal() { }
}
