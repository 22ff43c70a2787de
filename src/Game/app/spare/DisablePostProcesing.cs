namespace Sevens.App;

/// <summary>Switches off the picture filter of the camera on its object.</summary>
public sealed class DisablePostProcesing : Component
{
    protected override void OnFirstFrame() => Object.Get<CameraFilter>()?.Enabled = false;
}
