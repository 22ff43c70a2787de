namespace Sevens.Match;

/// <summary>Shows stadium and teams, takes what the match costs and leads to the first kick-off.</summary>
public class GameManagerState_Intro : GameManagerState
{
    public SceneObject IntroUI = null!;
    public SceneObject CanvasUI = null!;
    public float canvasFadeInTime = 3;
    public string[] introCameras = ["GameCamera3"];
    public CameraManager cameraManager = null!;
    public float changeCameraDuration = 5;
    public pauseGame pauseManager = null!;

    protected InputPlayer? mappedInputPlayer;
    protected bool readyEjecuted;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    /// <summary>A tour of the intro cameras, until the match camera is through with its own flight.</summary>
    public IEnumerator<Wait> changeCamera()
    {
        yield break;
    }
}
