namespace Sevens.Engine;

/// <summary>
/// Animates a value from its current state to a target. Created by <see cref="Tweens"/>, it starts by itself, and stops without a
/// callback if its target is destroyed.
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
    private double updatedAt;
    private bool isBackwards;
    private bool hasBegun;

    internal Tween(Motion motion, float seconds, Ease ease = default)
    {
        this.motion = motion;
        this.seconds = Math.Max(seconds, 0);
        this.ease = ease;
        Start();
    }

    public bool IsRunning { get; private set; }

    /// <summary>Playback speed factor; 2 is twice as fast.</summary>
    public float Speed { get; set; } = 1;

    internal float Length => delay + seconds;
    internal bool IsAlive => motion.IsAlive;

    private double Now => isReal ? Game.Current.Clock.RealNow : Game.Current.Clock.GameNow;

    /// <summary>Delays the start. The start value is read when the delay ends.</summary>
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

    /// <summary>Uses unscaled time, so it keeps playing while the game is paused.</summary>
    public Tween RealTime()
    {
        isReal = true;
        updatedAt = Now;
        return this;
    }

    /// <summary>Sets the completion callback.</summary>
    public Tween Then(Action done)
    {
        this.done = done;
        return this;
    }

    /// <summary>Resets the target to its start value and plays again.</summary>
    public void Restart()
    {
        isBackwards = false;
        Seek(0);
        Start();
    }

    /// <summary>Plays backwards from the current position, even after completion.</summary>
    /// <param name="done">Called when it is back at the start; defaults to the <see cref="Then"/> callback.</param>
    public void PlayBackwards(Action? done = null)
    {
        isBackwards = true;
        doneBackwards = done ?? this.done;
        Start();
    }

    /// <summary>Stops without a callback and leaves the target as it is.</summary>
    public void Stop() => IsRunning = false;

    internal void Advance()
    {
        if (!IsAlive)
        {
            Stop();
            return;
        }

        double now = Now;
        if (now == updatedAt && hasBegun && Length > 0)
            return; // paused: do not overwrite changes that other code makes to the target
        float passed = (float)(now - updatedAt) * Speed;
        updatedAt = now;
        Seek(Math.Clamp(position + (isBackwards ? -passed : passed), 0, Length), isBackwards);
        if (isBackwards ? position > delay : position < Length)
            return;
        Stop();
        Complete();
    }

    internal void Complete()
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
    /// <param name="isBackwards">Decides whether a zero-length tween shows its start or its end value.</param>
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

    private void Start()
    {
        updatedAt = Now;
        IsRunning = true;
        Game.Current.Tweens.Add(this);
    }
}
