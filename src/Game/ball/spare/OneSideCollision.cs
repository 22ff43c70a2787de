namespace Sevens.Balls;

/// <summary>A wall that lets bodies through from one side.</summary>
public class OneSideCollision : Component, ICollisionListener
{
    /// <summary>True if the wall separates along x, false if along z.</summary>
    public bool onX;

    /// <summary>1 lets bodies through from the smaller coordinate, -1 from the larger.</summary>
    public int side = 1;

    protected readonly List<Collider> colliderList = [];

    void ICollisionListener.OnCollisionEnter(in Contact contact)
    {
        var body = contact.Other;
        var way = Transform.Position - body.Transform.Position;
        if ((onX ? way.X : way.Z) * side <= 0)
            return;
        Physics.Ignore(body, contact.Own, true);
        if (colliderList.Contains(body))
            return;
        colliderList.Add(body);
        CancelCalls(nameof(RestoreCollision));
        CallLater(0.5f, RestoreCollision);
    }

    protected void RestoreCollision()
    {
        foreach (var body in colliderList)
            Physics.Ignore(body, Object.Get<Collider>()!, false);
        colliderList.Clear();
    }
}
