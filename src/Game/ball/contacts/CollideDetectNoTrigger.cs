namespace Sevens.Balls;

/// <summary>A solid part of the body that does as a reception volume does. Its footballer passes the contacts on.</summary>
public class CollideDetectNoTrigger : Component
{
    public CollideDetect collideDetect = null!;
}
