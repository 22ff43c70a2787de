namespace Sevens.Balls;

/// <summary>A menu's ball stops following its footballer inside this area. On leaving it comes to rest and follows again.</summary>
public class ContainerArea : Component, ITriggerListener
{
    public bool isWalking;

    void ITriggerListener.OnTriggerEnter(Collider other) => other.Object.Get<Ball>()?.ballPlayerFollow.StopFollow();

    void ITriggerListener.OnTriggerExit(Collider other)
    {
        if (other.Object.Tag != "Ball")
            return;
        other.Body!.Velocity = other.Body.AngularVelocity = Vector3.Zero; // or its spin would set it rolling again
        var follow = other.Object.Get<Ball>()?.ballPlayerFollow;
        if (isWalking)
            follow?.StartFollowWalking();
        else
            follow?.InitiateFollow();
    }
}
