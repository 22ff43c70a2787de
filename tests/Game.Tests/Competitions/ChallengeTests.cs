/*
 * Plays challenges, in which two players each play one half, through the menus and against a test
 * backend. Open starts a named machine on the challenge screen, and calling it again is how a
 * restart is tested. Send and Receive create challenges, FinishHalf stores a score instead of
 * playing, and Visit leaves the screen and returns to refresh it. The service clock is moved by
 * hand to let challenges run out. Save, Slots and Record belong to the machine started last, so
 * values needed from one machine must be read before another is started.
 */
using Sevens.Service;
using static Sevens.Competitions.ChallengeState;
using static Sevens.Tests.TestDevices;

namespace Sevens.Tests.Competitions;

public sealed class ChallengeTests : IDisposable
{
    private const string Screen = "screen_challenge";

    private readonly TestDevices devices = new();

    private TestMenu Menu => devices.Menu;
    /// <summary>
    /// Slots 0 to 3 hold challenges sent, those from 4 on challenges received. It is looked up anew
    /// at each use, because a restart may replace the data.
    /// </summary>
    private static ChallengeData[] Slots => ChallengeSingleton.GetInstance().ChallengeData;
    private static (int Won, int Drawn, int Lost) Record => (Save.win, Save.draw, Save.lose);
    /// <summary>
    /// Number of matches booked, whatever their outcome; a challenge counted twice shows up here.
    /// </summary>
    private static int Results => Save.win + Save.draw + Save.lose;

    public void Dispose() => devices.Dispose();

    private void Open(string device = "a")
    {
        devices.Start(device).Load(Screen);
        Menu.Seconds(1);
    }

    private void Visit()
    {
        // Pop-ups go first, because the East button would close one of them instead of leaving the
        // screen.
        CloseResults();
        Menu.Press(PadButton.East);
        Menu.Choose("menu/challenges");
        Menu.Seconds(1);
    }

    /// <summary>Also waits for the experience bar, which may open the pop-up of a new level.</summary>
    private void CloseResults()
    {
        // Closing one pop-up can let the next one open, so this ends only after three seconds have
        // passed without any.
        do
        {
            while (Menu.PopUp != null)
                Menu.Press(PadButton.East);
            Menu.Seconds(3);
        }
        while (Menu.PopUp != null);
    }

    /// <summary>From the versus screen: the result screen's "Next" after a half with this score.</summary>
    private void FinishHalf(int challenger, int challenged)
    {
        Menu.Seconds(0.5f);
        Menu.WaitForMenu();
        Assert.Equal("screen_vs", Menu.Screen);
        // The challenger's goals come first for both sides: a player who answers with (0, 4) has
        // won.
        MatchResult.Store((challenger, challenged));
        new SceneObject("Next").Add<SendChallengeNotifications>().Send();
    }

    private void Send(int own = 2, int other = 1, bool toFriend = false)
    {
        Preferences.SetInt("joinfb", 1);
        Menu.Choose("challenge/new");
        // Has to be set before FinishHalf, which does the sending.
        TestDevices.Connection.fbFriendChallenge = toFriend;
        FinishHalf(own, other);
        Menu.WaitForMenu();
        Menu.Seconds(0.5f);
    }

    /// <summary>Ann, on machine "a", challenges Bea, who has signed in on machine "b".</summary>
    /// <returns>Bea's shirt number.</returns>
    private int ChooseFriend()
    {
        devices.Start("b");
        devices.SignIn("Bea");
        // Read while Bea's machine is the current one; after the next start Save is Ann's.
        int number = Save.camisetaNumber;
        devices.Start("a");
        devices.SignIn("Ann");
        Menu.Choose("menu/challenges");
        Menu.Seconds(1);
        Menu.Choose("challenge/new");
        Menu.Choose("Bea");
        return number;
    }

    /// <summary>
    /// The state of a match as a challenger's machine would send it; the name is JSON inside the
    /// JSON.
    /// </summary>
    private static string StateFrom(string name, int own, int other) =>
        new ChallengeMatchData { scoreChallenger = own, scoreChallenged = other, challengerData = new PlayerInfoAux { displayName = name }.ToJson() }.ToJson();

