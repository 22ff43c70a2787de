namespace Sevens.Players;

/// <summary>Forwards what a tackle volume touches to its footballer.</summary>
public sealed class TackleCollision : Component, ITriggerListener
{
    public GamePlayer gp = null!;

    void ITriggerListener.OnTriggerEnter(Collider other) => gp.OnPlayerTriggerEnter(other);
}
