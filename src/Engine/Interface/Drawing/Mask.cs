namespace Sevens.Engine;

/// <summary>Hides what reaches over the edges of its rectangle, for everything below it in the tree. The rectangle stays upright.</summary>
public sealed class Mask : Component;