    private void Receive(string state)
    {
        TestBackend.NewStranger().Ask(new CreateMatchRequest("CHALLENGE", PlayerId, state));
        // Makes the next visit ask the backend for matches, so the new one shows up without
        // waiting for the poll.
        TestDevices.Connection.Challenges.needsToUpdateMatches = true;
        Visit();
    }

    /// <summary>Wins a received challenge, but the backend is silent when the result is sent.</summary>
    private void WinWithoutAnswer()
    {
        Open();
        Receive(StateFrom("Moppel", 0, 0));
        Menu.Choose("slot 4");
        // Ordered right before the half is finished and for one call only, so a later attempt gets
        // through.
        Back.Faults.Once("SubmitTurn", BackendFault.Silent);
        FinishHalf(0, 4);
        Menu.WaitForMenu();
    }

    private void Wait(TimeSpan time)
    {
        // Moving the service clock costs no menu time, so the menu must still run long enough to
        // notice.
        Back.MoveServiceClock(time);
        Menu.Seconds(16); // the news poll
    }

    [Fact]
    public void Two_friends_play_one_match_by_pad_and_each_counts_it_once()
    {
        int number = ChooseFriend();
        Assert.Equal(number, skinner.ShirtNumberOf(matchData.Instance.awayTeam.country!, matchData.Instance.playerToCustomize, teamid: 1));
        Menu.Choose("play");
        Menu.WaitForMatch();
        // Ann's half ends 1 to 2. Bea's half starts from that score and ends 2 to 3, a win for Bea
        // as the challenged side.
        SimpleGameManager.Instance.score = [1, 2];
        SimpleGameManager.Instance.SetState<GameManagerState_FirstTimeEnd>(new FSMData());
        LeaveResult();
        Assert.Equal("popupChallengeSent", Menu.PopUp);
        CloseResults();
        Menu.Choose("challenge/new");
        // While the challenge to Bea is open, she is no longer offered as an opponent.
        Assert.DoesNotContain("Bea", Scenes.FindAll<Button>().Select(button => button.Object.Name));
        Menu.Choose("friends/anybody");
        Menu.Seconds(1);
        Assert.Equal("screen_vs", Menu.Screen);

        Open("b");
        Assert.Equal(("slot 4", "Ann"), (Menu.Focused, Slots[4].challengerName));
        Menu.Press(PadButton.South);
        Menu.Choose("answer");
        Menu.WaitForMatch();
        Assert.Equal([1, 2], SimpleGameManager.Instance.score);
        Menu.EndMatch(2, 3);
        LeaveResult();
        AssertCountedOnce("b", 4, ChallengeStatus.win, (1, 0, 0));

        Open("a");
        Assert.Equal("popupChallengeFinish", Menu.PopUp);
        Assert.Contains("2 - 3", Menu.ShownTexts);
        AssertCountedOnce("a", 0, ChallengeStatus.lose, (0, 0, 1));

        void LeaveResult()
        {
            Menu.WaitFor<VsScreenNextButton>();
            Menu.WaitForMenu();
            Menu.Seconds(3);
            Menu.Choose("next");
            Menu.Seconds(1);
            // Leaves the "sent" pop-up open for the caller to check, and closes any other.
            while (Menu.PopUp is not (null or "popupChallengeSent"))
                Menu.Press(PadButton.East);
            Assert.Equal(Screen, Menu.Screen);
        }

        void AssertCountedOnce(string device, int slot, ChallengeStatus status, (int, int, int) record)
        {
            // Ten forced refreshes must neither book the result again nor bring its pop-up back;
            // the restart below checks the same for the saved data.
            for (int visit = 0; visit < 10; visit++)
            {
                TestDevices.Connection.Challenges.needsToUpdateMatches = true;
                Visit();
                Assert.Null(Menu.PopUp);
            }

            Assert.Equal((status, 2, 3), (Slots[slot].status, Slots[slot].score1, Slots[slot].score2));
            Assert.Empty(Menu.Errors);
            // Taken before the restart and compared after it: the winner stays on level 2, the
            // loser on level 1.
            int level = Save.lvl;
            Open(device);
            CloseResults();
            Assert.Equal((record, status == ChallengeStatus.win ? 2 : 1, level), (Record, Save.lvl, Save.lvl));
        }
    }

