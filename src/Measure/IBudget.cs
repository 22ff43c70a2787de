namespace Sevens.Measure;

/// <summary>One thing that must stay quick or small. Every class of this kind is measured by name or with all others.</summary>
public interface IBudget
{
    /// <summary>Such as "physics step".</summary>
    string Name { get; }

    /// <summary>Such as "20", in the unit of the answer.</summary>
    string Limit { get; }

    /// <summary>Such as "14.2 us".</summary>
    string Measure();
}
