/*
 * Reads the lists under IconsData, with unknown fields forbidden, and compares them with one
 * another and with the orders and limits that the game's code and saves depend on. Items turns a
 * list into records, and HasText checks that a key has a text. The tests share only the names in
 * looks, and the constructor sets the game up afresh before each of them. Whoever adds or moves an
 * entry in one list has to keep the lists, texts and orders compared here in step.
 */
namespace Sevens.Tests.Economy;

/// <summary>The lists of prices and rewards, most of which are edited by hand, are complete and fit together.</summary>
public class ListTests
{
    /// <summary>
    /// Lists that are read as IconCustomization. Their item IDs form one pool: none may occur twice
    /// across the nine, and offers and packs may name any of them.
    /// </summary>
    private static readonly string[] looks = ["hair", "accessories", "sneakers", "cheers", "hairColor", "skinColor", "balls", "stadiums", "formations"];

    /// <summary>
    /// xUnit builds a new instance for each test, so this runs before each one and no test sees
    /// what another changed.
    /// </summary>
    public ListTests()
    {
        Game.Reset();
        Football.Register();
    }

    /// <summary>Unlike the game, it rejects fields that the game does not know: a misspelt price would be free.</summary>
    private static T[] Items<T>(string list) where T : class
    {
        string path = "IconsData/" + list;
        return [.. UtilsTools.ParseItemsJson(Resources.Need<TextFile>(path).Text).Select(item => JsonRecord.Read<T>(item, path, strict: true))];
    }

    /// <summary>
    /// Relies on Texts.Get answering a missing key with the key itself; a text that reads exactly
    /// like its key would therefore be reported, too.
    /// </summary>
    private static void HasText(string key) => Assert.True(Texts.Get(key) != key, $"The text \"{key}\" is missing.");

    [Fact]
    public void Each_item_is_offered_once_at_a_price_that_one_can_save_up_for()
    {
        var all = looks.SelectMany(Items<IconCustomization>).ToList();

        // Dropping repeated IDs must not shorten the list, so an ID that stands in two different
        // lists fails as well.
        Assert.Equal(all.Count, all.DistinctBy(item => item.itemID).Count());
        // Both ends are allowed. At the kit room's rate of 50 coins the two limits are worth the
        // same: 100 * 50 = 5000.
        Assert.All(all, item => Assert.InRange(item.coins, 0, item.coinIcon == 1 ? 100 : 5000));
        // The numbers in the IDs must run 0, 1, 2 and so on without a gap, so a new item goes at
        // the end; inserting or removing one would shift what older saves point to.
        foreach (string list in new[] { "balls", "stadiums", "formations", "hairColor", "skinColor" }) // saves store the place in the list
            Assert.Equal(Enumerable.Range(0, Items<IconCustomization>(list).Length), Items<IconCustomization>(list).Select(item => ItemId.Number(item.itemID)));
        Assert.Equal((0, 0), (Items<IconCustomization>("balls")[0].coins, Items<IconCustomization>("stadiums")[0].coins)); // everybody has these
        foreach (var ball in Items<IconCustomization>("balls"))
            HasText("balls/" + ball.description);
        foreach (var stadium in Items<IconCustomization>("stadiums"))
            HasText("Stadiums/" + stadium.description);
        foreach (string list in new[] { "hair", "hairColor", "skinColor" })
        {
            // A new captain wears one of the free ones: a haircut, never a beard.
            var free = Items<IconCustomization>(list).Where(item => item.coins == 0);
            // Assert.Single fails on no kind as well as on two, so each of these lists needs a
            // free item, and its free items must all be of one kind.
            Assert.NotEqual("hair2", Assert.Single(free.Select(item => ItemId.Kind(item.itemID)).Distinct()));
        }
    }

    [Fact]
    public void The_kit_room_sells_shirts_in_the_order_of_saved_lockers_and_balls_at_the_shops_price()
    {
        string[] countries =
        [
            "Alemania", "Argentina", "Brasil", "Espania", "Francia", "Holanda", "Italia", "Japon", "Mexico", "Nigeria", "Polonia", "Portugal",
            "Colombia", "Corea del Sur", "Croacia", "Inglaterra", "Rusia", "Uruguay",
        ];
        // The first ball is free and not on sale here, so the prices start with the second.
        var balls = Items<IconCustomization>("balls").Skip(1);

        // Each country fills two neighbouring places, except Corea del Sur with one: 17 * 2 + 1 =
        // 35. Argentina, second in line, gets places 2 and 3.
        Assert.Equal(countries.SelectMany(country => Enumerable.Repeat(country, country == "Corea del Sur" ? 1 : 2)), Shelves.Current.countries);
        // Shelves holds its prices as text in coins, so a ball with coinIcon 1 and a price of 10
        // has to appear there as "500".
        Assert.Equal(balls.Select(ball => $"{ball.coins * (ball.coinIcon == 1 ? 50 : 1)}"), Shelves.Current.BallsPrices); // if not, run prices/build
    }

