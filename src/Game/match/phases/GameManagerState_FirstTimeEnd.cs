/*
 * Splits on IsOnlyHalf when the phase is entered. With two halves, OnFrame counts ts down and then
 * starts ChangeEnds, a timed routine that closes the curtain, hands TakeOtherEnds to the fade and
 * kicks off again. With one half, Enter concludes the match and schedules either End, which leaves
 * the scene, or showPopUp, whose summary screen leads on to Continue or End. Both ways into a
 * second half call StartSecondTime, then MiddleKickOff, then MiddleKickOffPartTwo.
 */
namespace Sevens.Match;

/// <summary>
/// Half-time: the sides change ends and play goes on. Challenges and tutorial matches have one half only and end here.
/// </summary>
public partial class GameManagerState_FirstTimeEnd : GameManagerState
{
    // The delay between whistle and half-time: ts falls by SlowingDown per frame until it reaches Slowest.
    private const float SlowingDown = 0.04f;
    private const float Slowest = 0.4f;

    // Seconds of half-time.
    private const float HalfTimeBanner = 3;
    private const float CurtainCloses = 0.5f;
    private const float CurtainStays = 2;
    private const float SecondHalfBanner = 3;

    /// <summary>Seconds until a match of one half leaves its scene.</summary>
    public float time = 5;

    public controllersManager controllersManager = null!;
    public pauseGame pauseManager = null!;
    public CanvasGroup hud = null!;
    public float hudFadeOutTime = 0.3f;
    public float hudFadeInTime = 0.3f;

    /// <summary>Template of the half-time summary screen.</summary>
    public Template prefabChallengeEnd = null!;

    protected SceneObject? managers;
    protected float ts;

    /// <summary>The time scale to restore for the second half.</summary>
    protected float tsf;

    /// <summary>Half-time has not begun yet.</summary>
    protected bool allowed = true;

    protected float fadeSpeed;

    private static bool IsOnlyHalf => matchData.Instance.gameMode == matchData.GameMode.challenge || matchData.Instance.IsTutorial;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        game.StopPlay();
        game.gameTime = game.GetRealTotalTime(0);
        game.hudManager.SetClock(game.gameTime);
        // tsf keeps the scale found on entry, which Continue writes back; ts starts from the same
        // value and serves OnFrame as a countdown.
        ts = tsf = Time.Scale;
        managers = Scenes.FindByTag("Managers");
        ShowTouchControls(false);
        if (!IsOnlyHalf)
            return;

        pauseManager.activePause = false;
        game.Conclude();
        if (matchData.Instance.gameMode == matchData.GameMode.tutorialMatchInitial)
            TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.TUTORIAL_MATCH_COMPLETE);
        if (matchData.Instance.gameMode == matchData.GameMode.challenge)
            CloseChallenge();
        game.videoInstance.PlayVideo(6, false);
        EventManager.TriggerEvent(GameEvents.TimeEnd);
        GameSoundManager.Instance?.PlayVoiceFx("voiceTimesUp");
        // With the default time this comes five seconds after the phase is entered. Only a
        // tutorial with somebody there gets the summary; a challenge or an unattended tutorial
        // goes straight to End.
        CallLater(time, matchData.Instance.IsTutorial && IsAnybodyThere ? showPopUp : End);
    }

    private static void CloseChallenge()
    {
        PlayerProgressData.Challenge();
        // Steps through 2, 0, 1 and round again: an unset value reads as 1, so the first challenge
        // stores (1 + 1) % 3 = 2.
        PrefsContainer.Instance.SetInt("joinfb", (PrefsContainer.Instance.GetInt("joinfb", 1) + 1) % 3);
    }

    protected override void OnFrame()
    {
        if (!allowed)
            return;
        // Counts frames, not seconds: from a scale of 1 it takes about (1 - 0.4) / 0.04 = 15
        // frames. The clamp stops ts at exactly Slowest, so the test below can succeed.
        ts = Math.Clamp(ts - SlowingDown, Slowest, 2);
        if (ts > Slowest || IsOnlyHalf)
            return;
        // Cleared before the routine starts, since ts stays at Slowest and the next frame would
        // start another ChangeEnds.
        allowed = false;
        StartRoutine(ChangeEnds());
    }

    private IEnumerator<Wait> ChangeEnds()
    {
        RestEverybody();
        Tweens.Fade(hud, 0, hudFadeOutTime).RealTime(); // not before the banner, which brings its own score
        EventManager.TriggerEvent(GameEvents.FirstTimeEnd);
        game.videoInstance.PlayVideo(2, false);
        // Waits 3 - 0.5 = 2.5 seconds, so that the curtain's half second ends together with the
        // banner's three.
        yield return Wait.Seconds(HalfTimeBanner - CurtainCloses);
        Fade.Instance.CloseIn(CurtainCloses);
        yield return Wait.Seconds(CurtainCloses);

        // Read before the next line overwrites it; RestoreFade puts it back three seconds later,
        // while this routine is showing the second-half banner.
        fadeSpeed = Fade.Instance.Speed;
        Fade.Instance.Speed = 2;
        Fade.Instance.StayCounter = CurtainStays;
        Fade.Instance.Activate(TakeOtherEnds, startOff: false);
        StartRoutine(RestoreFade());
        ShowTouchControls(true);
        yield return Wait.Seconds(CurtainStays);

        game.videoInstance.PlayVideo(3, false);
        GameSoundManager.Instance?.PlayVoiceFx("voiceSecondHalf");
        yield return Wait.Seconds(SecondHalfBanner);

        EventManager.TriggerEvent(GameEvents.KickOff);
        game.videoInstance.PlayVideo(0, false);
        Tweens.Fade(hud, 1, hudFadeInTime).RealTime();
        // Completes the kick-off that TakeOtherEnds began with MiddleKickOff(1), so it has to come
        // after that callback.
        game.MiddleKickOffPartTwo(1);
        game.gameCamera.InitCam();
    }

    private void TakeOtherEnds()
    {
        game.gameCamera.InitCam();
        game.StartSecondTime();
        game.MiddleKickOff(1);
    }

    private IEnumerator<Wait> RestoreFade()
    {
        yield return Wait.Seconds(3);
        Fade.Instance.Speed = fadeSpeed;
    }

    // ---- the end of a match of one half

    public void End()
    {
        // A challenge takes the default branch and so ends on the result screen.
        string next = matchData.Instance.gameMode switch
        {
            matchData.GameMode.tutorialMatchInitial => "screen_facebook_login",
            matchData.GameMode.tutorialMatchFromSettings => "screen_start",
            _ => "screen_vs_result",
        };
        transitionVideoManager.Instance.GoToScene(next, destroy, showInstructions: true);
    }

    // ---- the summary screen and its buttons

    public void showPopUp()
    {
        RestEverybody();
        var summary = prefabChallengeEnd.Clone().Get<endGameUI>()!;
        summary.controlMan = controllersManager;
        summary.setCallbacks(Continue, End);
        summary.QuitRematchButton();
        ShowTouchControls(false);
        StartRoutine(Object.Get<GameManagerState_End>()!.YouWinVoice(1));
    }

    public void Continue()
    {
        MatchSummary.ShowStadium(false);
        game.StartSecondTime();
        game.ResetGameTime();
        Time.Scale = tsf;
        transitionVideoManager.Instance.PlayTransition(
            () => game.MiddleKickOff(1), null, () => game.MiddleKickOffPartTwo(1), numLoops: 2, showProgressBar: false, showInstructions: true, waitSeconds: 1);
        game.gameCamera.InitCam();
    }

    public void destroy() => managers?.Destroy();
}
