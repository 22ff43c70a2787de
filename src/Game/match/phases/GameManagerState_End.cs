namespace Sevens.Match;

/// <summary>The final phase: stores the result for the game mode, pays the coins and loads the next scene.</summary>
public class GameManagerState_End : GameManagerState
{
    private const string CupMenu = "WorldCup Menu";

    /// <summary>Seconds before an AI-only match leaves the scene.</summary>
    private const float WithoutPeople = 3;

    /// <summary>Seconds until the scene changes.</summary>
    public float time = 3;

    public string nextScreen = "Splash";

    /// <summary>Commentary clips for a lost cup match.</summary>
    [Tuned] public SoundClip[] isEliminatedClips = [];

    /// <summary>Commentary clips that follow the winner's name.</summary>
    [Tuned] public SoundClip[] winClips = [];

    /// <summary>Coins paid for a local match.</summary>
    public int localCoins = 50;

    public Animator? animatorMoneditas;
    public pauseGame pauseManager = null!;
    public controllersManager controllersMan = null!;

    /// <summary>The result screen of a quick match.</summary>
    public Template summary = null!;

    protected SceneObject? managers;
    protected int totalCoins;

    /// <summary>Coins left for the count-up animation.</summary>
    protected int tempCoins;

    private static matchData Settings => matchData.Instance;

    /// <summary>Goal difference of club 0, the one that began on side 0.</summary>
    private int Lead => game.score[1] - game.score[0];

    /// <summary>Club 0's lead in the shoot-out, where it is the home row; 0 without a shoot-out.</summary>
    private int PenaltyLead => game.GetPenaltiesMgr().homeScore - game.GetPenaltiesMgr().awayScore;