    [Fact]
    public void Offers_have_products_of_their_own_and_hold_what_the_game_knows()
    {
        var coins = Items<IconCoinCustomization>("coinShop");
        var coinsOfTheDay = Items<IconCoinLimitedCustomization>("coinShopLimited");
        var drinks = Items<EnergyDrinkType>("drinkTypes");
        // Offers paid by advert are left out, because they share one marker instead of having a
        // product of their own.
        string[] products =
        [
            .. coins.Concat(Items<IconCoinPackCustomization>("coinShopPack")).Select(offer => offer.shopID).Where(id => id != IconCoinCustomization.Advert),
            .. coinsOfTheDay.Select(offer => offer.shopID),
        ];
        HashSet<string> known =
        [
            .. looks.SelectMany(Items<IconCustomization>).Select(item => item.itemID),
            .. coins.Select(offer => offer.itemID),
            .. drinks.Select(drink => drink.productID),
        ];

        Assert.DoesNotContain("", products);
        // Distinct keeps the first of each in order, so the two sequences match only if no product
        // is named twice.
        Assert.Equal(products.Distinct(), products);
        foreach (string key in coins.Select(offer => offer.description).Concat(drinks.Select(drink => drink.description)))
            HasText(key);
        // Holds in both directions: an advert offer must have 0 in coins, and an offer with a
        // product must not.
        Assert.All(coins, offer => Assert.Equal(offer.shopID == IconCoinCustomization.Advert, offer.coins == 0));
        // Assert.Subset takes the larger set first; an ID outside known would be an offer of
        // something that no list describes.
        Assert.Subset(known, coinsOfTheDay.Select(offer => offer.itemID).ToHashSet());
        Assert.Subset(known, Items<IconEnergyLimitedCustomization>("drinksLimited").Select(offer => offer.itemID).ToHashSet());
        // The same drinks in the same order, not merely the same set.
        Assert.Equal(drinks.Select(drink => drink.productID), Items<IconEnergyDrinkStore>("drinks").Select(drink => drink.productID));
        Assert.All(drinks, drink => Assert.True(drink.heal > 0));
        Assert.All(Items<IconEnergyPackCustomization>("drinksPack"), drink => Assert.Subset(known, new HashSet<string> { drink.productID1, drink.productID2 }));
        // The first entry is not checked; each later one needs a list of its own under "packs/",
        // named after its packID.
        foreach (var offer in Items<PackSettings>("packsSettings").Skip(1))
        {
            var lines = Items<PackCustomization>("packs/" + offer.packID);
            Assert.Subset(known, lines.Select(line => line.itemID).ToHashSet());
            // A line either names a drink and a positive quantity or has neither.
            Assert.All(lines, line => Assert.Equal(line.drinkID != "", line.drinkCuantity > 0));
        }
    }

    [Fact]
    public void Missions_form_four_series_that_each_pay_and_end()
    {
        var missions = Items<MissionCustomization>("missions");

        // The IDs must be mission001 to mission032, in this order and without gaps.
        Assert.Equal(Enumerable.Range(1, 32).Select(number => $"mission{number:000}"), missions.Select(mission => mission.id));
        // The comparisons bind before "!=", so exactly one of the two rewards is above zero: both
        // or neither fails.
        Assert.All(missions, mission => Assert.True(mission.steps > 0 && mission.soft > 0 != mission.hard > 0, $"{mission.id}: coins or bills for its steps"));
        foreach (var series in missions.GroupBy(mission => mission.title))
        {
            HasText(series.Key);
            // Groups keep the order of the list, so the only areLast of a series must sit on its
            // last mission.
            Assert.Same(series.Last(), Assert.Single(series, mission => mission.areLast));
        }

        Assert.Equal(4, missions.DistinctBy(mission => mission.title).Count());
        foreach (var medal in Items<MedalCustomization>("medals"))
        {
            HasText(medal.title);
            HasText(medal.description);
        }

        // Trophies must follow the order of the cups, one for each.
        Assert.Equal(CompetitionLists.Cups.Select(cup => cup.trophieName), Items<TrophyCustomization>("trophies").Select(trophy => trophy.id));
    }

    [Fact]
    public void A_newcomer_can_play_ten_matches_in_a_row_and_energy_comes_back()
    {
        var costs = Assert.Single(Items<ConsumeSettingsCustomization>("consumeSettings"));
        var energy = Assert.Single(Items<EnergySettingsCustomization>("energySettings"));
        var upgrades = Items<UpgradeCustomization>("upgrades").ToDictionary(upgrade => upgrade.type);
        var levels = ParseExperienceLevel.GetInstance().lvlxp;
        var gift = Assert.Single(Items<SurpriseCustomization>("surprise"));

        // Ten matches at no more than 10 each use at most 100 energy, which is a full bar.
        Assert.All([costs.energyPerMatchSeasonOne, costs.energyPerMatchChallengeOne], cost => Assert.InRange(cost, 0, 10));
        Assert.All([costs.energyPerMatchTournamentOne, costs.energyPerMatchWorldTour], cost => Assert.InRange(cost, 0, 10));
        Assert.Equal((0, 0), (costs.energyPerMatchLocal, costs.coinsPerMatchLocal)); // nobody is ever stuck
        Assert.True(energy.recoverSeconds > 0 && energy.recoverCuantity > 0);
        // The keys are sorted before the comparison, so their order in the list is free; a type
        // that occurs twice already fails in ToDictionary.
        Assert.Equal(["precision", "speed", "stamina", "tackle"], upgrades.Keys.Order());
        Assert.True(upgrades["precision"].minValue >= 1, "With less the captain could not aim.");
        Assert.Equal(100, upgrades["stamina"].value1);
        // The rows must already be sorted by their first number.
        Assert.Equal(levels.OrderBy(row => row[0]), levels);
        Assert.Equal(levels[^2][1], levels[^1][1]); // else levels would get longer for ever
        // Equal ends are allowed and give a fixed amount.
        Assert.True(gift.SoftMin <= gift.SoftMax && gift.HardMin <= gift.HardMax && gift.EnergyMin <= gift.EnergyMax);
    }
}
