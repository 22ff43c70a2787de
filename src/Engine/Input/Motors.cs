namespace Sevens.Engine;

/// <summary>
/// Rumble state of a gamepad's two motors. Updates are rate-limited, because wireless gamepads cannot take one per frame. Each
/// update expires after a second, so that a frozen game does not keep vibrating.
/// </summary>
internal sealed class Motors(int joystick)
{
    private const double Pause = 0.05;
    private const double Lease = 1;

    private float left, right;
    private double leftUntil, rightUntil;
    private float sentLeft, sentRight;
    private double sentAt = double.NegativeInfinity;

    public void Run(float left, float right, float leftSeconds, float rightSeconds)
    {
        double now = Game.Current.Clock.RealNow;
        (this.left, this.right) = (Math.Clamp(left, 0, 1), Math.Clamp(right, 0, 1));
        (leftUntil, rightUntil) = (now + leftSeconds, now + rightSeconds);
        Update();
    }

    public void Update()
    {
        double now = Game.Current.Clock.RealNow + Clock.Tolerance;
        if (now < sentAt + Pause)
            return;
        float nowLeft = now < leftUntil ? left : 0;
        float nowRight = now < rightUntil ? right : 0;
        bool runsOut = nowLeft + nowRight > 0 && now > sentAt + Lease / 2;
        if (nowLeft == sentLeft && nowRight == sentRight && !runsOut)
            return;
        (sentLeft, sentRight, sentAt) = (nowLeft, nowRight, now);
        Game.Current.Platform.Rumble(joystick, nowLeft, nowRight, (float)Math.Min(leftUntil - now, Lease), (float)Math.Min(rightUntil - now, Lease));
    }
}
