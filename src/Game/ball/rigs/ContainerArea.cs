namespace Sevens.Balls;

/// <summary>The ball of a menu comes to rest as it leaves.</summary>
public class ContainerArea : Component, ITriggerListener
{
    void ITriggerListener.OnTriggerExit(Collider other)
    {
        if (other.Object.Tag == "Ball")
            other.Body!.Velocity = other.Body.AngularVelocity = Vector3.Zero; // or its spin would set it rolling again
    }
}
