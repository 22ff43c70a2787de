using System.Diagnostics;

namespace Sevens.Measure.Budgets;

/// <summary>Time of a physics step with 14 footballers spread over the pitch, as in open play.</summary>
public class PhysicsStep : IBudget
{
    private const int Steps = 2000;

    public virtual string Name => "physics step";
    public virtual string Limit => "20";
    protected virtual bool Crowd => false;

    /// <summary>Takes the best of ten rounds, to filter out other load on the machine.</summary>
    public string Measure()
    {
        var stage = new PhysicsStage(Crowd);
        long best = long.MaxValue;
        for (int round = 0; round < 10; round++)
        {
            long ticks = 0;
            for (int i = 0; i < Steps; i++)
                ticks += stage.TicksOfNextStep();
            best = Math.Min(best, ticks);
        }

        return FormattableString.Invariant($"{best * 1e6 / Stopwatch.Frequency / Steps:0.0} us");
    }
}
