namespace Sevens.Balls;

/// <summary>
/// A part of a footballer's body that takes the ball: he controls it, catches it, is knocked over, or steals it by walking into it.
/// </summary>
public class CollideDetect : Component, ITriggerListener
{
    /// <summary>"Feet", "Chest", "Head", "HandsDown", "HandsMiddle" or "HandsUp".</summary>
    public string Where = "";

    /// <summary>Squared speed from which a ball is too fast for anybody.</summary>
    public float snapingVelocity = 1100;

    protected GamePlayer? player;

    /// <summary>He turns towards the ball.</summary>
    protected bool rotationAllowed;

    void ITriggerListener.OnTriggerEnter(Collider other) => OnContact(other);

    void ITriggerListener.OnTriggerStay(Collider other) => OnContact(other);

    protected override void OnLateFrame() { }

    /// <summary>Also called for solid parts of his body, by himself.</summary>
    public void OnContact(Collider other) { }

    protected void StopRotation() => rotationAllowed = false;
}
