namespace Sevens.Engine;

/// <summary>A post-processing effect for the camera on the same object, applied while enabled.</summary>
public abstract class CameraFilter : Component;

/// <summary>Video tape effect: smeared colours and a rising band of noise.</summary>
public sealed class VhsFilter : CameraFilter;

/// <summary>Arcade CRT effect: coarse pixels, scan lines and curved edges.</summary>
public sealed class ArcadeFilter : CameraFilter;
