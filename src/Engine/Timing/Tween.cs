namespace Sevens.Engine;

public enum Ease { OutQuad, Linear, InQuad, InOutQuad, InCubic }

/// <summary>A value on its way from here to there. Made by <see cref="Tweens"/>.</summary>
public sealed class Tween
{
    public Tween After(float seconds) => this;

    public Tween Ease(Ease ease) => this;

    /// <summary>Goes on while the game stands still.</summary>
    public Tween RealTime() => this;

    public Tween Then(Action done) => this;

    public void Restart() { }

    public void PlayBackwards() { }

    public void Stop() { }
}

internal sealed class TweenRunner
{
    public void Run() { }
}
