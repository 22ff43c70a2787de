namespace Sevens.Balls;

/// <summary>A limb of the goalkeeper that stops shots: it parries, or hands the ball to what he is doing.</summary>
public class GoalieBlockCollider : Component
{
    /// <summary>He may hold the ball with it.</summary>
    public bool canGrab;

    public float bounceMultiplier = 1;

    protected GamePlayer? player;

    /// <summary>Called by the goalkeeper, whose body it is part of.</summary>
    public void OnContact(in Contact contact) { }
}