    /// <param name="data">floatData: seconds until the scene changes; boolData: rematch; boolData2: skip the result
    /// screen.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        (Settings.partialResultHome, Settings.partialResultAway) = (game.score[0], game.score[1]);
        pauseManager.activePause = false;
        time = data?.floatData ?? time;
        if (!Settings.IsTutorial)
            CountMatch();
        if (game.gameTime < EndOfHalf)
            game.hudManager.SetClock(game.gameTime);
        EventManager.TriggerEvent(GameEvents.EndPenalties);
        managers = Scenes.FindByTag("Managers");
        HandOver();
        Pay();
        if (data?.boolData == true)
            CallLater(time, Continue);
        else if (data?.boolData2 == true)
            CallLater(time, End);
        else
            CallLater(time, showPopUp);
    }

    private static void CountMatch()
    {
        Settings.CommingFromGame = true;
        var record = PlayerSaveData.Instance;
        record.matchCounterForPacksAndSurprise++;
        record.matchCounter++;
    }

    // ---- storing the result for each game mode

    private void HandOver()
    {
        nextScreen = MenuScene.MainMenu;
        bool wasShootOut = Lead == 0 && game.GetPenaltiesMgr().awayTurns > 0;
        StartRoutine(YouWinVoice(wasShootOut && Settings.gameMode == matchData.GameMode.quickMatch ? 5 : 3));
        switch (Settings.gameMode)
        {
            case matchData.GameMode.quickMatch:
                if (wasShootOut)
                    EventManager.TriggerEvent(GameEvents.EndMatch);
                break;
            case matchData.GameMode.seasson:
                Finish("screen_vs_result");
                break;
            case matchData.GameMode.tutorialMatchInitial:
                Finish("screen_facebook_login");
                break;
            case matchData.GameMode.tutorialMatchFromSettings:
                Finish("screen_start");
                break;
            case matchData.GameMode.challengeReceive or matchData.GameMode.local or matchData.GameMode.worldtour:
                (Settings.partialResultHome, Settings.partialResultAway) = (game.score[1], game.score[0]);
                if (Settings.gameMode == matchData.GameMode.worldtour)
                    WorldTourManager.RecordResult();
                Finish("screen_vs_result");
                break;
            case matchData.GameMode.tournament:
                (Settings.partialResultHome, Settings.partialResultAway) = (game.score[1], game.score[0]);
                (Settings.tournamentResultHome, Settings.tournamentResultAway) = (game.score[1], game.score[0]);
                var shootOut = game.GetPenaltiesMgr();
                (Settings.tournamentResultHomePenalties, Settings.tournamentResultAwayPenalties) = (shootOut.homeScore, shootOut.awayScore);
                Finish("screen_vs_result");
                break;
            case matchData.GameMode.wRanking:
                int lead = Lead != 0 ? Lead : PenaltyLead;
                StartRoutine(rankingOnline.Instance.PostScores(WorldRankingData.Instance.homeID, lead > 0 ? 1 : 0, lead == 0 ? 1 : 0, lead < 0 ? 1 : 0));
                Finish(MenuScene.MainMenu);
                break;
            case matchData.GameMode.intCup:
                var player = worldCupData.Instance.countries[0].row[0];
                if (player.instancia > worldCupData.cupState.tercerPartido)
                    EndKnockout(player);
                else
                    EndGroupMatch(player);
                break;
        }
    }

    private void Finish(string next)
    {
        EventManager.TriggerEvent(GameEvents.EndMatch);
        nextScreen = next;
    }

    private void EndKnockout(worldCupData.countryState player)
    {
        EventManager.TriggerEvent(GameEvents.EndMatch);
        if (Lead < 0 || Lead == 0 && PenaltyLead <= 0)
        {
            Eliminate();
            return;
        }

        var shootOut = game.GetPenaltiesMgr();
        worldCupData.Instance.lastPlayerScore = [game.score[1], game.score[0], shootOut.homeScore, shootOut.awayScore];
        player.instancia++;
        nextScreen = CupMenu;
    }

    private void EndGroupMatch(worldCupData.countryState player)
    {
        var cup = worldCupData.Instance;
        int won = Lead > 0 ? 1 : 0, lost = Lead < 0 ? 1 : 0, drawn = Lead == 0 ? 1 : 0;
        player.goals += game.score[1];
        player.win += won;
        player.looses += lost;
        player.draw += drawn;
        cup.lastWinner = won > 0 ? Settings.homeTeam.country : lost > 0 ? Settings.awayTeam.country : null;
        cup.setCountryGoals(Settings.awayTeam.country!, win: lost, looses: won, draw: drawn, game.score[0]);
        EventManager.TriggerEvent(drawn > 0 ? GameEvents.Tie : GameEvents.EndMatch);

        bool isThrough = player.instancia != worldCupData.cupState.tercerPartido || IsAmongBestTwo(cup);
        player.instancia++;
        if (isThrough)
            nextScreen = CupMenu;
        else
            Eliminate();
    }

    private static bool IsAmongBestTwo(worldCupData cup)
    {
        var group = cup.countries[0].row;
        cup.simulatePartido(group[1], group[2]);
        return Array.IndexOf(cup.calculate(group), 0) < 2;
    }

    private void Eliminate()
    {
        StartRoutine(playIsEliminated());
        worldCupData.Instance.Lose = true;
    }

    private void Pay()
    {
        // In a received challenge the player is club 1.
        int lead = Settings.gameMode == matchData.GameMode.challengeReceive ? -Lead : Lead;
        if (Settings.gameMode == matchData.GameMode.local)
        {
            totalCoins = localCoins;
        }
        else
        {
            int outcome = lead != 0 ? lead : PenaltyLead;
            totalCoins = outcome > 0 ? 2 * Settings.coinsMatchCost : outcome == 0 ? Settings.coinsMatchCost : 0;
            if (lead > 0)
                PlayerProgressData.newWin();
        }

        tempCoins = totalCoins;
        PlayerSaveData.Instance.AddCoins(totalCoins);
        PlayerSaveData.Instance.Save(); // save now, in case the player quits on the next screen
    }

    // ---- what comes next

    /// <summary>Shows the result screen of a quick match with humans; any other match leaves the scene.</summary>
    public void showPopUp()
    {
        if (Settings.gameMode != matchData.GameMode.quickMatch)
        {
            End();
            return;
        }

        if (game.IsTeamIA(0) && game.IsTeamIA(1))
        {
            CallLater(WithoutPeople, End);
            return;
        }

        var result = summary.Clone().Get<endGameUI>()!;
        result.controlMan = controllersMan;
        result.setCallbacks(Continue, End);
        var shootOut = game.GetPenaltiesMgr();
        if (shootOut.homeTurns > 0)
            result.setPenalties(shootOut.homeScore, shootOut.awayScore);
    }

    public void End() => transitionVideoManager.Instance.GoToScene(nextScreen, 0, destroy, showInstructions: true);

    /// <summary>Rematch: reloads the match scene.</summary>
    public void Continue() => transitionVideoManager.Instance.GoToScene(Scenes.Open[0].Name, 0, destroy, showInstructions: true);

    public void GotoWCup()
    {
        nextScreen = CupMenu;
        transitionVideoManager.Instance.PlayTransition(
            goToScene, destroy, null, numLoops: 5, showProgressBar: true, instructionsNumber: 0, showInstructions: true, waitSeconds: 1);
    }

    public void goToScene() => Scenes.Load(nextScreen);

    public void destroy() => managers?.Destroy();

    public void OnRematchPressed(endGameUI endScreen)
    {
        if (endScreen.continueAction == null)
            return;
        endScreen.continueAction();
        endScreen.buttonContinue.Object.Active = false;
        endScreen.buttonEnd.Object.Active = false;
    }

    public void OnGoToMenuPressed() { }

    public void ChallengeReceiveEnded() =>
        ChallengeSingleton.GetInstance().EndChallenge(game.team1.country!.shortName, game.team2.country!.shortName, game.score[1], game.score[0], Settings.challengeID!);

    public void CheckPS4Achievements() => Log.Info("TROPHY DBG WINS: " + PrefsContainer.Instance.GetInt("Score_Win", 0));

    // ---- voices

    /// <summary>Commentary: announces the winner after a delay.</summary>
    public IEnumerator<Wait> YouWinVoice(float seconds)
    {
        yield return Wait.Seconds(seconds);
        int lead = Lead != 0 ? Lead : PenaltyLead;
        if (lead == 0)
            yield break;
        var name = Any((lead > 0 ? game.team1 : game.team2).country!.audios);
        yield return Say(name);
        Say(Any(winClips));
    }

    public IEnumerator<Wait> playIsEliminated()
    {
        yield return Wait.Seconds(6);
        yield return Say(Any(worldCupData.Instance.countries[0].row[0].country.audios));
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

    // ---- coin count-up animation

    public IEnumerator<Wait> getCoins(menumessage panel)
    {
        int before = PlayerSaveData.Instance.coins;
        PlayerSaveData.Instance.Save();
        yield return Wait.NextFrame;
        animatorMoneditas!.SetBool("animating", true);
        while (tempCoins >= 1)
        {
            yield return Wait.PhysicsStep;
            tempCoins--;
            panel.setSecondText(tempCoins.ToString());
            panel.setText((before + totalCoins - tempCoins).ToString());
        }

        animatorMoneditas.SetBool("animating", false);
        animatorMoneditas.Object.Active = false;
    }

    public IEnumerator<Wait> getCoinsSound()
    {
        yield return Wait.RealSeconds(1);
        while (tempCoins >= 1)
        {
            EventManager.TriggerEvent(GameEvents.CoinsWin);
            yield return Wait.RealSeconds(0.25f);
        }
    }
}
