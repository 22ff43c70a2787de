namespace Sevens.Players;

// Colliders, jumps and receiving the ball.
public partial class GamePlayer
{
    /// <summary>Squared reach of a kick on the ground.</summary>
    public float kickDistance = 0.6f;

    /// <summary>Squared distance within which he may start a kick at a loose ball.</summary>
    public float maxLooseKickingDistance = 60;

    /// <summary>Height of his reach above his feet.</summary>
    public float playerHeight = 2;

    /// <summary>Take-off speed of his highest jump.</summary>
    public float maxJumpStrength = 5;

    // Thresholds for a ball that hits his body, as squared speeds and a squared distance: it knocks him over, bounces
    // off, or is controlled.
    public float ballSpeedResistance = 60;
    public float ballSpeedControl = 600;
    public float ballDistanceControl = 180;

    /// <summary>An opponent who walks into him may take the ball.</summary>
    public bool allowWalkSteal = true;

    public bool canTouchBall = true;

    /// <summary>The goalkeeper has already touched the ball during this save.</summary>
    public bool ballTouched;

    // ---- parts of the model, cached in MakeModel

    public SceneObject tackleSlideCollider = null!;
    public SceneObject tackleCollider = null!;

    /// <summary>The triggers that receive the ball.</summary>
    public SceneObject areaColliders = null!;

    public SceneObject damageColliders = null!;

    /// <summary>A goalkeeper's limb colliders, which block shots.</summary>
    public SceneObject[] blockColliders = [];

    public Transform rightHand = null!;

    /// <summary>Its layer decides whether the ball passes through him.</summary>
    public SceneObject torso = null!;

    public DisableColliderOnDribbling feetCollider = null!;
    public InstantiateTrail? playerTrail;
    public InstantiateSuperTackleFx? superTackleFx;

    /// <summary>Cached for his highest jump: seconds to the apex, and his reach there in metres.</summary>
    public float timeToMaxJump;

    public float maxJumpHeight;

    private void MakeModel()
    {
        var model = TPose!.Clone(Object);
        modelTransform = model.Transform;
        modelTransform.Position = modelTransform.Position with { Y = manager.modelYOffset };
        animator = model.Get<Animator>()!;
        feetCollider = model.GetBelow<DisableColliderOnDribbling>(hidden: true)!;
        feetCollider.Init();

        var relays = new List<GamePlayerCollider>();
        model.GetAllBelow(relays, hidden: true);
        foreach (var relay in relays)
            relay.player = this;

        tackleSlideCollider = model.Child("TackleSlideCollider")!;
        tackleCollider = model.Child("TackleCollider")!;
        tackleSlideCollider.Active = tackleCollider.Active = false;
        areaColliders = model.Child("Areas")!;
        damageColliders = model.Child("ReceiveDamage")!;
        rightHand = animator.Bone("rig:RightHand").Child("colliderManoDer")!.Transform;
        torso = animator.Bone("rig:Spine2").Child("collider_Pecho")!;
        if (iidd == 0)
        {
            blockColliders =
            [
                Block("rig:RightLeg", "BlockLegsRight"), Block("rig:LeftUpLeg", "BlockLegsLeft"), Block("rig:RightUpLeg", "BlockLegsRight"),
                Block("rig:LeftHand", "BlockingArmLeft"), Block("rig:RightForeArm", "BlockingArmRight"), Block("rig:LeftLeg", "BlockLegsLeft"),
            ];
        }

        SceneObject Block(string bone, string name) => animator.Bone(bone).Child(name)!;
    }

    private void MakeEffects()
    {
        playerTrail = Object.GetBelow<InstantiateTrail>();
        playerTrail?.InstantiatePlayerTrail(this);
        playerTrail?.StopTrail();
        superTackleFx = Object.GetBelow<InstantiateSuperTackleFx>();
        superTackleFx?.InstantiateEffect();
    }

    void ICollisionListener.OnCollisionEnter(in Contact contact)
    {
        var ball = manager.ball;
        if (contact.Other == ball.ownCollider && ball.CurrentState is BallState_Loose)
            ball.SetLastPlayerTouchOnly(this);
        if (iidd == 0)
            contact.Own.Object.Get<GoalieBlockCollider>()?.OnContact(contact);
        else if (areaColliders.Active) // off while he slides or lies on the ground
            contact.Own.Object.Get<CollideDetectNoTrigger>()?.collideDetect.OnContact(contact.Other);
    }

    // ---- colliders

    public void enableTackleCollider(bool on) => tackleCollider.Active = on;

    /// <summary>
    /// Enables or disables the triggers that receive the ball. For the ball carrier, enabling passes the ball's
    /// collider to his state instead.
    /// </summary>
    public void enableAreaColliders(bool on)
    {
        var ball = manager.ball;
        if (on && ball.Dribbler == this)
        {
            OnPlayerTriggerEnter(ball.ownCollider);
            return;
        }

        if (!on)
            GetState<GamePlayerState_Auto>().CancelEnableColliders();
        animationDemo.SetBallPosession(false);
        areaColliders.Active = on;
        feetCollider.EnableCollider();
    }

    public void enableBlockColliders(bool on)
    {
        if (on)
            ballTouched = false;
        damageColliders.Active = true;
        foreach (var block in blockColliders)
            block.Active = on;
    }

    /// <summary>
    /// Turns off collisions between ball and torso during a kick. They return 2 s after the call with false, which also
    /// cancels all his delayed calls.
    /// </summary>
    public void EnableBallTransparency(bool on)
    {
        if (on)
        {
            // Cancel the timer of his previous kick, which would make the torso solid during this one.
            CancelCalls(nameof(DisableTransparency));
            torso.Layer = Layers.OpenTorso;
        }
        else
        {
            CancelCalls();
            CallLater(2, DisableTransparency);
        }
    }

