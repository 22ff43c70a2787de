namespace Sevens.Engine;

/// <summary>Marks a field or property that cloning does not copy.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;
