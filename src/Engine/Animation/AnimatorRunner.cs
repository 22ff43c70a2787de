namespace Sevens.Engine;

/// <summary>Moves all animators on: time and transitions, state behaviours, clip events.</summary>
internal sealed class AnimatorRunner
{
    public void Run() { }
}
