namespace Sevens.Balls;

/// <summary>A trigger that pulls a menu's ball to a point.</summary>
public class SiderArea : Component, ITriggerListener
{
    public float initialStrength = 200;

    /// <summary>Smoothing time in seconds.</summary>
    public float time = 0.2f;

    public Transform followPoint = null!;

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Ball")
            other.Body!.AddForce((followPoint.Position - Transform.Position) * initialStrength);
    }

    // A critically damped spring, so that the ball does not overshoot.
    void ITriggerListener.OnTriggerStay(Collider other)
    {
        if (other.Object.Tag != "Ball")
            return;
        float hurry = 2 / time;
        var way = other.Transform.Position - followPoint.Position;
        var left = (way + (other.Body!.Velocity + way * hurry) * Time.Delta) * MathF.Exp(-hurry * Time.Delta);
        other.Transform.Position = followPoint.Position + left;
    }
}
