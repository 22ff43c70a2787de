/*
 * Ends or leaves a match at an awkward moment and checks that the coins, the missions and the
 * record of the mode show its first result exactly once. Both theories take the same path:
 * GoToPanel leads to the panel before the kick-off, EndMatch sets the score and forces the end of
 * time, the test kills or leaves, and AssertBooked reads the result where the mode keeps it.
 * Balance, stake and the key of the received challenge have to be read between GoToPanel and
 * EndMatch, because the panel shows the stake and the booking changes the rest.
 */
using static Sevens.Competitions.ChallengeState;

namespace Sevens.Tests.Competitions;

/// <summary>The game is killed between "Full time!" and the screen after the result. At the next start everything counts once.</summary>
public sealed class ClosedEarlyTests
{
    /// <summary>
    /// Asks the singleton at each use, so no test holds an array from before a kill.
    /// </summary>
    private static ChallengeData[] Slots => ChallengeSingleton.GetInstance().ChallengeData;

    [Theory]
    // the match, goals, seconds after "Full time!"; none: after "Next", whose last write did not reach the save file
    [InlineData("league", 0, 1, 0.0)]
    [InlineData("league", 3, 1, null)]
    [InlineData("cup", 1, 3, 2.9)]
    [InlineData("cup", 3, 1, null)]
    [InlineData("tour", 2, 1, 12.0)]
    [InlineData("tour", 2, 1, null)]
    [InlineData("sent half", 2, 1, 0.0)]
    [InlineData("sent half", 1, 1, null)]
    [InlineData("answered half", 9, 8, 0.0)]
    [InlineData("answered half", 8, 9, null)]
    [InlineData("answered half", 9, 8, null)]
    public void A_result_and_its_coins_count_once(string mode, int own, int rival, double? seconds)
    {
        using var career = new Career();
        GoToPanel(career, mode);
        // Read after GoToPanel, so the price of entering a cup is already paid and only the stake
        // can move the balance. Math.Sign below turns 1 : 3 into minus one stake, 1 : 1 into no
        // change and 9 : 8 into plus one stake.
        int coins = Career.Save.coins, stake = int.Parse(career.Menu.Find<Label>("coin cost").Text);
        string? answered = Slots[4].match?.Key();
        EndMatch(career, own, rival);
        if (seconds is { } time)
        {
            career.Menu.Seconds((float)time);
            career.Kill(later: TimeSpan.FromDays(5)); // the league's period runs out meanwhile
        }
        else
        {
            career.Menu.WaitForMenu();
            // Has to be copied before "next" is clicked, since the writes after that click are the
            // ones to be lost.
            byte[] save = File.ReadAllBytes(career.SaveFile);
            career.Menu.Click("next");
            career.Menu.Seconds(2);
            career.Kill(olderSave: save);
        }

        Assert.Equal(coins + Math.Sign(own - rival) * stake, Career.Save.coins);
        // A result left in this list would be up for booking again.
        Assert.Empty(Career.Save.unbooked);
        AssertBooked(career, mode, own, rival, answered);
        Assert.Empty(career.Menu.Errors);
    }

    [Theory]
    [InlineData("league", 3, 1, false)]
    [InlineData("league", 1, 3, true)]
    [InlineData("cup", 3, 1, false)]
    [InlineData("sent half", 0, 1, false)]
    [InlineData("sent half", 2, 1, true)]
    [InlineData("answered half", 9, 8, false)]
    [InlineData("answered half", 9, 8, true)]
    public void The_first_result_stays_if_its_rematch_is_left_or_killed(string mode, int own, int rival, bool isKilled)
    {
        using var career = new Career();
        GoToPanel(career, mode);
        int coins = Career.Save.coins, stake = int.Parse(career.Menu.Find<Label>("coin cost").Text);
        string? answered = Slots[4].match?.Key();
        EndMatch(career, own, rival);
        career.Menu.WaitForMenu();
        string score = Scenes.Find<ResultView>()!.result.Text;
        career.Menu.Choose("rematch");
        career.Menu.Until(static () => transitionVideoManager.Instance.playing, limit: 60);
        career.WaitForMatch();
        ResultBook.Book(); // as a late log-in does
        // The first result still waits although Book has just run: while its rematch is being
        // played it is held back, and it counts only once the rematch is left or killed.
        Assert.Single(Career.Save.unbooked);
        if (isKilled)
        {
            career.Kill();
        }
        else
        {
            Scenes.Find<pauseGame>()!.ReturnToMenu();
            career.Menu.WaitForMenu();
            // Leaving the rematch brings back the view of the first result, now without the offer
            // of another rematch.
            Assert.Equal(score, Scenes.Find<ResultView>()!.result.Text);
            Assert.DoesNotContain(Scenes.FindAll<Button>(), static button => button.Object.Name == "rematch");
            career.Next();
            career.Menu.Load("screen_start");
        }

        Assert.Equal(coins + Math.Sign(own - rival) * stake, Career.Save.coins);
        Assert.Empty(Career.Save.unbooked);
        AssertBooked(career, mode, own, rival, answered);
        Assert.Empty(career.Menu.Errors);
    }

