namespace Sevens.Presentation;

/// <summary>Switches between the cameras of the match by their tags.</summary>
public class CameraManager : Component
{
    // Three lists that belong together.
    public List<string> CamerasTags = [];
    public List<Camera> Cameras = [];
    public List<bool> NavegableCameras = [];

    public Camera? GetCamera(string cameraTag)
    {
        int place = CamerasTags.IndexOf(cameraTag);
        return place < 0 ? null : Cameras[place];
    }

    public void changeToCam(string cameraTag) { }

    /// <summary>Gets a camera into place before the picture changes to it.</summary>
    public void preActivateCam(string cameraTag) { }

    public void ReturnToMainCamera() => changeToCam("MainCamera");
}
