namespace Sevens.Players;

/// <summary>Tells a footballer what one of his trigger volumes has touched.</summary>
public class GamePlayerCollider : Component, ITriggerListener
{
    public GamePlayer? player;

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if (player.Exists())
            player.OnPlayerTriggerEnter(other);
    }
}
