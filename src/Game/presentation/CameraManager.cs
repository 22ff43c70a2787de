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

    public void changeToCam(string cameraTag)
    {
        for (int i = 0; i < Cameras.Count; i++)
        {
            bool isWanted = CamerasTags[i] == cameraTag;
            Cameras[i].Object.Active = isWanted;
            Cameras[i].Enabled |= isWanted;
        }
    }

    /// <summary>Gets a camera into place before the picture changes to it.</summary>
    public void preActivateCam(string cameraTag)
    {
        if (GetCamera(cameraTag) is not { } camera)
            return;
        camera.Object.Active = true;
        camera.Enabled = false;
    }

    public void ReturnToMainCamera() => changeToCam("MainCamera");
}
