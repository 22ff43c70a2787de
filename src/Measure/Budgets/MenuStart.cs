namespace Sevens.Measure.Budgets;

/// <summary>From the start of the program until the menu takes input, for a player who has played before.</summary>
public sealed class MenuStart : IBudget
{
    private const string Ready = "== OnScreenReady ==";

    public string Name => "menu start";

    public string Limit => "3";

    /// <summary>The best of three starts, after a first run that makes the account.</summary>
    public string Measure()
    {
        using var program = new RealProgram();
        program.RunUntilLogged(Ready);
        return FormattableString.Invariant($"{Enumerable.Range(0, 3).Min(_ => program.RunUntilLogged(Ready).Seconds):0.00} s");
    }
}
