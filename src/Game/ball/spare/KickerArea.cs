namespace Sevens.Balls;

/// <summary>A trigger that pushes a menu's ball along the trigger's z axis.</summary>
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
