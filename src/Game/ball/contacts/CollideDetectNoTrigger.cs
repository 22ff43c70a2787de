namespace Sevens.Balls;

/// <summary>Links a solid body collider to a <see cref="CollideDetect"/>. The footballer forwards its collisions there.</summary>
public class CollideDetectNoTrigger : Component
{
    public CollideDetect collideDetect = null!;
}
