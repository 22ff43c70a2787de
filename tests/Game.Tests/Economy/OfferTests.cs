/*
 * Checks the offers that meet a player between matches: packs, surprises, rewards for adverts, and
 * the stakes and prizes of matches. Each test opens a menu through TestShop, mostly with a record
 * prepared in the callback, then drives it by presses and by passing time, and reads the outcome
 * from Saved and from the screen. Unless a test changes them, it starts with 1500 coins and 30
 * bills. Order matters in many of them, because a step works on the save, screen or clock that the
 * previous one left.
 */
using static Sevens.Match.matchData.GameMode;
using static Sevens.Tests.Economy.TestShop;

namespace Sevens.Tests.Economy;

public sealed class OfferTests
{
    [Fact]
    public void After_a_match_the_pack_obeys_store_matches_and_level_before_surprise_and_rating()
    {
        // Store open, level, matches played -> what opens.
        (bool, int, int, string?)[] cases =
        [
            (true, 2, 15, "popupPack001"), (true, 2, 30, "popupPack001"), (true, 1, 30, "popupSurprise"), (true, 2, 14, null),
            (false, 2, 15, null), (false, 2, 30, "popupSurprise"), (false, 2, 10, "popupRate"), (false, 2, 62, "popupRate"),
        ];
        // One menu serves all cases with the same store, so only the level and the counters change
        // between them.
        foreach (var sameStore in cases.GroupBy(one => one.Item1))
        {
            Open(store: sameStore.Key ? new TestStore() : null, screen: "screen_vs_result");
            foreach (var (isOpen, level, matches, popUp) in sameStore)
            {
                Saved.lvl = level;
                Saved.matchCounterForPacksAndSurprise = matches;
                Saved.matchCounter = matches;
                Scenes.Find<showPackAndSurprise>()!.OnClick();
                // The inputs stand on both sides so that a failure shows which case it was.
                Assert.Equal((isOpen, level, matches, popUp), (isOpen, level, matches, WaitingOffer.PopUp));
            }

            // An unset date lies in year 1; only with an open store may the pack's time have
            // started.
            Assert.Equal(sameStore.Key, Saved.starterPackDate.Year > 1);
        }
    }

    [Fact]
    public void A_pack_that_runs_out_closes_its_pop_up_and_gives_way_to_the_next()
    {
        var menu = Open(record =>
        {
            record.lvl = 2;
            record.matchCounterForPacksAndSurprise = 15;
        }, new TestStore());
        Saved.starterPackDate += TimeSpan.FromDays(400); // saved while the clock was wrong
        menu.Choose("pack");
        // The pack lasts 48 hours: it is still open after 47 and must close with the next one,
        // although its saved date lay 400 days ahead.
        menu.Pass(TimeSpan.FromHours(47));
        Assert.Equal("popupPack001", menu.PopUp);
        menu.Pass(TimeSpan.FromHours(1));
        menu.Settle();

        // The next pack is number 2, and the match counter starts again from 0, so that pack has
        // no button yet.
        Assert.Equal((null, 2, 0), (menu.PopUp, Saved.actualPack, Saved.matchCounterForPacksAndSurprise));
        Assert.Null(Scenes.Find<ButtonPack>());
        // Something must hold the focus once the pop-up is gone, or pad and keys would have
        // nothing to act on.
        Assert.NotNull(menu.Focused);
    }

    [Fact]
    public void A_surprise_can_hold_both_ends_of_each_amount_and_a_skipped_advert_pays_nothing()
    {
        var menu = Open(record => record.energy = 0);
        menu.Show(PopUpUIID.popupSurprise);
        var surprise = Scenes.Find<SurpriseHandler>()!;
        menu.Choose("shop/watch");
        menu.Seconds(2);
        menu.Press(PadButton.East);
        menu.WatchAdvert();
        // Coins and bills stand where they started and energy is still 0, so nothing was paid.
        Assert.Equal((null, 1500, 30, 0f), (menu.PopUp, Saved.coins, Saved.hardCoins, Saved.energy));

        foreach (var (kind, least, most) in new[] { (SurpriseHandler.SelectedType.soft, 60, 150), (SurpriseHandler.SelectedType.hard, 1, 4), (SurpriseHandler.SelectedType.energy, 15, 40) })
        {
            surprise.selected = kind;
            // Eight draws for each possible value, for example 8 * 91 = 728 for 60 to 150, so that
            // both ends can be expected to turn up.
            var amounts = Enumerable.Range(0, 8 * (most - least + 1)).Select(_ =>
            {
                surprise.GiveReward();
                return surprise.reward;
            }).ToList();
            Assert.Equal((least, most), (amounts.Min(), amounts.Max()));
        }

        menu.Settle();
        menu.Choose("progress/claim");
        // Energy was drawn last and the save still had 0 of it, so the claim must leave exactly
        // the last reward.
        Assert.Equal(surprise.reward, Saved.energy);
    }

