namespace Sevens.Measure;

/// <summary>A performance budget. Implementations are found by reflection and run by tools/measure.</summary>
public interface IBudget
{
    /// <summary>The name on the command line and in the report, such as "physics step".</summary>
    string Name { get; }

    /// <summary>The limit, such as "20", in the unit of the result.</summary>
    string Limit { get; }

    /// <summary>Runs the measurement and returns the result with its unit, such as "14.2 us".</summary>
    string Measure();
}