    [Fact]
    public void The_fourth_challenge_closes_the_button_and_finishes_the_first_whose_row_never_returns()
    {
        Open();
        for (int i = 0; i < 4; i++)
        {
            Send();
            Assert.Equal("popupChallengeSent", Menu.PopUp);
            Menu.Press(PadButton.South);
        }

        // The first and the last have made-up rivals, the two between them do not.
        Assert.Equal([true, false, false, true], Slots[..4].Select(slot => slot.match!.IsFake()));
        // The fourth sending finishes the first challenge and books one result, though the service
        // clock has not moved.
        Assert.Equal((true, "popupChallengeFinish", 1), (Slots[0].IsFinished, Menu.PopUp, Results));
        CloseResults();
        Assert.False(Menu.Find<Button>("challenge/new").Interactable);
        Assert.Contains("No room left! Choose a finished challenge to clear it away.", Menu.ShownTexts);

        // Choosing a finished challenge clears its slot, which makes the button usable again.
        Menu.Choose("slot 0");
        Assert.True(Menu.Find<Button>("challenge/new").Interactable);
        Open();
        // After a restart the cleared challenge stays away, and its result is still counted once.
        Assert.Equal((3, 1, null), (Slots[..4].Count(slot => slot.IsOpen), Results, Menu.PopUp));
    }

