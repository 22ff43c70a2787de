/*
 * Plays through the shop as a customer does: earning, buying, drinking, training and restoring
 * purchases. Tests open a menu through TestShop or a Career, act by pad, keys or mouse, and
 * compare Saved with what the screen shows. Time is moved by hand, at times with a wrong clock, to
 * see that refills and daily offers neither stall nor repeat. A store is passed in only where
 * something is bought with it or its offers matter; without one the shop has to work on adverts
 * and coins alone. The purchase test also replays the files that a sudden end would leave behind.
 */
using static Sevens.Tests.Economy.TestShop;

namespace Sevens.Tests.Economy;

public sealed class ShopTests
{
    [Theory]
    [InlineData("pad")]
    [InlineData("keys")]
    [InlineData("mouse")]
    public void With_empty_pockets_and_a_closed_store_adverts_pay_for_a_drink(string device)
    {
        var menu = Open(record =>
        {
            record.coins = 0;
            record.hardCoins = 0;
            record.energy = 0;
        });
        // Watching an advert closes the shop, so each round opens it again from the menu.
        foreach (string advert in new[] { "coins_1", "coins_1", "coins_bills" })
        {
            menu.Use("menu/shop", device);
            menu.NextTab("shop/coins", device);
            // The mouse needs no focus, but pad and keys must land on the first card without a
            // further move.
            Assert.True(device == "mouse" || menu.Focused == "coins_1");
            Assert.DoesNotContain("Not for sale", menu.ShownTexts);
            menu.Use(advert, device);
            menu.WatchAdvert();
            Assert.Null(menu.PopUp);
        }

        // The three adverts together bring 80 coins and 1 bill, enough for the drink bought next.
        Assert.Equal((80, 1), (Saved.coins, Saved.hardCoins));
        menu.Use("menu/shop", device);
        menu.NextTab("shop/coins", device);
        menu.NextTab("shop/drinks", device);
        menu.Use("drinks_1", device);
        menu.Use("yes", device);
        menu.Use("energy/bag", device);
        menu.Use("card(Clone)", device);
        menu.Use("yes", device);
        menu.Seconds(3);

        Assert.Equal("popupEnergyDrinkStore", menu.PopUp); // back where he opened the bag
        menu.Press(PadButton.East);
        // The drink costs 60 of the 80 coins and gives 20 energy; its entry stays in the bag with
        // a count of 0.
        Assert.Equal((20, 20f, 0), (Saved.coins, Saved.energy, Saved.energyDrinks["drinks_1"]));
        Assert.Equal(("20", "20"), (menu.Find<Label>("coins count").Text, menu.Find<Label>("energy").Text));
        Assert.Null(menu.PopUp);
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void With_empty_pockets_two_goals_in_a_quick_match_pay_a_mission()
    {
        var menu = Open(record =>
        {
            record.coins = 0;
            record.hardCoins = 0;
            record.energy = 0;
        });
        menu.PlayQuickMatch("pad"); // nobody has seen the trophy room yet
        // The goals are reported directly, without a shot, so the scorer has to be named
        // beforehand.
        SimpleGameManager.Instance.ball.LastPlayerTouched = SimpleGameManager.Instance.players[0][5];
        SimpleGameManager.Instance.OnGoal(right: true);
        SimpleGameManager.Instance.OnGoal(right: true);
        menu.Load("screen_start");

        menu.Choose("trophy room");
        menu.Press(PadButton.South);
        menu.Seconds(3);
        // The save had no coins, so all 100 come from the mission claimed in the trophy room.
        Assert.Equal((100, "100"), (Saved.coins, menu.Find<Label>("coins count").Text));
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void A_league_match_without_energy_leads_through_the_drink_store_and_the_bag()
    {
        using var career = new Competitions.Career();
        var menu = career.Menu;
        career.OpenLeague();
        career.GoToPanel();
        Saved.coins = 100;
        Saved.energy = 0;
        menu.Press(PadButton.South);
        // The match cannot be paid for in energy and the bag is empty, so the press leads to the
        // store instead of the pitch.
        Assert.Equal("popupEnergyDrinkStore", menu.PopUp);
        menu.Press(PadButton.South);
        menu.Choose("yes");
        // After the purchase the bag opens by itself, and drinking closes it, so the way to the
        // match is free again.
        Assert.Equal("popupOutOfEnergy", menu.PopUp);
        menu.Press(PadButton.South);
        menu.Choose("yes");
        Assert.Null(menu.PopUp);

        career.KickOff();
        // The drink and the stake use up the 100 coins between them; the stake is taken some time
        // after kick-off, hence the wait.
        menu.Until(static () => Saved.coins == 0);
        Assert.Equal(12, Saved.energy);
    }

    [Fact]
    public void Time_away_refills_energy_once_on_every_bar()
    {
        var menu = Open(record => record.energy = 36);
        menu.Show(PopUpUIID.popupOutOfEnergy);
        menu.Pass(TimeSpan.FromMinutes(87));
        menu.Seconds(1);
        // One energy comes back every 5 minutes: 87 minutes give 17 whole ones, and 36 + 17 = 53.
        // Two bars are on show, and if each did its own refill the sum would be 70.
        Assert.Equal(["53", "53 / 100"], Scenes.FindAll<EnergyMaskHandler>().Select(bar => bar.cuantityText.Text));

        Saved.energyDate += TimeSpan.FromDays(400);
        // One frame lets the game notice a date that lies ahead; from then on 6 minutes are enough
        // for one more energy.
        menu.Frames(1);
        menu.Pass(TimeSpan.FromMinutes(6));
        Assert.Equal(54, Saved.energy);
    }

    [Fact]
    public void After_the_clock_was_set_right_a_night_away_refills_energy_also_if_he_only_looks_in()
    {
        using var career = new Competitions.Career();
        Saved.energy = 5;
        // The saved date lies two days ahead, as if written while the clock was wrong.
        Saved.energyDate = TavrelBack.Instance.GetServerDateTimeNow().AddDays(2);
        Saved.Save();
        career.Restart();
        // This short visit has to put the date right. Otherwise it would still lie 28 hours ahead
        // after the 20 hours away, and nothing would be refilled.
        career.Menu.Seconds(1);
        career.Restart(TimeSpan.FromHours(20));
        career.Menu.Seconds(1);
        // 20 hours would give 240 energy, but the bar ends at 100.
        Assert.Equal(100, Saved.energy);
    }

    [Fact]
    public void Nine_steps_of_speed_cost_what_the_list_says_and_the_last_hides_the_button()
    {
        // The nine steps cost 5400 together, so 120 coins remain: enough for one step of stamina
        // but not for a second.
        var menu = Open(record => (record.coins, record.energy) = (5520, 50));
        menu.Show(PopUpUIID.popupUpgrades);
        var paid = new List<int>();
        for (int step = 0; step < 9; step++)
        {
            int before = Saved.coins;
            menu.Choose("speed");
            menu.Choose("yes");
            paid.Add(before - Saved.coins);
        }

        Assert.Equal([200, 300, 400, 500, 600, 700, 800, 900, 1000], paid);
        Assert.Contains("100/100", menu.ShownTexts);
        menu.Choose("stamina");
        menu.Choose("yes");
        // A step of stamina also gives 20 energy at once, from 50 to 70.
        Assert.Equal((20, 70), (Saved.stamina, Saved.energy));
        menu.Choose("stamina");
        menu.Choose("yes");
        Assert.Equal(("popupMoreCoins", 20), (menu.PopUp, Saved.stamina));
    }

    [Fact]
    public void A_double_press_does_not_answer_the_question_that_it_opens()
    {
        var menu = Open(record => record.coins = 5400);
        menu.Show(PopUpUIID.popupUpgrades);
        menu.MoveTo("speed", byKeys: true);
        // Each press lasts one frame and is followed by three, so the second reaches the question
        // just after it has opened.
        for (int press = 0; press < 2; press++)
        {
            Controls.Devices.KeyDown(Key.Enter);
            menu.Frames(1);
            Controls.Devices.KeyUp(Key.Enter);
            menu.Frames(3);
        }

        Assert.Equal("popupYesNoLeft", menu.PopUp);
        // Once the question has been open for a while, the same key does answer it.
        menu.Press(Key.Enter);
        Assert.Equal("popupUpgrades", menu.PopUp);
    }

    [Fact]
    public void A_double_click_does_not_answer_the_question_that_it_opens()
    {
        var menu = Open(record => record.coins = 5400);
        menu.Show(PopUpUIID.popupUpgrades);
        menu.Click("speed");
        // The place of "yes" can only be read while the question is open, so it is opened once and
        // declined before the double click.
        var yes = ((RectTransform)menu.Find<Button>("yes").Transform).ScreenCenter;
        menu.Click("no");
        Controls.Devices.MouseMove(yes); // one of the stats lies there, too
        for (int click = 0; click < 2; click++)
        {
            Controls.Devices.KeyDown(Key.MouseLeft);
            menu.Frames(1);
            Controls.Devices.KeyUp(Key.MouseLeft);
            menu.Frames(3);
        }

        // The first click opens the question under the pointer and the second falls on "yes", yet
        // no coins may be spent.
        Assert.Equal(("popupYesNoLeft", 5400), (menu.PopUp, Saved.coins));
    }

    [Fact]
    public void Offers_of_the_day_go_round_one_step_a_visit()
    {
        // 99 lies outside the list; the first visit has to bring it back to 0.
        var menu = Open(record => record.drinkLimitedSelected = 99, new TestStore());
        var seen = new List<(int, int)>();
        // Days that pass before each visit. Half a day changes nothing, and 7 or 20 days still
        // move the offers by one step, from 2 round to 0. Going back 300 days keeps them, and 1.1
        // days later they move on again.
        foreach (double days in new[] { 0, 0.5, 1.1, 7, 20, -300, 1.1 }) // the clock was wrong, too
        {
            menu.Pass(TimeSpan.FromDays(days));
            menu.Show(PopUpUIID.popupMoreCoins);
            menu.Press(Key.E, Key.Escape);
            seen.Add((Saved.coinLimitedSelected, Saved.drinkLimitedSelected));
        }

        Assert.Equal([(1, 0), (1, 0), (2, 1), (0, 2), (1, 0), (1, 0), (2, 1)], seen);
    }

    [Fact]
    public void The_drink_of_the_day_does_not_change_under_its_question()
    {
        var menu = Open(_ => { });
        menu.Show(PopUpUIID.popupEnergyDrinkStore);
        var card = Scenes.Find<DrinkOfTheDay>()!.limited;
        // Kept apart because the card itself moves on to another drink while the question is open.
        string drink = card.productID;
        // Exactly the price, so that a completed purchase leaves 0.
        Saved.coins = card.coinsValue;
        card.button!.Press();
        menu.Pass(TimeSpan.FromDays(2));
        menu.Choose("yes");

        // The buyer gets the drink he was asked about and no other; Single fails if the bag holds
        // a second kind.
        Assert.Equal((0, drink), (Saved.coins, Saved.energyDrinks.Keys.Single()));
        Assert.NotEqual(drink, card.productID);
    }

    [Theory]
    [InlineData("coins_3", 1200, 0)]
    [InlineData("offer of the day", 1200, 0)]
    [InlineData("pack", 3000, 30)]
    public void A_purchase_pays_its_goods_and_closes_the_shop(string card, int coins, int bills)
    {
        var menu = Open(store: new TestStore());
        menu.Show(PopUpUIID.popupMoreCoins);
        menu.Choose(card);
        menu.Seconds(3);

        // The goods are added to the 1500 coins and 30 bills of a new save, and only the pack is
        // marked as bought.
        Assert.Equal((1500 + coins, 30 + bills, card == "pack"), (Saved.coins, Saved.hardCoins, Saved.coinPackBuyed));
        Assert.Equal($"{1500 + coins}", menu.Find<Label>("coins count").Text);
        Assert.Null(menu.PopUp);
    }

    [Fact]
    public void No_adverts_is_bought_and_restored_and_a_failed_purchase_gives_nothing()
    {
        // Kept in a variable because its outcome is switched to failure further down.
        var store = new TestStore();
        var menu = Open(store: store);
        menu.Show(PopUpUIID.popupMoreCoins);
        menu.Choose("no adverts(Clone)");
        Assert.True(Saved.removeAdsPurchased);
        Assert.DoesNotContain("No adverts", menu.ShownTexts);

        // The save forgets the purchase while the store still knows it; the button pressed next
        // has to bring it back.
        Saved.removeAdsPurchased = false;
        menu.Press(PadButton.North);
        Assert.True(Saved.removeAdsPurchased);
        menu.Choose("ok");

        store.Outcome = TestStore.Result.Fail;
        menu.Choose("coins_2");
        menu.Choose("ok");
        // The failure is reported and closed with "ok", after which the shop is gone and the coins
        // are unchanged.
        Assert.Equal((null, 1500), (menu.PopUp, Saved.coins));
    }

    [Fact]
    public void Killed_at_any_moment_of_a_purchase_each_line_of_a_pack_is_granted_once()
    {
        using var folder = new TestFolder();
        var platform = new WatchedPlatform { DataFolder = folder.Path };
        var menu = Open(record =>
        {
            record.actualPack = 3;
            record.lvl = 9;
            record.matchCounterForPacksAndSurprise = 80;
        }, new TestStore(), platform: platform);
        menu.Choose("pack");
        var moments = new HashSet<(string Save, string Store)>();
        // Each log line during the purchase serves as a moment at which the game might be killed:
        // the save and the store's file are copied together as they are then. The set drops
        // moments with equal files.
        platform.Logged = () =>
        {
            if (File.Exists(Path.Combine(folder.Path, "store.json")))
                moments.Add((File.ReadAllText(Path.Combine(folder.Path, "items.bin")), File.ReadAllText(Path.Combine(folder.Path, "store.json"))));
        };
        menu.Choose("buy");
        // Switched off so that the moments stay limited to the purchase itself.
        platform.Logged = null;
        // Guards the loop below, which would pass without checking anything if no moment had been
        // caught.
        Assert.True(moments.Count >= 3);

        foreach (var (save, store) in moments)
        {
            using var left = new TestFolder();
            File.WriteAllText(Path.Combine(left.Path, "items.bin"), save);
            File.WriteAllText(Path.Combine(left.Path, "store.json"), store);
            // Starts a new game on the copied pair in a folder of its own, and gives it a few
            // frames to finish what was left open.
            Open(store: new TestStore(), platform: left.Platform).Frames(5);

            // The 30 bills of the start and 60 from the pack make 90. A line granted twice would
            // show in the bills or drinks, a lost one here or in the looks below.
            Assert.Equal((90, 5, 1), (Saved.hardCoins, Saved.energyDrinks["drinks_6"], Saved.packsBuyed.Count));
            Assert.Equal(("head_59", "balls_6", "stadiums_4"), (Wardrobe.Worn("head"), Wardrobe.Worn("balls"), Wardrobe.Worn("stadiums")));
            // The purchase must also be closed in the store's file, or a later start could grant
            // it again.
            Assert.DoesNotContain("pack.003", File.ReadAllText(Path.Combine(left.Path, "store.json")));
        }
    }

    /// <summary>
    /// Turns log lines into a signal: their text is dropped, and whoever set Logged is called at
    /// that moment.
    /// </summary>
    private sealed class WatchedPlatform : HeadlessPlatform
    {
        public Action? Logged { get; set; }

        public override void WriteLog(string line) => Logged?.Invoke();
    }

    [Fact]
    public void A_fully_trained_captain_still_has_a_button_to_press()
    {
        var menu = Open();
        // Set before the pop-up opens, so that it finds no stat left to train and has to focus
        // "done".
        Saved.speed = Saved.stamina = Saved.tackle = Saved.precision = 100;
        menu.Show(PopUpUIID.popupUpgrades);
        Assert.Equal("done", menu.Focused);
        menu.Press(PadButton.South);
        Assert.Null(menu.PopUp);
    }
}
