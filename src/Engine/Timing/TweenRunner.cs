namespace Sevens.Engine;

/// <summary>All tweens under way, in the order in which they set out: of several on one thing the last one decides.</summary>
internal sealed class TweenRunner
{
    private readonly List<Tween> tweens = [];
    private readonly List<Tween> turn = []; // the list above changes when one arrives and somebody starts another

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
