/*
 * Plays out a fall from blow to recovery. Enter needs non-null blow data, which picks the
 * animation and decides whether his velocity survives. Landing is noticed by height in OnFrame or
 * by ground contact in the trigger callback; both call Lie, which pins him as a kinematic body
 * until Leave. OnFrame lets him go on once the countdown is over and the stand-up animation has
 * ended.
 */
namespace Sevens.PlayerStates;

/// <summary>Knocked down by a push, a slide, a spin or the ball; he lies for a while and gets up.</summary>
public class GamePlayerState_Hit : GamePlayerState
{
    // Values of the animator's "State" for the falls.
    private const int OnHisBack = 11, OnHisFace = 12, OnHisSide = 14;

    /// <summary>Minimum seconds on the ground.</summary>
    public float duration = 2.5f;

    private bool hasJustEntered;
    private float timeLeft;

    /// <param name="data">From <see cref="FSMData.Blow"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        timeLeft = duration;
        player.enableAreaColliders(false);
        player.mover.SetRunning(false);
        Fall(data!);
        bool keepsVelocity = data!.boolData;
        // A push assigns the throw velocity after this state is entered, so it must be exempt from
        // the reset in the first physics step.
        hasJustEntered = !keepsVelocity;
        if (ball.Dribbler == player)
            ball.SetState<BallState_Loose>(null);
    }

    private void Fall(FSMData data)
    {
        var direction = data.vector3Data;
        bool isPush = data.boolData2;
        string bodyPart = data.stringData;
        float fromBehind = Vector3.Dot(direction.Normalized(), player.modelTransform.Forward);
        // Beyond 0.5 the blow is within 60 degrees of his facing axis. A push from behind (1,
        // true) drops him on his face and one from the front (-1, true) on his back; without
        // isPush the two are swapped.
        if (MathF.Abs(fromBehind) > 0.5f)
            player.animationDemo.SetActionState(fromBehind > 0 == isPush ? OnHisFace : OnHisBack);
        else if (bodyPart == "Pants")
            player.animationDemo.ForceAnimation("Kick To The Groin 0");
        else
            player.animationDemo.SetActionState(OnHisSide);
    }

    public override void Leave()
    {
        base.Leave();
        player.rb.IsKinematic = false;
    }

    protected override void OnPhysicsStep()
    {
        if (hasJustEntered)
            player.rb.Velocity = Vector3.Zero;
        hasJustEntered = false;
    }

    protected override void OnFrame()
    {
        timeLeft -= Time.Delta;
        // A pushed man starts near ground height but rising; without the velocity test he would be
        // pinned before he took off.
        if (player.rb.Velocity.Y <= 0 && player.Transform.Position.Y <= player.manager.gamePlayerY)
            Lie();
        player.OnSwitchInput(dontGoAuto: true, force: false); // before he gets up: then the computer knows that he is its man
        if (timeLeft < 0 && !player.animator.HasTag("standup"))
            OnFinish();
    }

    public override void OnPlayerTriggerEnter(Collider other)
    {
        // Lie zeroes his velocity, so further ground contact fails the last test and raises no
        // second Land event.
        if (other.Object.Tag != "Ground" || !player.rb.UseGravity || player.rb.Velocity.Y >= 0)
            return;
        Lie();
        EventManager.TriggerEvent(GameEvents.Land, player);
    }

    private void Lie()
    {
        player.rb.IsKinematic = true;
        player.AddToGround();
        player.rb.Velocity = Vector3.Zero;
    }

    public override bool CanBeSwitchTo() => false;

    private void OnFinish()
    {
        player.enableAreaColliders(true);
        player.GoOn();
    }
}
