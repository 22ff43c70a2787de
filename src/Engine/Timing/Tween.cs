namespace Sevens.Engine;

/// <summary>
/// A value on its way from where it is to somewhere else. Made by <see cref="Tweens"/>, it sets out by itself.
/// When its target is destroyed it ends without a word.
/// </summary>
public sealed class Tween
{
    private readonly Motion motion;
    private readonly float seconds;
    private float delay;
    private Ease ease;
    private bool isReal;
    private Action? done;
    private Action? doneBackwards;

    private float position; // seconds, the delay included
    private double lookedAt;
    private bool isBackwards;
    private bool hasBegun;

    internal Tween(Motion motion, float seconds, Ease ease = default)
    {
        (this.motion, this.seconds, this.ease) = (motion, Math.Max(seconds, 0), ease);
        SetOut();
    }

    public bool IsRunning { get; private set; }

    /// <summary>2 is twice as fast.</summary>
    public float Speed { get; set; } = 1;

    internal float Length => delay + seconds;
    internal bool IsAlive => motion.IsAlive;

    private double Now => isReal ? Game.Current.Clock.RealNow : Game.Current.Clock.GameNow;

    /// <summary>Waits first. It starts from where its target is by then.</summary>
    public Tween After(float seconds)
    {
        delay = seconds;
        return this;
    }

    public Tween Ease(Ease ease)
    {
        this.ease = ease;
        return this;
    }

    /// <summary>Goes on while the game stands still.</summary>
    public Tween RealTime()
    {
        isReal = true;
        lookedAt = Now;
        return this;
    }

    /// <summary>Runs when it has arrived.</summary>
    public Tween Then(Action done)
    {
        this.done = done;
        return this;
    }

    /// <summary>Puts its target back to where it was and sets out again.</summary>
    public void Restart()
    {
        isBackwards = false;
        Seek(0);
        SetOut();
    }

    /// <summary>Returns from where it is, also after it has arrived.</summary>
    /// <param name="done">Runs when it is back; without it, what <see cref="Then"/> has named.</param>
    public void PlayBackwards(Action? done = null)
    {
        isBackwards = true;
        doneBackwards = done ?? this.done;
        SetOut();
    }

    /// <summary>Leaves its target where it is.</summary>
    public void Stop() => IsRunning = false;

    internal void Advance()
    {
        if (!IsAlive)
        {
            Stop();
            return;
        }

        double now = Now;
        if (now == lookedAt && hasBegun && Length > 0)
            return; // its time stands still: somebody else may move the target meanwhile
        float passed = (float)(now - lookedAt) * Speed;
        lookedAt = now;
        Seek(Math.Clamp(position + (isBackwards ? -passed : passed), 0, Length), isBackwards);
        if (isBackwards ? position > delay : position < Length)
            return;
        Stop();
        Arrive();
    }

    internal void Arrive()
    {
        try
        {
            if (IsAlive)
                (isBackwards ? doneBackwards : done)?.Invoke();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, "End of a tween");
        }
    }

    /// <param name="to">Seconds from its start, the delay included.</param>
    /// <param name="isBackwards">Tells at which end one without length stands.</param>
    internal void Seek(float to, bool isBackwards = false)
    {
        position = to;
        if (!IsAlive || (to < delay && !hasBegun))
            return;
        if (!hasBegun)
            motion.Begin();
        hasBegun = true;
        float share = seconds > 0 ? Math.Clamp((to - delay) / seconds, 0, 1) : isBackwards ? 0 : 1;
        motion.Apply(ease.At(share));
    }

    private void SetOut()
    {
        lookedAt = Now;
        IsRunning = true;
        Game.Current.Tweens.Add(this);
    }
}
