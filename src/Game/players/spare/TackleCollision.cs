namespace Sevens.Players;

/// <summary>Forwards a tackle collider's trigger events to its footballer.</summary>
public sealed class TackleCollision : Component, ITriggerListener
{
    public GamePlayer gp = null!;

    void ITriggerListener.OnTriggerEnter(Collider other) => gp.OnPlayerTriggerEnter(other);
}
