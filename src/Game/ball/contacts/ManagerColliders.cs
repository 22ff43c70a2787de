namespace Sevens.Balls;

/// <summary>Tells the match what has touched a volume around the pitch. The ball does so by itself.</summary>
public class ManagerColliders : Component, ITriggerListener
{
    void ITriggerListener.OnTriggerEnter(Collider other) => SimpleGameManager.Instance.OnBoundsTrigger(other);
}
