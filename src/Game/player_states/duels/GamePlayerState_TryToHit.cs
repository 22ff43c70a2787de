/*
 * Times a single push: Enter starts the animation and the clock, OnFrame calls Strike once when
 * the hit moment has passed, then waits out the rest of the duration whether or not anyone was
 * hit. Strike picks a victim near the right hand, puts him into GamePlayerState_Hit and throws him
 * into the air.
 */
namespace Sevens.PlayerStates;

/// <summary>The push: knocks down an opponent within reach of his right hand. Tuned in "content/Match/tuning.json".</summary>
public class GamePlayerState_TryToHit : GamePlayerState
{
    private const float Duration = 0.65f;

    /// <summary>Fraction of the duration at which the hit is tested.</summary>
    [Tuned] public float hitMoment = 0.2f;

    /// <summary>Knockback speed of the victim, in m/s.</summary>
    public float hitStr = 5;

    /// <summary>Squared reach.</summary>
    public float hitSqrDistance = 5;

    private bool allreadyHit;
    private float currentTime;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        EventManager.TriggerEvent(GameEvents.PushTry, player);
        player.animator.SetTrigger("Push");
        currentTime = 0;
        allreadyHit = false;
        player.mover.StopMovement();
        player.LookAlong(player.facingDirection);
    }

    protected override void OnFrame()
    {
        player.OnSwitchInput(dontGoAuto: true, force: false);
        currentTime += Time.Delta;
        if (allreadyHit)
        {
            if (currentTime > Duration)
                player.GoOnFromDuel();
        }
        else if (currentTime > Duration * hitMoment)
        {
            // Set before Strike so that the hit is tested in one frame only; with 0.2 that is the
            // first frame after 0.13 s.
            allreadyHit = true;
            Strike();
        }
    }

    private void Strike()
    {
        var manager = player.manager;
        var victim = manager.CheckHitCollition(player.otherteam, player.rightHand.Position, hitSqrDistance);
        // The null pattern covers finding nobody, so victim is non-null below. A man already down
        // or in GamePlayerState_Dodge is spared.
        if (victim?.CurrentState is null or GamePlayerState_WaitAnimation or GamePlayerState_Hit or GamePlayerState_Dodge || !manager.CheckGoalkeeperHit(victim))
            return;
        bool hitsPerson = !manager.IsTeamIA(victim.team);
        if (hitsPerson)
            manager.activateTouchButton(attack: false, jumpButton: false, switchButtonAttack: false);
        EventManager.TriggerEvent(GameEvents.PushHit, player, intData: hitsPerson ? 1 : 0);
        if (ball.Dribbler == victim)
            ball.BreakLoose();

        var blow = player.facingDirection.Normalized();
        victim.SetState<GamePlayerState_Hit>(FSMData.Blow(blow, isPush: true, keepsVelocity: true));
        // The ground trigger in GamePlayerState_Hit ignores contact without gravity.
        victim.SetGravity(true);
        victim.shootingBarBackground.Active = false;
        // Must follow SetState and relies on keepsVelocity, or the first physics step would clear
        // it. A level blow gives 45 degrees: at strength 5, about 3.5 m/s forwards and 3.5
        // upwards.
        victim.rb.Velocity = (blow + Vector3.UnitY).Normalized() * hitStr;
    }

    public override bool CanBeSwitchTo() => false;
}
