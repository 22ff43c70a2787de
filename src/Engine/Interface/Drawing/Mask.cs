namespace Sevens.Engine;

/// <summary>Clips all descendants to its rectangle. The clip is always axis-aligned.</summary>
public sealed class Mask : Component;
