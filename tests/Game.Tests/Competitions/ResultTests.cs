/*
 * Covers the way from choosing a competition to its booked result, mostly through a Career.
 * GoToPanel shows the stake, KickOff starts the match and takes it, Whistle ends the match with a
 * given score, and Next leaves the result screen, after which save and table must agree with that
 * score. Shorter tests open the selection screens with TestMenu to check buying and unreadable
 * files, or load a match directly to check its settings.
 */
namespace Sevens.Tests.Competitions;

/// <summary>What leagues, cups and the tour share: buying, the result screen, the rematch, and a backend that does not answer.</summary>
public sealed class ResultTests
{
    [Theory]
    [InlineData("league", 3, 1)]
    [InlineData("league", 1, 3)]
    [InlineData("cup", 3, 1)]
    [InlineData("cup", 1, 3)]
    [InlineData("tour", 3, 1)]
    [InlineData("tour", 1, 3)]
    public void A_result_is_never_mirrored_and_the_stake_shown_is_the_stake_taken(string mode, int own, int rival)
    {
        using var career = new Career();
        career.Open(mode);
        career.GoToPanel();
        // Read before kick-off, as the stake is taken there. The later sums are measured against
        // this amount.
        int coins = Career.Save.coins, stake = int.Parse(career.Menu.Find<Label>("coin cost").Text);
        career.KickOff();
        career.Whistle(own, rival);

        var view = Scenes.Find<ResultView>()!;
        Assert.Equal($"{own} - {rival}", view.result.Text);
        Assert.Same(matchData.Instance.homeTeam.country!.bandera, view.flag1.Sprite!.Texture);
        // The player is figure 1 and the rival figure 2, so after a win the beaten pose belongs to
        // figure 2.
        Assert.True((own > rival ? view.figure2 : view.figure1).Man.Get<Animator>()!.HasTag("defeat"));
        Assert.Contains(Texts.Get(own > rival ? "result/won" : "result/lost"), career.Menu.ShownTexts);

        career.Next();
        // A win returns the stake and adds as much again; a defeat loses it. With 40 at stake, the
        // player ends 40 above or 40 below where he began.
        Assert.Equal(own > rival ? coins + stake : coins - stake, Career.Save.coins);
        // Each mode stores the result in its own way. The tour keeps no goals, only progress, so
        // its outcome is turned into the +2 or -2 that the scores 3 - 1 and 1 - 3 give.
        int lead = mode switch
        {
            "league" => LigueManager.Data[1]!.goalDif[0],
            "cup" => Scenes.Find<TournamentManager>()!.data is { } cup ? cup.GoalsAt(0) - cup.GoalsAt(1) : 0,
            _ => Career.Save.worldTourProgress == 0 ? 2 : -2,
        };
        Assert.Equal(own - rival, lead);
        Assert.Empty(career.Menu.Errors);
    }

    [Fact]
    public void A_rematch_is_free_with_empty_pockets_and_replaces_the_first_match()
    {
        using var career = new Career();
        career.OpenLeague();
        // Just the stake of one match, so nothing is left for a second one after kick-off.
        Career.Save.coins = 40;
        Career.Save.energy = 8;
        career.GoToPanel();
        career.KickOff();
        career.Whistle(1, 1);

        career.Menu.Choose("rematch");
        career.Menu.Until(static () => transitionVideoManager.Instance.playing, limit: 60);
        career.WaitForMatch();
        // Asks to leave only to read the question, which must say that leaving the rematch costs
        // nothing; then the match goes on.
        Scenes.Find<pauseGame>()!.LeaveMatch();
        Assert.Contains(Texts.Get("menu/leave free"), career.Menu.ShownTexts);
        Scenes.Find<pauseGame>()!.Stay();
        career.Whistle(2, 0);
        // A result can be replayed once: after the rematch the button is gone.
        Assert.DoesNotContain(Scenes.FindAll<Button>(), static button => button.Object.Name == "rematch");
        career.Next();
        // The 40 coins are staked once and come back as 80. One match day has passed with a
        // difference of 2, so only the rematch was booked.
        Assert.Equal((80, 1, 2), (Career.Save.coins, LigueManager.Data[1]!.matchDay, LigueManager.Data[1]!.goalDif[0]));
    }

