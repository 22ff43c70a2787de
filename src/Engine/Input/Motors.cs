namespace Sevens.Engine;

/// <summary>
/// The two motors of a controller, which run for a real time. Wireless controllers choke on a message every frame,
/// so changes are gathered; and each message holds only for a moment, so that a hanging game does not rattle on.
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
