/*
 * Fills in the hooks of GamePlayerState_Kicking for a punch: the animation, air-hit and waiting
 * hooks do nothing, while the frame step stays that of the base.
 */
namespace Sevens.PlayerStates;

/// <summary>The goalkeeper punches the ball away.</summary>
public class GamePlayerState_GoalKeeperClear : GamePlayerState_Kicking
{
    /// <summary>Upward.</summary>
    public float yStrength = 10;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() => base.OnFrame();

    protected override void SetAnimationMethod() { }

    protected override Vector3 GetBallVelocityOnKick(float chargeFactor) => Vector3.Zero;

    protected override void ShootAnimation(float charge, Vector3 velocity, bool direct) { }

    protected override void AirHit() { }

    /// <summary>
    /// Replaces the caller's flags, so a punch goes on as a shot, never as a cross or super shot.
    /// </summary>
    protected override void ShootBall(bool wasShoot, bool wasCenter, bool superShoot) => base.ShootBall(wasShoot: true, wasCenter: false, superShoot: false);

    protected override void OnWaitAnimation() { }

    protected virtual float GetShootStregth(float share) => float.Lerp(minStrength, maxStrength, share);

    /// <summary>
    /// The lift is added after scaling, so strength does not change it: direction (0, 0, 1) at
    /// strength 5 gives (0, 10, 5).
    /// </summary>
    protected virtual Vector3 YCalculator(Vector3 direction, float strength, float chargeFactor) => direction * strength + Vector3.UnitY * yStrength;
}
