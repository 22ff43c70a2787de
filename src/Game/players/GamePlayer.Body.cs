namespace Sevens.Players;

// His colliders, his jumps, and the ball at his feet.
public partial class GamePlayer
{
    /// <summary>Squared reach of a kick on the ground.</summary>
    public float kickDistance = 0.6f;

    /// <summary>Squared distance from which he may start a kick at a loose ball.</summary>
    public float maxLooseKickingDistance = 60;

    /// <summary>Height of his reach above his feet.</summary>
    public float playerHeight = 2;

    /// <summary>Take-off speed of his highest jump.</summary>
    public float maxJumpStrength = 5;

    // How fast a ball he can take.
    public float ballSpeedResistance = 60;
    public float ballSpeedControl = 600;
    public float ballDistanceControl = 180;

    /// <summary>An opponent who walks into him may take the ball.</summary>
    public bool allowWalkSteal = true;

    public bool canTouchBall = true;

    /// <summary>The goalkeeper's body has met the ball in this save.</summary>
    public bool ballTouched;

    // ---- found in his model

    public SceneObject tackleSlideCollider = null!;
    public SceneObject tackleCollider = null!;

    /// <summary>They let him take a ball that comes near.</summary>
    public SceneObject areaColliders = null!;

    public SceneObject damageColliders = null!;

    /// <summary>Legs and arms of a goalkeeper.</summary>
    public SceneObject[] blockColliders = [];

    public Transform rightHand = null!;

    /// <summary>Its layer decides whether the ball passes through him.</summary>
    public SceneObject torso = null!;

    public DisableColliderOnDribbling feetCollider = null!;
    public InstantiateTrail? playerTrail;
    public InstantiateSuperTackleFx? superTackleFx;

    /// <summary>Seconds from take-off to the top of his highest jump, and how high his hands are then.</summary>
    public float timeToMaxJump;

    public float maxJumpHeight;

    void ICollisionListener.OnCollisionEnter(in Contact contact) { }

    // ---- colliders

    public void enableTackleCollider(bool on) => tackleCollider.Active = on;

    public void enableSlideTackleCollider(bool on)
    {
        tackleSlideCollider.Active = on;
        damageColliders.Active = !on;
    }

    public void enableAreaColliders(bool on) { }

    public void enableBlockColliders(bool on) { }

    /// <summary>Lets the ball pass through his chest while he kicks it, and for a moment afterwards.</summary>
    public void EnableBallTransparency(bool on) { }

    public void DisableTransparency() => torso.Layer = 16;

    // ---- jumps

    /// <summary>Take-off speed that brings his reach to a height after so many seconds.</summary>
    public float GetJumpStrenghToTime(float time, float currentHeight) => maxJumpStrength;

    public float CalculateMaxJumpHeight() => timeToMaxJump * timeToMaxJump * Physics.Gravity.Y / 2 + timeToMaxJump * maxJumpStrength;

    // ---- ball

    /// <summary>The ball is his.</summary>
    /// <param name="nextAction">What he does with it; none: he dribbles.</param>
    /// <param name="canCancel">He may move on before he has it under control.</param>
    /// <param name="moving">He keeps his speed.</param>
    public void RecibeBall(Action? nextAction, bool canCancel, bool moving) { }

    /// <summary>Until somebody else has touched the ball.</summary>
    public void SetCannontTouchBall() { }

    // ---- what is seen of it

    public void StartPlayerTrail() => playerTrail?.EnableTrail();

    public void StopPlayerTrail() => playerTrail?.StopTrailSmooth();

    public void StartSuperTackleFx() => superTackleFx?.StartEffect();

    public void StopSuperTackleFx() => superTackleFx?.StopEffect();

    public void HideTeamColor() { }

    /// <param name="barPercent">How much of the charge is left.</param>
    public void UpdateBar(float barPercent) => shootingBar.LocalScale = new Vector3(33 * (1 - Math.Clamp(barPercent, 0, 1)), 15, 1);
}
