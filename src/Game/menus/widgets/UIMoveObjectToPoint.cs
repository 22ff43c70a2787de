namespace Sevens.Menus;

/// <summary>Eases a UI element towards a point, and destroys it on arrival.</summary>
public sealed class UIMoveObjectToPoint : Component
{
    /// <summary>Scale of the arrival test: canvas units per unit of distance.</summary>
    public const float CanvasUnits = 100;

    private const float ArrivalSquared = 0.05f;

    private Action? arrived;
    private Vector3 target;
    private float speed;

    /// <param name="point">In screen pixels.</param>
    /// <param name="sharePerSecond">Fraction of the remaining distance per second; with 0 it never arrives.</param>
    public void GoToPoint(Action onArrival, Vector3 point, float sharePerSecond)
    {
        arrived = onArrival;
        target = Transform.Parent?.ToLocal(point) ?? point;
        speed = sharePerSecond;
    }

    protected override void OnFrame()
    {
        if (arrived is not { } done)
            return;
        Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, target, MathF.Min(1, Time.Delta * speed));
        if (((Transform.LocalPosition - target) / CanvasUnits).LengthSquared() >= ArrivalSquared)
            return;
        arrived = null;
        done();
        Object.Destroy();
    }
}
