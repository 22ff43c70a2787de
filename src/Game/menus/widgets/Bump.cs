namespace Sevens.Menus;

/// <summary>A short scale pulse, such as for a counter that got coins or an item that was bought.</summary>
public sealed class Bump : Component
{
    private const float Seconds = 0.35f;
    private const float Growth = 0.22f;

    private Tween? motion;

    public void Play()
    {
        motion?.Stop();
        motion = Tweens.Value(0, MathF.PI, Seconds, angle => Transform.LocalScale = new Vector3(1 + Growth * MathF.Sin(angle)), this).RealTime();
    }
}
