namespace Sevens.Players;

/// <summary>Forwards trigger events from one of a footballer's child colliders to him.</summary>
public class GamePlayerCollider : Component, ITriggerListener
{
    public GamePlayer? player;

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if (player.Exists())
            player.OnPlayerTriggerEnter(other);
    }
}
