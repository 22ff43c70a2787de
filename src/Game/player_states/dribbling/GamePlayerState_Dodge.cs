/*
 * Holds the heading taken on entry until the animator loses the "dodge" tag, then returns to
 * dribbling, with the tackle collider switched on for the length of the state.
 */
namespace Sevens.PlayerStates;

/// <summary>The spin move past an opponent. Anyone he runs into falls, including team-mates. Tuned in "content/Match/tuning.json".</summary>
public class GamePlayerState_Dodge : GamePlayerState
{
    [Tuned] public float speed;

    protected Vector3 direction;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.enableTackleCollider(true);
        direction = player.facingDirection.Normalized();
        player.animator.FadeTo("Dodge");
    }

    public override void Leave()
    {
        base.Leave();
        player.enableTackleCollider(false);
    }

    protected override void OnFrame()
    {
        player.HearWishes(keeps: true);
        if (!player.animator.HasTag("dodge"))
            player.GoDribbling();
    }

    /// <summary>
    /// Sets the whole velocity anew at each physics step, so a bump cannot slow or turn him for
    /// long.
    /// </summary>
    protected override void OnPhysicsStep() => player.rb.Velocity = direction * speed;

    public override void OnPlayStopped() => player.GoOn();

    public override void OnPlayerTriggerEnter(Collider other)
    {
        // A tagged object with no player behind it is skipped too, so victim is not null below.
        if (other.Object.Tag != "Player" || other.Object.Get<GamePlayerCollider>()?.player is not { } victim || victim == player)
            return;
        victim.enableAreaColliders(false);
        victim.SetState<GamePlayerState_Hit>(FSMData.Blow(player.facingDirection));
    }
}
