namespace Sevens.Engine;

/// <summary>
/// Rumble state of a gamepad's two motors. Updates are rate-limited, because wireless gamepads cannot take one per frame. Each
/// update expires after a second, so that a frozen game does not keep vibrating.
/// </summary>
internal sealed class RumbleMotors(int joystick)
{
    private const double MinInterval = 0.05;
    private const double Expiry = 1;

    private float left, right;
    private double leftUntil, rightUntil;
    private float sentLeft, sentRight;
    private double sentAt = double.NegativeInfinity;

    public void Run(float left, float right, float leftSeconds, float rightSeconds)
    {
        double now = Game.Current.Clock.RealNow;
        this.left = Math.Clamp(left, 0, 1);
        this.right = Math.Clamp(right, 0, 1);
        leftUntil = now + leftSeconds;
        rightUntil = now + rightSeconds;
        Update();
    }

    public void Update()
    {
        double now = Game.Current.Clock.RealNow + Clock.Tolerance;
        if (now < sentAt + MinInterval)
            return;
        float nowLeft = now < leftUntil ? left : 0;
        float nowRight = now < rightUntil ? right : 0;
        bool runsOut = nowLeft + nowRight > 0 && now > sentAt + Expiry / 2;
        if (nowLeft == sentLeft && nowRight == sentRight && !runsOut)
            return;
        sentLeft = nowLeft;
        sentRight = nowRight;
        sentAt = now;
        Game.Current.Platform.Rumble(joystick, nowLeft, nowRight, (float)Math.Min(leftUntil - now, Expiry), (float)Math.Min(rightUntil - now, Expiry));
    }
}