    [Fact]
    public void A_pad_that_dies_after_the_final_whistle_leaves_the_result_alone()
    {
        using var career = new Career();
        career.OpenLeague();
        career.GoToPanel();
        var match = career.KickOff();
        // The second number is the player's, so this is a 2 - 0 win.
        match.score = [0, 2];
        match.SetState<GameManagerState_SecondTimeEnd>(null);
        // The pad may go only after the result is fixed, as the test is about the time after the
        // final whistle.
        career.Menu.Until(() => match.IsConcluded);
        Controls.Devices.Disconnect(career.Menu.Pad);
        career.Menu.WaitForMenu();
        Assert.Equal("screen_vs_result", career.Menu.Screen);
        // With the pad gone, the keyboard has to carry the player on from the result screen.
        career.Menu.Press(Key.Enter);
        career.Menu.Until(() => career.Menu.Screen == "screen_season_1");
        Assert.Equal((1, 2), (LigueManager.Data[1]!.matchDay, LigueManager.Data[1]!.goalDif[0]));
    }

    [Theory]
    [InlineData("league")]
    [InlineData("cup")]
    [InlineData("tour")]
    public void A_match_starts_although_the_backend_is_silent(string mode)
    {
        using var career = new Career();
        // Set before the competition is opened, so that rivals and match must come about without
        // any answer.
        TavrelBack.Instance.Faults.Always = BackendFault.Silent;
        career.Open(mode);
        career.GoToPanel();
        Assert.NotEmpty(career.Menu.Find<Label>("right name").Text);
        Assert.NotNull(career.KickOff().team2.country);
    }

    [Theory]
    // coins, the card -> coins afterwards, where he is
    [InlineData(50, "card 1", 0, "screen_season_1")]
    [InlineData(49, "card 1", 49, "popupMoreCoins")]
    [InlineData(5000, "card 2", 5000, "screen_season_select")]
    public void A_league_is_sold_only_if_it_is_open_and_he_can_pay(int coins, string card, int left, string place)
    {
        var menu = TestMenu.Open("screen_season_select", () => PlayerSaveData.Instance.coins = coins);
        menu.Click(card);
        // A locked card opens no question, so there is nothing to confirm. With 49 coins the "yes"
        // leads to the offer of more coins, while exactly 50 is enough.
        if (menu.PopUp != null)
            menu.Click("yes");
        Assert.Equal((left, place), (PlayerSaveData.Instance.coins, menu.PopUp ?? menu.Screen));
    }

    [Theory]
    [InlineData("screen_season_select", "ligue1.json", "{\"matchDay\":2,\"countrys\":[\"col\"]}")]
    [InlineData("screen_tournament_select", "t1.json", "{\"matchInstance\":")]
    public void An_unreadable_file_is_set_aside_and_the_competition_starts_anew_for_free(string screen, string file, string text)
    {
        var menu = TestMenu.Open(screen, () => DataFiles.Replace(file, text));
        menu.Click("card 1");
        // The old text is kept word for word under a new name, so the fresh file does not destroy
        // it.
        Assert.Equal(text, DataFiles.Read(file + ".unreadable1"));
        Assert.Contains("\"userName\"", DataFiles.Read(file));
        Assert.Equal(1500, PlayerSaveData.Instance.coins);
    }

    [Fact]
    public void Answering_a_challenge_keeps_the_players_formation()
    {
        // Two different formations are tried, because a single one could match by being the
        // default.
        for (int formation = 0; formation < 2; formation++)
        {
            var match = TestMatch.Load(settings: settings =>
            {
                settings.gameMode = matchData.GameMode.challengeReceive;
                settings.homeTeam.formation = formation;
            });
            // When he answers a challenge, the player's formation has to arrive at team 2, and his
            // own setting must stay as it was.
            Assert.Equal((formation, formation), (match.Manager.team2.formation, matchData.Instance.homeTeam.formation));
        }
    }

    [Fact]
    public void A_quick_match_after_a_league_match_has_the_stored_difficulty_and_a_plain_rival()
    {
        using var career = new Career();
        PrefsContainer.Instance.SetInt("difficulty", (int)matchData.Difficulty.hard);
        // The league match comes first to fill the shared match data with its own difficulty and
        // rival, which the quick match must not take over.
        career.OpenLeague();
        career.Play(1, 0);
        career.Menu.Press(PadButton.East, PadButton.East);
        career.Menu.Choose("menu/play");
        career.Menu.Click("quick match");
        career.WaitForMatch();

        Assert.Equal((matchData.GameMode.quickMatch, matchData.Difficulty.hard), (matchData.Instance.gameMode, matchData.Instance.difficulty));
        // Comparing the written records compares every stored value, where comparing the objects
        // could compare only their identity.
        Assert.Equal(JsonRecord.Write(new matchData.Items()), JsonRecord.Write(matchData.Instance.items[1]));
        Assert.Null(ConexionManager.instance!.opponentInfo);
    }
}
