namespace Sevens.Engine;

/// <summary>Execution order: components with a higher value get each callback later. The default is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CallOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
