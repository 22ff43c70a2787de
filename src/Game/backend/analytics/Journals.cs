namespace Sevens.Backend;

/// <summary>Stands in for the analytics, attribution, crash report and games services: what they are told goes into files in the data folder, and nowhere else.</summary>
public sealed class Journals
{
    /// <summary>Events, screens, attribution reports and the anonymous sign-in.</summary>
    public Journal Analytics { get; } = new("analytics.txt");

    /// <summary>Breadcrumbs and logged errors.</summary>
    public Journal Crashes { get; } = new("crashes.txt");

    /// <summary>Achievements and scores.</summary>
    public Journal Achievements { get; } = new("achievements.txt");
}
