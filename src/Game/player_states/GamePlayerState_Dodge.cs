/*
 * Drives the player along the direction he faced on entry, with his tackle collider on from Enter
 * to Leave, until the dodge animation ends and dribbling takes over.
 */
namespace Sevens.PlayerStates;

/// <summary>Spins past an opponent; whoever he runs into falls.</summary>
public class GamePlayerState_Dodge : GamePlayerState
{
    public float speed = 1.5f;

    protected Vector3 direction;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.enableTackleCollider(true);
        // Read once, so turning during the spin does not bend his path.
        direction = player.facingDirection;
        player.animator.FadeTo("Dodge");
    }

    public override void Leave()
    {
        base.Leave();
        player.enableTackleCollider(false);
    }

    protected override void OnFrame()
    {
        // The animation's tag, not a timer, sets how long the dodge lasts.
        if (!player.animator.HasTag("dodge"))
            player.SetState<GamePlayerState_Dribbling>(null);
    }

    protected override void OnPhysicsStep() => player.rb.Velocity = direction * speed;

    public override void OnPlayerTriggerEnter(Collider other) { }
}
