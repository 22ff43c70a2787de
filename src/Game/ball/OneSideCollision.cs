namespace Sevens.Balls;

/// <summary>A wall that lets bodies through from one side.</summary>
public class OneSideCollision : Component, ICollisionListener
{
    /// <summary>The sides lie along x, else along z.</summary>
    public bool onX;

    /// <summary>1 lets through who comes from the smaller coordinate, -1 from the larger.</summary>
    public int side = 1;

    protected readonly List<Collider> colliderList = [];

    void ICollisionListener.OnCollisionEnter(in Contact contact) { }

    protected void RestoreCollision() { }
}
