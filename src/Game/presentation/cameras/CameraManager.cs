namespace Sevens.Presentation;

/// <summary>
/// Switches between the cameras of the match by their tags.
/// Places and fields of view are set in "content/Match/cameras.json".
/// </summary>
public class CameraManager : Component
{
    // Three parallel lists, one entry per camera.
    public List<string> CamerasTags = [];
    public List<Camera> Cameras = [];

    /// <summary>
    /// Whether the gamepad's camera button cycles through this camera in <see cref="SimpleGameManager.debugMode"/>.
    /// </summary>
    public List<bool> NavegableCameras = [];

    public controllersManager controlMan = null!;

    private int selectedCamera;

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
            if (isWanted)
                Switch(Cameras[i], true);
        }
    }

    /// <summary>Activates a camera without rendering from it, so that it is in position before the cut.</summary>
    public void preActivateCam(string cameraTag)
    {
        if (GetCamera(cameraTag) is not { } camera)
            return;
        camera.Object.Active = true;
        Switch(camera, false);
    }

    /// <summary>Selects the post-processing filter: 0 arcade, 1 VHS, 2 none.</summary>
    public void SetFilters(int filter)
    {
        foreach (var camera in Cameras)
        {
            Use<ArcadeFilter>(camera, filter == (int)matchData.Filter.arcade);
            Use<VhsFilter>(camera, filter == (int)matchData.Filter.vhs);
        }
    }

    private static void Use<T>(Camera camera, bool on) where T : CameraFilter, new()
    {
        if (on && camera.Object.Get<T>() == null)
            camera.Object.Add<T>();
        camera.Object.Get<T>()?.Enabled = on;
    }

    public void ReturnToMainCamera() => changeToCam("MainCamera");

    private static void Switch(Camera camera, bool on)
    {
        camera.Enabled = on;
        camera.Object.Get<SoundListener>()?.Enabled = on;
    }

    // ---- debug: cycling through the cameras

    public void NextCam(bool onlyNavegable) => Select(1, onlyNavegable);

    public void PreviousCam(bool onlyNavegable) => Select(-1, onlyNavegable);

    private void Select(int step, bool onlyNavegable)
    {
        int count = Cameras.Count;
        for (int i = 1; i <= count; i++)
        {
            int place = (selectedCamera + i * step + i * count) % count;
            if (onlyNavegable && !NavegableCameras[place])
                continue;
            selectedCamera = place;
            for (int j = 0; j < count; j++)
                Cameras[j].Enabled = j == place;
            return;
        }
    }

    protected override void OnFrame()
    {
        if (!SimpleGameManager.Instance.debugMode)
            return;
        for (int id = 0; id < controlMan.connectedCount; id++)
        {
            if (Controls.Player(id).Pressed("R3Button"))
                NextCam(onlyNavegable: true);
        }

        if (Controls.KeyPressed(Key.PageDown))
            PreviousCam(onlyNavegable: false);
        if (Controls.KeyPressed(Key.PageUp))
            NextCam(onlyNavegable: false);
    }
}
