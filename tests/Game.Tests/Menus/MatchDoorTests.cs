/*
 * Checks what stands between the menus and a match: the price, the level of difficulty and the
 * choice of rival, and on the way back the adverts and the booking of coins after a result. The
 * tests write straight into the shared matchData and PlayerSaveData, so TestMenu has to be opened
 * or started first to give them a fresh state.
 */
using static Sevens.Match.matchData;

namespace Sevens.Tests.Menus;

/// <summary>The button into a match, and the one out of its result.</summary>
public sealed class MatchDoorTests
{
    /// <summary>
    /// Energy is looked at before coins: 9.5 energy with no coins still leads to the energy pop-up,
    /// and whether a drink is left decides which of the two it is. A rematch needs neither energy
    /// nor coins.
    /// </summary>
    [Theory]
    // energy, coins, drinks, rematch; the match costs 10 energy and 50 coins
    [InlineData(10, 50, 0, false, null)]
    [InlineData(9.5f, 0, 1, false, "popupOutOfEnergy")]
    [InlineData(9.5f, 50, 0, false, "popupEnergyDrinkStore")]
    [InlineData(10, 49, 0, false, "popupMoreCoins")]
    [InlineData(0, 0, 0, true, null)]
    public void Who_cannot_pay_gets_the_right_pop_up_and_the_button_spends_nothing(float energy, int coins, int drinks, bool rematch, string? popUp)
    {
        var menu = TestMenu.Open();
        var record = PlayerSaveData.Instance;
        var settings = matchData.Instance;
        record.energy = energy;
        record.coins = coins;
        record.energyDrinks["drink"] = drinks;
        settings.energyMatchCost = 10;
        settings.coinsMatchCost = 50;
        settings.rematching = rematch;

        new SceneObject("Play").Add<GoToPlayScene>().OnClick();

        Assert.Equal((popUp, popUp == null), (menu.PopUp, transitionVideoManager.Instance.playing));
        Assert.Equal((energy, coins), (record.energy, record.coins));
    }

    /// <summary>
    /// Day 4 is still in the first group of five and day 5 opens the second, so these two cases
    /// hold the boundary.
    /// </summary>
    [Theory]
    [InlineData(4, Difficulty.easy)]
    [InlineData(5, Difficulty.easymendium)]
    [InlineData(40, Difficulty.hard)]
    public void A_league_gets_harder_every_five_match_days(int day, Difficulty difficulty)
    {
        TestMenu.Start();
        matchData.Instance.gameMode = GameMode.seasson;
        matchData.Instance.seassonDay = day;
        GoToPlayScene.SetDificulty();
        Assert.Equal(difficulty, matchData.Instance.difficulty);
    }

    [Theory]
    [InlineData(GameMode.quickMatch)]
    [InlineData(GameMode.intCup)]
    public void After_a_league_match_the_level_of_the_settings_counts_again(GameMode mode)
    {
        TestMenu.Start();
        Preferences.SetInt("difficulty", (int)Difficulty.medium);
        matchData.Instance.difficulty = Difficulty.hard;
        QuickMatch.SetFreeMode(mode);
        Assert.Equal(Difficulty.medium, matchData.Instance.difficulty);
    }

    [Fact]
    public void Nobody_plays_a_quick_match_against_his_own_country()
    {
        TestMenu.Start();
        QuickMatch.Fill();
        // The rival is drawn at random, so one draw would prove little.
        for (int i = 0; i < 500; i++)
        {
            QuickMatch.DrawRival();
            Assert.NotEqual(matchData.Instance.homeTeam.country, matchData.Instance.awayTeam.country);
        }
    }

    /// <summary>
    /// Of each five results the first, third and fourth carry an advert: 1, 3, 4 and then 6, 8, 9.
    /// Without a store there are none.
    /// </summary>
    [Theory]
    [InlineData(true, new[] { 1, 3, 4, 6, 8, 9 })]
    [InlineData(false, new int[0])]
    public void Three_results_in_five_carry_an_advert_and_each_is_booked_once(bool isStoreOpen, int[] expected)
    {
        var menu = TestMenu.Start();
        if (isStoreOpen)
            TavrelBack.Instance.Store = new TestStore();
        TestBackend.Init();
        QuickMatch.ChooseTeams();
        matchData.Instance.gameMode = GameMode.local;

        var withAdvert = new List<int>();
        for (int result = 1; result <= 10; result++)
        {
            PlayerSaveData.Instance.AddCoins(50);
            menu.Load("screen_vs_result");
            // Drops what AddCoins and the loading of the screen have recorded, so that the count
            // below covers this result alone.
            menu.Events.Clear();
            var next = menu.Find<Button>("next");
            next.Press();
            if (Scenes.Find<AdvertFilm>() != null)
                withAdvert.Add(result);
            // Clicks again on each pass until the screen changes, also while an advert is showing.
            // The single AddCoins event afterwards proves that repeated clicks book the result
            // just once.
            menu.Until(() =>
            {
                next.Clicked.Run();
                return menu.Screen != "screen_vs_result";
            });
            menu.Settle();
            Assert.Single(menu.Events, GameEvents.AddCoins);
        }

        Assert.Equal(expected, withAdvert);
    }
}