    public void DisableTransparency() => torso.Layer = Layers.SolidTorso;

    // ---- other footballers

    /// <summary>Metres that men without the ball keep from each other. They have no body colliders in open play, and would stand on one spot.</summary>
    private const float ElbowRoom = 0.9f;

    /// <summary>Speed in m/s by which he gives way, for each metre too near.</summary>
    private const float GivesWay = 8;

    /// <summary>Moves him aside from footballers without the ball. Call after he has chosen his velocity; a carrier is not avoided, or nobody could attack him.</summary>
    public void KeepApart()
    {
        foreach (var side in manager.players)
        {
            foreach (var other in side)
            {
                if (other == this || !other.Exists() || other == manager.ball.Dribbler)
                    continue;
                var way = (Transform.Position - other.Transform.Position).Flat();
                float distance = way.Length();
                if (distance < ElbowRoom && distance > 0)
                    rb.Velocity += way / distance * ((ElbowRoom - distance) * GivesWay);
            }
        }
    }

    /// <summary>Speed in m/s below which he stands.</summary>
    private const float Stands = 0.5f;

    /// <summary>Speed in m/s by which he is moved out of a carrier.</summary>
    private const float GivesBallFree = 2.5f;

    /// <summary>
    /// Moves him aside if he stands or lies in the ball carrier, as after a won tackle: nobody could see who has the ball. Who moves or
    /// tackles is left alone, so this wins no ball.
    /// </summary>
    private void ClearCarrier()
    {
        var carrier = manager.ball.Dribbler;
        if (!carrier.Exists() || carrier == this || rb.Velocity.Length() > Stands || CurrentState is GamePlayerState_Tackle or GamePlayerState_TryToHit)
            return;
        var way = (Transform.Position - carrier.Transform.Position).Flat();
        float distance = way.Length();
        if (distance >= ElbowRoom)
            return;
        if (distance < 0.01f)
            way = -carrier.modelTransform.Forward.Flat();
        Transform.Position += way.Normalized() * MathF.Min(ElbowRoom - distance, GivesBallFree * Time.Step);
    }

    // ---- jumps

    /// <summary>
    /// The take-off speed that brings his reach to <c>currentHeight</c> after <c>time</c> seconds, capped at
    /// <c>maxJumpStrength</c>.
    /// </summary>
    public float GetJumpStrenghToTime(float time, float currentHeight)
    {
        float rise = currentHeight - (Transform.Position.Y + playerHeight);
        float fall = manager.ball.GetCurrentGravity() * time * time / 2;
        return MathF.Min((rise - fall) / time, maxJumpStrength);
    }

    public float CalculateMaxJumpHeight() => timeToMaxJump * timeToMaxJump * Physics.Gravity.Y / 2 + timeToMaxJump * maxJumpStrength;

    /// <summary>Sets the jump values and recomputes the cached time and height of his highest jump.</summary>
    public void SetJump(float strength, float height)
    {
        maxJumpStrength = strength;
        playerHeight = height;
        timeToMaxJump = -maxJumpStrength / Physics.Gravity.Y;
        maxJumpHeight = playerHeight + CalculateMaxJumpHeight();
    }

    // ---- ball

    /// <summary>Makes him the ball carrier and waits for the receive animation.</summary>
    /// <param name="nextAction">Callback after the animation; null starts dribbling.</param>
    /// <param name="canCancel">Input may cut the animation short.</param>
    /// <param name="moving">Leaves his velocity alone in this call; the waiting state then holds him in place.</param>
    public void RecibeBall(Action? nextAction, bool canCancel, bool moving)
    {
        manager.ball.SetState<BallState_Dribbling>(FSMData.Carrier(this));
        animationDemo.ResetMovement();
        manager.OnPlayerReceiveBall(this);
        if (nextAction == null && canCancel && KeepsRunning())
        {
            GoDribbling();
            return;
        }

        if (nextAction != null)
        {
            manager.ball.ballPlayerFollow.SetNewPlayer(modelTransform, grabbing: true);
            manager.ball.ballPlayerFollow.InitiateBallFollow();
        }

        var data = FSMData.Animation(
            "receive", then: nextAction ?? GoDribbling, endsEarly: 0.1f * animator.StateLength, canCancel: canCancel, holdsHim: moving);
        if (!moving)
            rb.Velocity = Vector3.Zero;
        SetState<GamePlayerState_WaitAnimation>(data);
    }

    private bool KeepsRunning() =>
        iidd > 0 && rb.Velocity.LengthSquared() > 0.5f && Vector3.Dot(rb.Velocity.Normalized(), facingDirection.Normalized()) > 0.5f;

    /// <summary>He cannot receive the ball until somebody else has touched it.</summary>
    public void SetCannontTouchBall() => canTouchBall = false;

    // ---- visual effects

    public void StartPlayerTrail() => playerTrail?.EnableTrail();

    public void StopPlayerTrail() => playerTrail?.StopTrailSmooth();

    public void StartSuperTackleFx() => superTackleFx?.StartEffect();

    public void StopSuperTackleFx() => superTackleFx?.StopEffect();

    public void HideTeamColor()
    {
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.ChildAt(i).Object is { Name: "team color" } disc)
                disc.Active = false;
        }
    }

    /// <summary>Shows the charge by shrinking the cover of the charge bar.</summary>
    /// <param name="barPercent">The charge, 0 to 1.</param>
    public void UpdateBar(float barPercent) => shootingBar.LocalScale = FullBar with { X = FullBar.X * (1 - Math.Clamp(barPercent, 0, 1)) };
}
