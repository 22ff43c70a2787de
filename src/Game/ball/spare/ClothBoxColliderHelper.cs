namespace Sevens.Balls;

/// <summary>A trigger box inside a goal that brakes the ball more, the deeper it gets along x.</summary>
public class ClothBoxColliderHelper : Component, ITriggerListener
{
    void ITriggerListener.OnTriggerStay(Collider other)
    {
        if (other.Object.Tag != "Ball")
            return;
        var box = Object.Get<BoxCollider>()!.Bounds;
        float distToEdge = box.Max.X - other.Bounds.Max.X;
        other.Body!.Velocity *= distToEdge / (box.Max.X - box.Min.X);
    }
}
