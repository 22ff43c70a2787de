namespace Sevens.Engine;

/// <summary>Updates all running tweens in start order, so the newest one wins if several animate the same value.</summary>
internal sealed class TweenRunner
{
    private readonly List<Tween> tweens = [];
    private readonly List<Tween> turn = []; // snapshot for iterating: completion callbacks may start new tweens

    public void Add(Tween tween)
    {
        tweens.Remove(tween);
        tweens.Add(tween);
    }

    public void Run()
    {
        turn.AddRange(tweens);
        foreach (var tween in turn)
        {
            try
            {
                if (tween.IsRunning)
                    tween.Advance();
            }
            catch (Exception exception)
            {
                tween.Stop();
                Log.Exception(exception, "Tween");
            }
        }

        turn.Clear();
        tweens.RemoveAll(static tween => !tween.IsRunning);
    }
}
