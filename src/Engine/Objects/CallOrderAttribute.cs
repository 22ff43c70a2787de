namespace Sevens.Engine;

/// <summary>Components of a higher order get their callbacks later in each phase. The default is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CallOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
