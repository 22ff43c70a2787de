namespace Sevens.Balls;

/// <summary>Kicks the ball of a menu along its own z axis.</summary>
public class KickerArea : Component, ITriggerListener
{
    public float strength = 2000;

    void ITriggerListener.OnTriggerEnter(Collider other) => Push(other, strength);

    void ITriggerListener.OnTriggerStay(Collider other) => Push(other, strength / 20);

    private void Push(Collider other, float force)
    {
        if (other.Object.Tag == "Ball")
            other.Body!.AddForce(Transform.Forward * force);
    }
}
