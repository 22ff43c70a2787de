/*
 * Takes over when the wait in GameManagerState_TimeEnd has run out: OnFrame there then calls
 * OnNextState in each frame, and finalized lets only the first call announce the end and start a
 * routine. WhatFollows picks that routine from score and game mode. The routines lead to
 * GameManagerState_End or, through a fade and StartPenalties, to GameManagerState_PenalTopDown;
 * the dialog's answers start the same routines without delay.
 */
namespace Sevens.Match;

/// <summary>Full time: goes to the result or the shoot-out, or asks the players which they want after a draw.</summary>
public class GameManagerState_SecondTimeEnd : GameManagerState_TimeEnd
{
    /// <summary>The dialog shown after a draw. If null, a draw leads straight to penalties.</summary>
    public Template? confirmPenaltiesPrefab;

    public controllersManager controllersMan = null!;
    public pauseGame pauseManager = null!;

    /// <summary>The end has been announced.</summary>
    protected bool finalized;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        pauseManager.activePause = false;
        ShowTouchControls(false);
    }

    protected override void OnNextState()
    {
        if (!finalized)
        {
            ShutDownGO();
            finalized = true;
            game.videoInstance.PlayVideo(6, false);
            EventManager.TriggerEvent(GameEvents.TimeEnd);
            GameSoundManager.Instance?.PlayVoiceFx("voiceTimesUp");
            GameSoundManager.Instance?.EndedMatch = true;
            StartRoutine(WhatFollows());
        }

        // The camera drifts to a stop.
        if (cameraRB != null)
            cameraRB.Velocity *= 0.9f;
    }

    /// <summary>
    /// Not an iterator itself: it decides at once, from the score at the moment of the call, and
    /// hands back the routine that StartRoutine then runs.
    /// </summary>
    private IEnumerator<Wait> WhatFollows()
    {
        if (game.score[0] != game.score[1])
            return GoToEndGame(3);
        switch (matchData.Instance.gameMode)
        {
            case matchData.GameMode.tournament:
            // The condition binds to intCup alone, so a drawn tournament match goes to penalties
            // in any round. An intCup draw up to and including tercerPartido fails it and goes to
            // the result.
            case matchData.GameMode.intCup when worldCupData.Instance.countries[0].row[0].instancia > worldCupData.cupState.tercerPartido:
                return GotoPenalties(1);
            // Here the condition covers all four modes: with nobody there, the dialog is skipped
            // and the draw stands.
            case matchData.GameMode.quickMatch or matchData.GameMode.locker or matchData.GameMode.Online or matchData.GameMode.Captain when IsAnybodyThere:
                return confirmPenaltiesPrefab == null ? GotoPenalties(1) : showPenaltiesConfirmation();
            default:
                return GoToEndGame(3);
        }
    }

    /// <param name="goToRemachDirectly">Start a rematch without showing the result.</param>
    public IEnumerator<Wait> GoToEndGame(float delay, bool goToRemachDirectly = false, bool goToMenuDirectly = false)
    {
        game.Conclude();
        yield return Wait.Seconds(delay);
        game.SetState<GameManagerState_End>(FSMData.End(delay: 0, isRematch: goToRemachDirectly, skipsResult: goToMenuDirectly));
    }

    public IEnumerator<Wait> GotoPenalties(float delay)
    {
        yield return Wait.Seconds(delay);
        ShowTouchControls(true);
        Fade.Instance.StayCounter = 3;
        Fade.Instance.Speed = 1;
        Fade.Instance.Activate(StartPenalties, startOff: true, showsBadge: true);
        yield return Wait.Seconds(4.6f); // until the curtain has gone with its badge
        game.videoInstance.PlayVideo(7, false);
    }

    private void StartPenalties()
    {
        MatchSummary.ShowStadium(false);
        EventManager.TriggerEvent(GameEvents.PenaltyKick);
        // Entering the shoot-out a second time would find its lastTeam no longer -1 and so pass
        // the kick to the other side.
        if (game.CurrentState is not (GameManagerState_PenalTopDown or GameManagerState_PenaltiesOn))
            game.SetState<GameManagerState_PenalTopDown>(null);
    }

    public IEnumerator<Wait> showPenaltiesConfirmation()
    {
        RestEverybody();
        yield return Wait.Seconds(2);
        // WhatFollows has ruled out null; any other caller must check the prefab first.
        var question = confirmPenaltiesPrefab!.Clone().Get<goToPenaltiesConfirm>()!;
        question.controlMan = controllersMan;
        question.setCallbacks(
            toPenalties: () => StartRoutine(GotoPenalties(0)),
            rematch: () => StartRoutine(GoToEndGame(0, goToRemachDirectly: true)),
            toMenu: () => StartRoutine(GoToEndGame(0, goToMenuDirectly: true)));
        EventManager.TriggerEvent(GameEvents.Tie);
        yield return Wait.Seconds(2);
        EventManager.TriggerEvent(GameEvents.VoiceResults);
    }
}
