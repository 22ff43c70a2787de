namespace Sevens.Engine;

/// <summary>Changes the finished picture of the camera on the same object while it is enabled.</summary>
public abstract class CameraFilter : Component;

/// <summary>An old video tape: smeared colours, a band of noise that wanders up.</summary>
public sealed class VhsFilter : CameraFilter;

/// <summary>The screen of a machine in an arcade: coarse points, dark lines between them, bent edges.</summary>
public sealed class ArcadeFilter : CameraFilter;
