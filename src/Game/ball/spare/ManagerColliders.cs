namespace Sevens.Balls;

/// <summary>Forwards trigger events of a volume around the pitch to the match. The ball reports its own.</summary>
public class ManagerColliders : Component, ITriggerListener
{
    void ITriggerListener.OnTriggerEnter(Collider other) => SimpleGameManager.Instance.OnBoundsTrigger(other);
}
