namespace Sevens.Engine;

/// <summary>A property that belongs to one object alone: copies start without it.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;
