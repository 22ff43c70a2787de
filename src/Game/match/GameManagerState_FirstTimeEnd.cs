namespace Sevens.Match;

/// <summary>
/// Half-time: the sides change ends and play goes on. Challenges and lessons have one half only and end here.
/// </summary>
public class GameManagerState_FirstTimeEnd : GameManagerState
{
    /// <summary>Seconds until a match of one half leaves its scene.</summary>
    public float time = 5;

    public string nextScreen = "Splash";
    public controllersManager controllersManager = null!;
    public CanvasGroup hud = null!;
    public float hudFadeOutTime = 0.3f;
    public float hudFadeInTime = 0.3f;
    public Template prefabChallengeEnd = null!;

    protected SceneObject? managers;
    protected float ts;
    protected float tsf;
    protected bool allowed = true;
    protected float fadeSpeed;
    protected int totalCoins;

    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() { }

    public void End() { }

    public void showPopUp() { }

    public void Continue() { }

    public void goToScene() => Scenes.Load(nextScreen);

    public void destroy() => managers?.Destroy();
}
