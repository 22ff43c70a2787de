namespace Sevens.Match;

/// <summary>
/// The final phase: shows the result and loads the next scene. A competition may decide which scene that is: see <see cref="TakeResults"/>.
/// Tuned in "content/Match/tuning.json".
/// </summary>
public partial class GameManagerState_End : GameManagerState
{
    /// <summary>The menu's result screen, with the bookings of a competition.</summary>
    private const string ResultScreen = "screen_vs_result";

    /// <summary>Seconds before an AI-only match leaves the scene.</summary>
    private const float WithoutPeople = 3;

    private static readonly GameSlot<Dictionary<matchData.GameMode, Func<MatchResult, Aftermath>>> takers = new(static () => []);

    /// <summary>Seconds until the scene changes.</summary>
    public float time = 3;

    public string nextScreen = "Splash";

    /// <summary>Commentary clips for a lost cup match.</summary>
    [Tuned] public SoundClip[] isEliminatedClips = [];

    /// <summary>Commentary clips that follow the winner's name.</summary>
    [Tuned] public SoundClip[] winClips = [];

    public pauseGame pauseManager = null!;
    public controllersManager controllersMan = null!;

    /// <summary>The result screen on the pitch.</summary>
    public Template summary = null!;

    protected SceneObject? managers;
    protected int totalCoins;

    /// <summary>Coins left for the count-up animation.</summary>
    protected int tempCoins;

    private MatchResult result = null!;
    private Action<endGameUI>? farewell;

    private static matchData Settings => matchData.Instance;

    /// <summary>Hands the results of a mode to its competition at the end of each match. Modes without one are booked on the result screen or not at all.</summary>
    public static void TakeResults(matchData.GameMode mode, Func<MatchResult, Aftermath> taker) => takers.Value[mode] = taker;

    /// <param name="data">From <see cref="FSMData.End"/>; null shows the result after the usual delay.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        result = game.Conclude();
        totalCoins = tempCoins = result.Coins;
        pauseManager.activePause = false;
        time = data?.floatData ?? time;
        Settings.CommingFromGame = !Settings.IsTutorial;
        if (game.gameTime < EndOfHalf)
            game.hudManager.SetClock(game.gameTime);
        EventManager.TriggerEvent(GameEvents.EndPenalties);
        managers = Scenes.FindByTag("Managers");
        ChooseNextScreen();
        bool isRematch = data is { boolData: true };
        bool skipsResult = data is { boolData2: true };
        if (isRematch)
            CallLater(time, Continue);
        else if (skipsResult)
            CallLater(time, End);
        else
            CallLater(time, showPopUp);
    }

    private void ChooseNextScreen()
    {
        bool isQuick = Settings.gameMode == matchData.GameMode.quickMatch;
        StartRoutine(YouWinVoice(isQuick && result.HasShootOut ? 5 : 3));
        if (takers.Value.TryGetValue(Settings.gameMode, out var taker))
        {
            var aftermath = taker(result);
            nextScreen = aftermath.NextScreen;
            EventManager.TriggerEvent(aftermath.IsTie ? GameEvents.Tie : GameEvents.EndMatch);
            farewell = aftermath.Farewell;
            if (farewell != null)
                StartRoutine(playIsEliminated());
            return;
        }

        nextScreen = Settings.gameMode switch
        {
            matchData.GameMode.tutorialMatchInitial => "screen_facebook_login",
            matchData.GameMode.tutorialMatchFromSettings => "screen_start",
            matchData.GameMode.seasson or matchData.GameMode.tournament or matchData.GameMode.challengeReceive
                or matchData.GameMode.local or matchData.GameMode.worldtour => ResultScreen,
            _ => MenuScene.MainMenu,
        };
        if (nextScreen != MenuScene.MainMenu || isQuick && result.HasShootOut)
            EventManager.TriggerEvent(GameEvents.EndMatch);
    }

    // ---- what comes next

    /// <summary>Shows the result, unless the next screen does or nobody is there to close it.</summary>
    public void showPopUp()
    {
        if (nextScreen == ResultScreen)
        {
            End();
            return;
        }

        if (!IsAnybodyThere)
        {
            CallLater(WithoutPeople, End);
            return;
        }

        var board = summary.Clone().Get<endGameUI>()!;
        board.controlMan = controllersMan;
        board.setCallbacks(Continue, End);
        if (Settings.gameMode != matchData.GameMode.quickMatch)
            board.QuitRematchButton();
        if (result.HasShootOut)
            board.setPenalties(result.shootOut[0], result.shootOut[1]);
        farewell?.Invoke(board);
    }

    public void End() => transitionVideoManager.Instance.GoToScene(nextScreen, destroy, showInstructions: true);

    /// <summary>Rematch: reloads the match scene.</summary>
    public void Continue()
    {
        controllersManager.SeatForRematch();
        transitionVideoManager.Instance.GoToScene(Scenes.Open[0].Name, destroy, showInstructions: true);
    }

    public void destroy() => managers?.Destroy();

    // ---- voices

    /// <summary>Commentary: announces the winner after a delay.</summary>
    public IEnumerator<Wait> YouWinVoice(float seconds)
    {
        yield return Wait.Seconds(seconds);
        int lead = game.Conclude().HomeLead;
        if (lead == 0)
            yield break;
        var name = Any((lead > 0 ? game.team1 : game.team2).country!.audios);
        yield return Say(name);
        Say(Any(winClips));
    }

    /// <summary>Commentary: the player's country is out of the cup.</summary>
    public IEnumerator<Wait> playIsEliminated()
    {
        yield return Wait.Seconds(6);
        yield return Say(Any(game.team1.country!.audios));
        Say(Any(isEliminatedClips));
    }

    /// <summary>A random clip. It uses the cosmetic random generator, so sound never changes a seeded match.</summary>
    private static SoundClip? Any(IReadOnlyList<SoundClip> clips) => clips.Count == 0 ? null : clips[Chance.Show.Int(0, clips.Count)];

    /// <returns>A wait as long as the clip.</returns>
    private static Wait Say(SoundClip? clip)
    {
        if (clip != null)
            UISoundManager.Instance.PlaySoundClip(clip);
        return Wait.RealSeconds(clip?.Length ?? 0); // so that the next clip does not cut it off
    }

    /// <summary>What a competition makes of a result.</summary>
    /// <param name="IsTie">Nobody has won, so the crowd does not celebrate.</param>
    /// <param name="Farewell">Adds to the result screen that the player is out of the competition. Null if he is not.</param>
    public readonly record struct Aftermath(string NextScreen, bool IsTie = false, Action<endGameUI>? Farewell = null);
}
