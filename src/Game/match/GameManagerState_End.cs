namespace Sevens.Match;

/// <summary>The match is over: the result goes where each mode expects it, coins are paid, the next scene comes.</summary>
public class GameManagerState_End : GameManagerState
{
    /// <summary>Seconds until the scene changes.</summary>
    public float time = 3;

    public string nextScreen = "Splash";

    /// <summary>Said after a lost cup match.</summary>
    public SoundClip[] isEliminatedClips = [];

    /// <summary>Said after the winner's name.</summary>
    public SoundClip[] winClips = [];

    /// <summary>What a local match pays.</summary>
    public int localCoins = 50;

    public Animator? animatorMoneditas;
    public pauseGame pauseManager = null!;

    protected SceneObject? managers;
    protected int totalCoins;

    /// <summary>Coins that the display has still to count.</summary>
    protected int tempCoins;

    /// <param name="data">floatData: seconds until the scene changes.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public void showPopUp() => End();

    public void End() { }

    /// <summary>The same match again.</summary>
    public void Continue() { }

    public void GotoWCup() { }

    public void goToScene() => Scenes.Load(nextScreen);

    public void destroy() => managers?.Destroy();

    public void OnRematchPressed(endGameUI endScreen) { }

    public void OnGoToMenuPressed() { }

    public void ChallengeReceiveEnded() { }

    public void CheckPS4Achievements() { }

    public IEnumerator<Wait> YouWinVoice(float seconds)
    {
        yield break;
    }

    public IEnumerator<Wait> playIsEliminated()
    {
        yield break;
    }

    public IEnumerator<Wait> getCoins(menumessage panel)
    {
        yield break;
    }

    public IEnumerator<Wait> getCoinsSound()
    {
        yield break;
    }
}
