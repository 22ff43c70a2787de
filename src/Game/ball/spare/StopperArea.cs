namespace Sevens.Balls;

/// <summary>A trigger that brakes a menu's ball and can kick it back.</summary>
public class StopperArea : Component, ITriggerListener
{
    /// <summary>Fraction of the speed kept in each step.</summary>
    public float stopValue = 0.7f;

    public Transform followPoint = null!;
    public bool kickBack;

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if (kickBack && other.Object.Tag == "Ball")
            other.Body!.AddForce((followPoint.Position - Transform.Position) * 200);
    }

    void ITriggerListener.OnTriggerStay(Collider other)
    {
        if (other.Object.Tag == "Ball")
            other.Body!.Velocity *= stopValue;
    }
}