    [Fact]
    public void Twenty_challenges_over_five_restarts_are_each_counted_once()
    {
        for (int run = 0; run < 5; run++)
        {
            Open();
            for (int i = 0; i < 4; i++)
            {
                DismissFinished();
                // A negative index means that all four slots are taken; time passes in steps of
                // eleven minutes until one can be cleared.
                while (ChallengeSingleton.GetInstance().GetFreeIndex() < 0)
                {
                    Wait(TimeSpan.FromMinutes(11));
                    DismissFinished();
                }

                Send(own: run, other: i);
                // Each challenge sent is either open or booked, never both or neither. In run 1
                // with i at 2 that makes 1 * 4 + 2 + 1 = 7.
                Assert.Equal(run * 4 + i + 1, Results + Slots[..4].Count(slot => slot.IsOpen));
            }

            // Shifts the clock by 0 to 12 minutes, so that the restarts meet challenges of
            // different ages.
            Back.MoveServiceClock(TimeSpan.FromMinutes(run * 3));
        }

        // Longer than the twelve hours a challenge lasts, so whatever is still open runs out.
        Wait(TimeSpan.FromHours(13));
        DismissFinished();
        Assert.Equal(20, Results);
        Assert.Empty(Menu.Errors);

        void DismissFinished()
        {
            Visit();
            CloseResults();
            for (int slot = 0; slot < 4; slot++)
            {
                // Clicked only when finished, since the click is meant to clear the slot and not
                // to open an answer.
                if (Slots[slot].IsFinished)
                    Menu.Click("slot " + slot);
                CloseResults();
            }
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_unanswered_challenge_shows_the_same_result_at_every_look(bool isSent)
    {
        Open();
        if (isSent)
            Send(0, 5); // to a made-up rival, whose half is drawn
        else
            Receive(StateFrom("Moppel", 1, 1));
        CloseResults();
        int index = isSent ? 0 : 4;

        // Just past the twelve hours after which an unanswered challenge ends.
        Back.MoveServiceClock(TimeSpan.FromHours(12.1));
        Menu.Seconds(1);
        Assert.Equal(isSent ? "popupChallengeFinish" : "popupChallengeFinishAway", Menu.PopUp);
        Assert.Equal(isSent ? "Push Notification Challenge Finished Title" : ChallengeState.LateKey(isSent), Menu.Find<Label>("title").Key);
        var first = Slots[index];
        for (int look = 0; look < 10; look++)
        {
            // Parses the same cached match again. The score must follow from the match itself: if
            // it were drawn afresh at each look, ten looks would hardly agree.
            var again = ChallengeSingleton.GetInstance().ParseChallengeData(new KvMatch(first.match!.GetCache()), index);
            Assert.Equal((first.score1, first.score2), (again.score1, again.score2));
        }

        Visit();
        CloseResults();
        Assert.Equal(1, Results);
        Assert.Equal(isSent ? 2 : 1, Save.lvl); // a sent one gives three points, which are a level
        Assert.Equal(ChallengeStatus.lose, first.status);
    }

    /// <summary>
    /// Each row breaks one call, for a challenge sent or for an answer, with or without a restart
    /// before the game can try again.
    /// </summary>
    [Theory]
    [InlineData("CreateMatch", BackendFault.Unreachable, false)]
    [InlineData("CreateMatch", BackendFault.AnswerLost, false)]
    [InlineData("CreateMatch", BackendFault.Silent, true)]
    [InlineData("CreateMatch", BackendFault.AnswerLost, true)]
    [InlineData("SubmitTurn", BackendFault.Error, false)]
    [InlineData("SubmitTurn", BackendFault.Silent, true)]
    [InlineData("SubmitTurn", BackendFault.AnswerLost, true)]
    public void A_half_that_the_backend_did_not_confirm_arrives_later_and_once(string operation, BackendFault fault, bool isKilled)
    {
        Open();
        var rival = TestBackend.NewStranger();
        bool isAnswer = operation == "SubmitTurn";
        if (isAnswer)
        {
            rival.Ask(new CreateMatchRequest("CHALLENGE", PlayerId, StateFrom("Moppel", 2, 1)));
            // The restart fetches the stranger's challenge into slot 4, where it can be answered.
            Open();
        }

        Menu.Choose(isAnswer ? "slot 4" : "challenge/new");
        Menu.Seconds(1);
        TestDevices.Connection.fbFriendChallenge = true;
        // Points the chosen opponent at a player on the test backend, who can be asked below what
        // arrived.
        TestDevices.Connection.opponentInfo!.hublineID = rival.Id;
        Back.Faults.Once(operation, fault);
        FinishHalf(2, 3);
        if (isKilled)
            Open();
        // Leaves time for a call without an answer to be given up and repeated; two visits then
        // show whether anything is sent twice.
        Menu.Seconds(11);
        Visit();
        Visit();

        // A repeated call must not leave a second match where the backend had acted on the first.
        var match = Assert.Single(rival.Ask(new GetPlayerMatchesRequest()).Matches);
        Assert.Contains("\"scoreChallenged\":3", match.StateData!.ToString());
        // An answer fills no sending slot and is booked as a win, 2 to 3; a challenge fills one
        // slot and books nothing yet.
        Assert.Equal(isAnswer ? (0, (1, 0, 0)) : (1, (0, 0, 0)), (Slots[..4].Count(slot => slot.match != null), Record));
        Assert.Empty(ChallengeBook.Current.unsent);
        Assert.DoesNotContain(Slots, slot => slot.status == ChallengeStatus.received && !slot.match!.IsFake());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_half_is_sent_once_whether_the_advert_after_it_is_watched_or_the_game_is_killed(bool isKilled)
    {
        Open();
        // The store is put in while the machine starts, before the screen loads.
        devices.Start(prepare: static () => Back.Store = new TestStore()).Load(Screen);
        Menu.Seconds(1);
        Menu.Choose("challenge/new");
        Menu.Seconds(1);
        MatchResult.Store((2, 1));
        Menu.Load("screen_vs_result");
        Menu.Seconds(3);
        Menu.Choose("next");
        // The press does not leave the screen at once, which gives the kill below its moment.
        Assert.Equal("screen_vs_result", Menu.Screen);

        // One second ends the game while the result screen is still up; twelve are enough to get
        // back to the challenges.
        Menu.Seconds(isKilled ? 1 : 12);
        Assert.Equal(isKilled ? "screen_vs_result" : Screen, Menu.Screen);
        Open();

        Assert.Single(Slots[..4], slot => slot.IsOpen);
    }

    [Fact]
    public void A_challenge_is_also_sent_after_the_clock_was_set_back()
    {
        Open();
        Back.MoveServiceClock(TimeSpan.FromHours(2));
        Send();
        CloseResults();
        // The second challenge is now created two hours before the first, and must still get a
        // slot of its own.
        Back.MoveServiceClock(TimeSpan.FromHours(-2));
        Send();

        Assert.Equal(2, Slots[..4].Count(slot => slot.IsOpen));
    }

    [Fact]
    public void An_answer_whose_result_screen_was_closed_waits_for_its_account()
    {
        Open();
        var rival = TestBackend.NewStranger();
        rival.Ask(new CreateMatchRequest("CHALLENGE", PlayerId, StateFrom("Moppel", 2, 1)));
        Open();
        Menu.Choose("slot 4");
        MatchResult.Store((2, 3));
        // Saves with the score stored but the "Next" button never pressed, as if the game were
        // closed on the result screen.
        TestDevices.Connection.Save();
        Menu.Seconds(0.5f);
        Assert.DoesNotContain("Moppel", devices.CloudOf(PlayerId));
        // Both are kept before the account is overwritten, because the test comes back as the same
        // player later.
        string id = StoredAccount.Id;
        string secret = StoredAccount.Secret;
        StoredAccount.Store("", "");

        Open(); // as another player, who plays a match too
        MatchResult.Store((1, 0));
        // The waiting answer stays unbooked while the other player is signed in; the one result is
        // that player's own match.
        Assert.Equal((1, 0), (Save.unbooked.Count, Results));

        StoredAccount.Store(id, secret);
        Open();
        // Back on the right account, the answer reaches the rival and counts as a win, with
        // nothing left to answer.
        Assert.Contains("\"scoreChallenged\":3", Assert.Single(rival.Ask(new GetPlayerMatchesRequest()).Matches).StateData!.ToString());
        Assert.Equal((1, 0, 0), Record);
        Assert.DoesNotContain(Slots, slot => slot.status == ChallengeStatus.received && !slot.match!.IsFake());
    }

    /// <summary>
    /// In the third row Bea turns 1 to 0 into 1 to 2 five minutes after the time-out, and it
    /// counts. In the fourth she does the same after sixty and is refused, so she loses.
    /// </summary>
    [Theory]
    // first half, minutes from the time-out to the end of the second (null: Bea does not play) -> how it ends for her
    [InlineData(3, 0, null, ChallengeStatus.lose)]
    [InlineData(1, 1, null, ChallengeStatus.lose)]
    [InlineData(1, 0, 5, ChallengeStatus.win)]
    [InlineData(1, 0, 60, ChallengeStatus.lose)]
    public void Two_friends_see_one_result_when_the_time_runs_out(int own, int other, int? minutes, ChallengeStatus forBea)
    {
        ChooseFriend();
        FinishHalf(own, other);

        Open("b");
        // Chosen before the clock moves: Bea begins her half in time and only finishes it late.
        if (minutes != null)
            Menu.Choose("slot 4");
        Menu.Seconds(0.5f);
        Back.MoveServiceClock(TimeSpan.FromHours(12) + TimeSpan.FromMinutes(minutes ?? 1));
        if (minutes != null)
            FinishHalf(own, own + 1);
        Menu.Seconds(2);
        Assert.Equal(minutes == 60 ? "challenge/answer refused" : null, TestDevices.Connection.PopUps.Shown);
        CloseResults();
        var (first, second) = (Slots[4].score1, Slots[4].score2);
        Assert.Equal((forBea, forBea == ChallengeStatus.win ? (1, 0, 0) : (0, 0, 1)), (Slots[4].status, Record));
        Assert.Equal(forBea == ChallengeStatus.win ? 2 : 1, Save.lvl);

        // Ann looks at least sixteen minutes after the time-out, later than the five minutes at
        // which an answer was still taken.
        Back.MoveServiceClock(TimeSpan.FromMinutes(15));
        Open("a");
        CloseResults();
        // Ann must see the very score Bea saw, with the outcome turned round.
        Assert.Equal((first, second, forBea == ChallengeStatus.win ? (0, 0, 1) : (1, 0, 0)), (Slots[0].score1, Slots[0].score2, Record));
        Assert.False(TestDevices.Connection.showChallengeAlert && Slots[4..].All(slot => slot.match == null));
        Menu.Choose("challenge/new");
        var bea = Scenes.FindAll<FacebookFriendPlayerButton>().Single(row => row.Object.Name == "Bea");
        // The row counts from Bea's side, so her win stands under "win" though Ann is looking.
        Assert.Equal(forBea == ChallengeStatus.win ? ("1", "0") : ("0", "1"), (bea.win.Text, bea.lose.Text));
    }

    [Fact]
    public void The_offer_after_an_answer_waits_for_the_new_level()
    {
        Open();
        Receive(StateFrom("Moppel", 0, 0));
        Menu.Choose("slot 4");
        FinishHalf(0, 4);
        // The offer is put in line while the win's experience is still to be shown; the level's
        // pop-up must come first.
        WaitingOffer.PopUp = nameof(PopUpUIID.popupSurprise);
        Menu.Until(() => Menu.PopUp != null);
        Assert.Equal("popupDivision", Menu.PopUp);
        Menu.Press(PadButton.South);
        Menu.Seconds(1);

        Assert.Equal("popupSurprise", Menu.PopUp);
    }

    [Fact]
    public void A_win_from_another_machine_that_shows_when_the_time_runs_out_brings_its_level_but_no_result()
    {
        Open();
        Receive(StateFrom("Moppel", 0, 0));
        // Sent past the menu, as another machine of the same player would do, so the slot here
        // still waits for an answer.
        Back.SubmitTurn(Slots[4].matchID, StateFrom("Moppel", 0, 4), matchComplete: true, null, null);
        Menu.Seconds(0.5f);
        Assert.Equal(ChallengeStatus.received, Slots[4].status);
        Back.MoveServiceClock(TimeSpan.FromHours(12));
        Menu.Until(() => Menu.PopUp != null);
        // The first pop-up to open is the one for the level, with none for a result before it.
        Assert.Equal("popupDivision", Menu.PopUp);
    }

    [Fact]
    public void A_press_on_an_answer_that_is_still_under_way_does_not_lose_its_win()
    {
        WinWithoutAnswer();
        Menu.Seconds(1);
        // The sending has had no answer yet, so the slot is pressed in between; the win and its
        // level must still arrive.
        Menu.Choose("slot 4");
        Menu.Seconds(11);
        Visit();
        CloseResults();

        Assert.Equal(((1, 0, 0), 2), (Record, Save.lvl));
    }

    [Fact]
    public void An_answer_that_never_left_the_machine_in_time_is_a_defeat()
    {
        WinWithoutAnswer();
        Menu.Seconds(2);
        // The time runs out before the answer can be sent again, so the 0 to 4 no longer counts as
        // a win.
        Back.MoveServiceClock(TimeSpan.FromHours(13));
        Open();
        Menu.Seconds(2);
        CloseResults();

        Assert.Equal(((0, 0, 1), ChallengeStatus.lose), (Record, Slots[4].status));
    }

    [Fact]
    public void A_refused_challenge_says_so_and_frees_its_slot()
    {
        Open();
        Menu.Choose("challenge/new");
        Menu.Seconds(1);
        TestDevices.Connection.fbFriendChallenge = true;
        // An id the backend does not know, so it refuses the challenge instead of failing to
        // answer.
        TestDevices.Connection.opponentInfo!.hublineID = "nobody";
        FinishHalf(1, 0);
        Menu.Seconds(2);

        Assert.Equal(("challenge/refused", 0), (TestDevices.Connection.PopUps.Shown, ChallengeSingleton.GetInstance().GetFreeIndex()));
        // A refusal is final: nothing may be left to send again, unlike after a lost connection.
        Assert.Empty(ChallengeBook.Current.unsent);
    }

    [Fact]
    public void Received_challenges_keep_their_rows_are_cleaned_and_wait_for_a_free_one()
    {
        Open();
        for (int i = 0; i < 6; i++)
            Receive(StateFrom(i == 3 ? "<size=900>" + new string('W', 3000) : "Rival " + i, i == 3 ? int.MaxValue : 1, -5));
        // The fourth rival sent an overlong name and scores out of range: the name is cut to 30
        // characters, and the scores are brought to 99 and 0.
        Assert.Equal((30, 99, 0), (Slots[7].challengerName.Length, Slots[7].score1, Slots[7].score2));

        Menu.Choose("slot 5");
        FinishHalf(1, 1);
        Menu.WaitForMenu();
        Visit();
        // The first press answered Rival 1 with a draw; this one clears the finished row, which
        // Rival 4 takes while the others keep theirs.
        Menu.Choose("slot 5");
        Menu.Seconds(1);

        Assert.Equal(["Rival 0", "Rival 4", "Rival 2"], Slots[4..7].Select(slot => slot.challengerName));
        Assert.Equal((0, 1, 0), Record);

        // The game is closed on the result screen of one that has no row at the next start.
        matchData.Instance.gameMode = matchData.GameMode.challengeReceive;
        // Rival 5 is the single match left without a row, recognised by its negative index.
        matchData.Instance.challengeID = TestDevices.Connection.Challenges.matches.Single(static match => ChallengeSingleton.GetInstance().IndexOf(match) < 0).MatchId;
        MatchResult.Store((1, 2));
        Open();
        Assert.Equal((1, 1, 0), Record);
    }

    [Fact]
    public void A_match_that_the_backend_no_longer_knows_is_dropped()
    {
        devices.Start();
        // Cached on the machine alone, so the backend has no such match when the screen asks for
        // it.
        Back.CacheMatch(new KvMatch { MatchId = "gone", State = KvMatch.InProgress, CreatedBy = Back.CurrentPlayer, ChallengedPlayer = new KvPlayer { hublineID = "other" } });

        Open();

        Assert.Equal(("challenge/new", 0), (Menu.Focused, ChallengeSingleton.GetInstance().GetFreeIndex()));
        Assert.Empty(KvCacheMatch.GetCachedMatches().Matches);
    }

    [Fact]
    public void A_friend_who_signs_in_while_the_game_runs_can_be_challenged_at_the_next_visit()
    {
        devices.Start();
        devices.SignIn("Ann");
        // Created once Ann's machine is running and signed in, so the friend can't be in a list
        // loaded at the start.
        var friend = TestBackend.NewStranger();
        friend.Ask(new LinkRequest(friend.Ask(new RegisterNameRequest("Bea", Password)).Access!.Token));
        // Stores the name and id under which the friend will appear in Ann's list.
        friend.Ask(new SetPlayerDataRequest("Customization", new PlayerInfoAux { hublineID = friend.Id, displayName = "Bea" }.ToJson()));

        Menu.Choose("menu/challenges");
        Menu.Seconds(1);
        Menu.Choose("challenge/new");
        Menu.Choose("Bea");

        Assert.Equal(("screen_vs", friend.Id), (Menu.Screen, TestDevices.Connection.opponentInfo!.hublineID));
    }

    [Fact]
    public void The_last_of_fifty_friends_is_reached_by_keys_and_the_invitation_is_copied()
    {
        devices.Start(prepare: static () => ServiceSettings.Current.storeAddress = "https://store.example/sevens").Load(Screen);
        // Added straight to the list, without accounts on the backend: choosing an opponent needs
        // only these entries.
        TestDevices.Connection.FbFriendsToChallenge.AddRange(Enumerable.Range(1, 50).Select(i => new PlayerInfoAux { hublineID = $"f{i}", displayName = $"Friend {i}" }));
        Menu.Seconds(1);
        Menu.Click("challenge/new");
        Menu.Click("friends/invite");
        Assert.EndsWith("  https://store.example/sevens", Menu.Platform.Clipboard);
        Menu.Click("ok");

        Menu.Choose("Friend 50", byKeys: true);

        Assert.Equal(("screen_vs", "f50", true), (Menu.Screen, TestDevices.Connection.opponentInfo!.hublineID, TestDevices.Connection.fbFriendChallenge));
    }

    [Fact]
    public void A_failed_refresh_offers_a_retry_whose_other_button_goes_back()
    {
        devices.Start().Load("screen_start");
        Menu.Seconds(1);
        // Lasts until it is lifted below, so the refresh cannot succeed by trying again on its
        // own.
        Back.Faults.Always = BackendFault.Error;
        TestDevices.Connection.Challenges.needsToUpdateMatches = true;
        Menu.Choose("menu/challenges");
        Menu.Seconds(1);
        Menu.Choose("no");
        Menu.Seconds(1);
        // Going back must lead to the start screen without quitting the game or leaving the pop-up
        // open.
        Assert.Equal(("screen_start", false, null), (Menu.Screen, Game.Current.Quitting, TestDevices.Connection.PopUps.Shown));

        Menu.Choose("menu/challenges");
        Menu.Seconds(1);
        // Lifted before "yes" is pressed, so that this retry gets an answer.
        Back.Faults.Always = BackendFault.None;
        Menu.Choose("yes");
        Menu.Seconds(1);
        Assert.Equal("challenge/new", Menu.Focused);
    }

    [Fact]
    public void Two_wins_that_come_in_together_each_bring_their_level()
    {
        Open();
        Save.lvl = 4;
        // Experience for two wins put straight into the book; from level 4 it must lead to 6, with
        // one event per level.
        ChallengeBook.Current.waitingXp = 2 * XpForWin;
        int levels = 0;
        EventManager.StartListening(GameEvents.LevelUp, _ => levels++);
        Visit();
        Scenes.Find<ChallengeManager>()!.OnMenuReady(); // a refresh while the experience bar fills
        CloseResults();
        Assert.Equal((6, 0, 2), (Save.lvl, ChallengeBook.Current.waitingXp, levels));
    }

    [Fact]
    public void A_made_up_challenge_that_ran_out_unseen_is_no_defeat()
    {
        Open();
        Send();
        // Started on the start screen, so the made-up challenge in slot 4 runs out before the
        // player has looked at it.
        devices.Start().Load("screen_start");
        Back.MoveServiceClock(TimeSpan.FromHours(13));
        Menu.Choose("menu/challenges");
        Menu.Seconds(1);
        CloseResults();
        // The slot shows a defeat, but the player's record is left alone.
        Assert.Equal((ChallengeStatus.lose, 0), (Slots[4].status, Save.lose));
    }

    [Fact]
    public void A_made_up_challenge_is_answered_without_the_backend_and_not_overwritten_after_a_restart()
    {
        Open();
        Send();
        Visit();
        // Sending also brought in a made-up challenge in slot 4. Both keys are kept to prove that
        // the restart puts nothing else in their place.
        string[] ids = [Slots[0].match!.Key(), Slots[4].match!.Key()];

        devices.Start().Load("screen_start");
        Menu.Seconds(1);
        Assert.Equal(ids, Slots.Where(slot => slot.match != null).Select(slot => slot.match!.Key()));

        Menu.Choose("menu/challenges");
        Menu.Choose("slot 4");
        FinishHalf(0, 4);
        Menu.Seconds(2);
        Assert.Equal((ChallengeStatus.win, (1, 0, 0)), (Slots[4].status, Record));
        // The answer was settled on the machine: no turn was submitted to the backend.
        Assert.DoesNotContain("SubmitTurn", devices.Calls);
    }
}