    [Fact]
    public void Goals_count_for_the_missions_also_if_he_leaves_the_match_and_closes_the_game()
    {
        using var career = new Career();
        Career.Save.PP_Medal_Achieved.AddRange(["medal012", "medal013", "medal014"]); // else the first goal's medal saves them
        GoToPanel(career, "league");
        career.KickOff();
        // Only a goal is reported here and no score is set, so the total of 1 after the kill shows
        // that leaving the match was enough to save it.
        PlayerProgressData.newGoal();
        Scenes.Find<pauseGame>()!.ReturnToMenu();
        career.Menu.WaitForMenu();
        career.Kill();
        Assert.Equal(1, Career.Save.totalGoals);
    }

    private static void GoToPanel(Career career, string mode)
    {
        if (mode is "league" or "cup" or "tour")
        {
            career.Open(mode);
            career.GoToPanel();
            return;
        }

        OpenChallenges(career);
        // The received challenge is the one that the tests read as Slots[4]. Sent ones are looked
        // for in the four slots before it.
        career.Menu.Choose(mode == "sent half" ? "challenge/new" : "slot 4");
        career.Menu.Until(() => career.Menu.Screen == "screen_vs");
        career.Menu.Settle();
    }

    private static void OpenChallenges(Career career)
    {
        Preferences.SetInt("joinfb", 1); // no question about signing in
        // The players are requested before the menu is opened, and the second after the call gives
        // the answer time to arrive.
        ConexionManager.instance!.GetActivePlayers(static _ => { }, null);
        career.Menu.Seconds(1);
        career.Menu.Choose("menu/challenges");
        career.Menu.Seconds(1);
    }

    /// <summary>Kicks off and waits for "Full time!".</summary>
    private static void EndMatch(Career career, int own, int rival)
    {
        var match = career.KickOff();
        // The score is ordered by club, not by player: with 3 : 1 and any own club but 1 it has to
        // be [1, 3]. It must be set before the state that ends the match.
        match.score = matchData.Instance.OwnClub == 1 ? [own, rival] : [rival, own];
        career.Menu.Events.Clear();
        // A challenge is a single half, so its match ends with the first. The events were cleared
        // before, so the wait below can only be met by this end of time.
        if (matchData.Instance.gameMode == matchData.GameMode.challenge)
            match.SetState<GameManagerState_FirstTimeEnd>(null);
        else
            match.SetState<GameManagerState_SecondTimeEnd>(null);
        career.Menu.Until(() => career.Menu.Events.Contains(GameEvents.TimeEnd));
    }

    private static void AssertBooked(Career career, string mode, int own, int rival, string? answered)
    {
        switch (mode)
        {
            case "league":
                career.OpenLeague();
                // One match day and the plain difference, -1 for 0 : 1, prove a single booking. A
                // second one would give day 2 or -2.
                Assert.Equal((1, own - rival, null), (LigueManager.Data[1]!.matchDay, LigueManager.Data[1]!.goalDif[0], career.Menu.PopUp));
                break;
            case "cup":
                career.OpenCup();
                var cup = Scenes.Find<TournamentManager>()!.data!;
                Assert.Equal((1, own, rival), (cup.matchInstance, cup.GoalsAt(0), cup.GoalsAt(1)));
                break;
            case "tour":
                // The tour's progress has to remain 0 after the 2 : 1 of its rows, so there the
                // coins alone show that the result counted.
                Assert.Equal(0, Career.Save.worldTourProgress);
                break;
            case "sent half":
                OpenChallenges(career);
                // Assert.Single also fails if the same match was sent twice and fills a second
                // slot.
                var sent = Assert.Single(Slots[..4], static slot => slot.match != null);
                Assert.Equal((own, rival), (sent.score1, sent.score2));
                break;
            default:
                OpenChallenges(career);
                // 8 : 9 has to give (0, 1). The challenge must also no longer be open under its
                // old key, or it could be answered again.
                Assert.Equal((own > rival ? 1 : 0, own < rival ? 1 : 0), (Career.Save.win, Career.Save.lose));
                Assert.DoesNotContain(Slots, slot => slot.status == ChallengeStatus.received && slot.match!.Key() == answered);
                break;
        }
    }
}
