namespace Sevens.Menus;

/// <summary>Rotates its object steadily, such as the rays behind a prize.</summary>
public sealed class Spin : Component
{
    private const float DegreesPerSecond = 18;

    protected override void OnFrame() => Transform.LocalEulerAngles = new Vector3(0, 0, -DegreesPerSecond * Time.RealNow % 360);
}