    [Fact]
    public void The_advert_button_rests_ten_minutes_after_three_adverts_whatever_is_played_meanwhile()
    {
        var menu = Open();
        var button = Scenes.Find<ButtonAdsRewardsCycling>()!;
        var cooldowns = new List<float>();
        for (int i = 0; i < 3; i++)
        {
            // The button is pressed only once it is ready, as it rests for a second after each of
            // the first two adverts.
            menu.Until(button.isEnabled);
            button.OnClick();
            // Read straight after the press, before the advert is watched and time runs on.
            cooldowns.Add(button.timeToNextAdEnable);
            menu.WatchAdvert();
        }

        Assert.Equal([1, 1, 600], cooldowns);
        Assert.Equal(3, menu.Events.Count(name => name is GameEvents.AddCoins or GameEvents.AddHardCoins or GameEvents.AddEnergy));

        menu.Load("screen_start"); // as after a match
        // Loading the screen again replaces its objects, so the button has to be looked up anew.
        button = Scenes.Find<ButtonAdsRewardsCycling>()!;
        // The rest goes on across the change of screen: after 580 seconds it still holds, after
        // 600 it is over and three adverts are available again.
        menu.Seconds(580);
        Assert.False(button.isEnabled());
        menu.Seconds(20);
        Assert.Equal((true, 3), (button.isEnabled(), button.adsLeftInARow));
    }

    /// <summary>
    /// A surprise holds up to 40 energy: 60 + 40 = 100 just fits, 81 + 40 does not. A drink is less
    /// strict and is refused only at 100.
    /// </summary>
    [Theory]
    // energy -> adverts offer energy; a drink is taken out of the bag
    [InlineData(100, false, false)]
    [InlineData(81, false, true)]
    [InlineData(60, true, true)]
    public void Adverts_offer_energy_only_if_all_of_it_fits_and_a_rested_captain_drinks_nothing(int energy, bool isGiven, bool isDrunk)
    {
        var menu = Open(record =>
        {
            record.energy = energy;
            record.energyDrinks["drinks_1"] = 1;
        });
        var button = Scenes.Find<ButtonAdsRewardsCycling>()!;
        menu.Show(PopUpUIID.popupSurprise);
        var surprise = Scenes.Find<SurpriseHandler>()!;
        bool isOffered = false, isDrawn = false;
        // The offers change from round to round, so one sighting in 50 counts as offered, and none
        // as withheld.
        for (int i = 0; i < 50; i++)
        {
            button.ShowNextReward();
            isOffered |= button.rewards[button.currentRewardIdx].type == ButtonAdsRewardsCycling.AdRewardType.ENERGY;
            // Switching the object off and on makes the surprise choose its kind again.
            surprise.Object.Active = false;
            surprise.Object.Active = true;
            isDrawn |= surprise.selected == SurpriseHandler.SelectedType.energy;
        }

        Assert.Equal((isGiven, isGiven), (isOffered, isDrawn));

        menu.Flow.CloseAllPoPUp(start: true);
        menu.Show(PopUpUIID.popupOutOfEnergy);
        menu.Choose("card(Clone)");
        // A full captain is only told so and answers with "ok"; otherwise he is asked and says
        // "yes".
        menu.Choose(isDrunk ? "yes" : "ok");
        Assert.Equal(isDrunk ? 0 : 1, Saved.energyDrinks["drinks_1"]);
    }

    [Fact]
    public void Each_match_takes_its_own_stake_and_a_kill_before_next_loses_no_prize()
    {
        // Shared by all starts in this test, so that a later Open finds the save of the earlier
        // one.
        using var folder = new TestFolder();
        var menu = Open(_ => { }, platform: folder.Platform);
        int expected = 1500;
        // From 1500 coins the three matches leave 1420, 1420 and 1370.
        foreach (var (mode, stake) in new[] { (tournament, 80), (quickMatch, 0), (worldtour, 50) })
        {
            QuickMatch.Fill();
            matchData.Instance.gameMode = mode;
            matchData.Instance.tournamentScreen = "screen_tournament_2";
            var load = Scenes.Load(SoccerIngame.Name);
            // The stake is checked once the intro is running, not as soon as the scene is
            // requested.
            menu.Until(() => load.Done && Scenes.Find<GameManagerState_Intro>() is { Enabled: true });
            Assert.Equal(expected -= stake, Saved.coins);
        }

        menu.EndMatch(2, 0);
        menu.WaitForMenu();
        Assert.Contains("+100", menu.ShownTexts);
        menu.Click("coins plate"); // the shop would pay the prize out before it is doubled
        Assert.Null(menu.PopUp);
        menu.Choose("result/double");
        menu.WatchAdvert();
        menu.Choose("ok");
        Assert.Contains("+200", menu.ShownTexts);
        // The prize has been doubled already, so showing the result again must not offer it a
        // second time.
        menu.Load("screen_vs_result"); // as after a rematch that was left
        Assert.DoesNotContain(Texts.Get("result/double"), menu.ShownTexts);

        // "next" was never pressed, so the first start has to pay the 200, giving 1370 + 200 =
        // 1570. The second start must show the same sum: the prize is paid once.
        for (int start = 0; start < 2; start++)
            Assert.Equal($"{expected + 200}", Open(platform: folder.Platform).Find<Label>("coins count").Text);
    }

    [Fact]
    public void Next_pays_the_prize_and_the_surprise_waits_for_the_next_screen()
    {
        var menu = Open(record =>
        {
            record.addedCoins = 50;
            record.matchCounterForPacksAndSurprise = 6;
            matchData.Instance.gameMode = local;
            QuickMatch.Fill();
        }, screen: "screen_vs_result");
        // Changed after the result screen has opened, so that "next" leads on to the world tour.
        matchData.Instance.gameMode = worldtour;
        menu.Choose("next");
        menu.Until(() => menu.PopUp != null);
        menu.Seconds(3);

        // The prize makes 1500 + 50 = 1550, and the surprise appears over the new screen, not over
        // the result.
        Assert.Equal(("screen_world_tour", "popupSurprise", "1550"), (menu.Screen, menu.PopUp, menu.Find<Label>("coins count").Text));
    }
}
