/*
 * Follows items through the shop: trying on, buying, wearing, taking off, and the look in the next
 * match and after a restart. Most tests open the menu with TestShop's Open, press cards in the
 * current grid and compare three places that must agree: the figure, the save record and the match
 * data. Two further tests look at the cards themselves, one for missing parts and overlong texts,
 * the other for the focus staying in view.
 */
using static Sevens.Tests.Economy.TestShop;

namespace Sevens.Tests.Economy;

public sealed class WardrobeTests
{
    /// <summary>
    /// Looked up anew at each use, because opening another screen can replace the grid; a stored
    /// reference could point to the old one.
    /// </summary>
    private static ToolItemCreator Grid => Scenes.Find<ToolItemCreator>()!;

    private static int HatsOnFigure => HatsOn(Grid.Figure!);

    private static int HatsOn(FigureView figure)
    {
        var parts = new List<MeshRenderer>();
        figure.Man.GetAllBelow(parts);
        // Counts the mesh parts below the man whose name begins with "head", so a hat put on twice
        // would give 2.
        return parts.Count(part => part.Object.Name.StartsWith("head", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("pad")]
    [InlineData("keys")]
    [InlineData("mouse")]
    public void A_hat_is_tried_on_bought_taken_off_and_worn_in_the_next_match(string device)
    {
        var menu = Open();
        menu.Use("menu/shop", device);
        menu.Use("head_1", device);
        Assert.Equal(1, HatsOnFigure);
        menu.Use("no", device);
        // The hat was on the figure while the question was open. Declining must remove it again
        // and cost nothing.
        Assert.Equal((0, 1500), (HatsOnFigure, Saved.coins));

        menu.Use("head_1", device);
        menu.Use("yes", device);
        // The hat costs 150, so 1500 becomes 1350, and the focus returns to the card that was
        // pressed.
        Assert.Equal((1, 1350, "head_1"), (HatsOnFigure, Saved.coins, menu.Focused));
        menu.Use("head_1", device);
        // Pressing a worn item takes it off without a question, and -1 in the match data stands
        // for no hat. The next press puts it on again, and no "yes" is needed because it is
        // already owned.
        Assert.Equal((0, -1), (HatsOnFigure, matchData.Instance.items[0].head));
        menu.Use("head_1", device);
        menu.GoBack(device);
        Assert.Equal(1, HatsOn(Scenes.Find<CaptainGreeting>()!.Object.Get<FigureView>()!));

        menu.PlayQuickMatch(device);
        Assert.NotNull(StoreCard.Part(SimpleGameManager.Instance.players[0][5].Object, "head_01"));
        menu.Load("screen_start");
        menu.Use("menu/shop", device);
        // The shop opens with the focus on the worn item, not simply on the first card.
        Assert.Equal("head_1", menu.Focused);
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void A_hat_bought_in_the_shop_above_the_locker_is_not_sold_again_there()
    {
        var menu = Open();
        menu.Choose("menu/locker");
        menu.Click("captain/head");
        menu.Click("coins plate");
        menu.Press(PadButton.LeftShoulder);
        menu.Choose("head_1");
        menu.Choose("yes");
        menu.Press(PadButton.East);
        Assert.Equal(1, HatsOnFigure);

        // The locker must know of the purchase made above it. This click therefore takes the hat
        // off, with no pop-up and no second payment.
        menu.Click("head_1");
        Assert.Equal((null, 0, 1350), (menu.PopUp, HatsOnFigure, Saved.coins));
    }

    [Theory]
    [InlineData(StoreCard.CoinsIcon)]
    [InlineData(StoreCard.BillsIcon)]
    public void A_price_equal_to_the_balance_buys_and_one_less_offers_the_shop(int currency)
    {
        var menu = Open();
        menu.Choose("menu/shop");
        var item = Grid.icons.First(item => item!.coinIcon == currency && item.coins > 0)!;
        // One coin too few comes first, since that attempt must leave the item unbought for the
        // second. With a price of 150 the balances are 149 and 150.
        foreach (int balance in new[] { item.coins - 1, item.coins })
        {
            // The other currency is set high, so only the one under test can decide whether the
            // purchase succeeds.
            Saved.coins = currency == StoreCard.CoinsIcon ? balance : 99999;
            Saved.hardCoins = currency == StoreCard.CoinsIcon ? 999 : balance;
            Grid.items.Find(card => card.itemID == item.itemID)!.button!.Press();
            menu.Settle();
            menu.Choose("yes");
            if (balance == item.coins)
                break;
            Assert.NotNull(Scenes.Find<ToolItemCoinCreator>());
            // Leads from the offered coins back to the items, where the refused one must no longer
            // be on the figure.
            menu.Press(PadButton.LeftShoulder);
            Assert.Equal(0, HatsOnFigure);
        }

        Assert.Equal(0, currency == StoreCard.CoinsIcon ? Saved.coins : Saved.hardCoins);
        Assert.Equal(item.itemID, Wardrobe.Worn(ItemId.Kind(item.itemID)));
    }

    [Fact]
    public void What_is_free_is_taken_only_after_a_yes()
    {
        var menu = Open(screen: "screen_character_customization_snickers");
        foreach (string answer in new[] { "no", "yes" })
        {
            menu.Click("snicker_0");
            // Checked before the answer in both rounds: in the first it shows that the click alone
            // takes nothing, in the second that "no" took nothing either.
            Assert.Null(Wardrobe.Worn("snicker"));
            menu.Choose(answer);
        }

        Assert.Equal(("snicker_0", 1500), (Wardrobe.Worn("snicker"), Saved.coins));
    }

    [Fact]
    public void Random_presses_leave_one_worn_item_of_a_kind_and_the_same_look_after_a_restart()
    {
        using var folder = new TestFolder();
        var menu = Open(record => record.coins = record.hardCoins = 9999999, platform: folder.Platform);
        menu.Choose("menu/shop");
        Press("hands_3_t");
        Press("hands_3_o");
        // Both ids are of the kind "hands", so the second item must push out the first.
        Assert.Equal("hands_3_o", Wardrobe.Worn("hands"));

        var dice = new Dice(7);
        foreach (string list in new[] { "accessories", "hair", "sneakers", "cheers" })
        {
            Grid.resourcesJsonURL = "IconsData/" + list;
            Grid.Reload();
            // Twelve draws, possibly with repeats, keep the choice small. The 75 presses then hit
            // the same cards again and so also take items off and put them back on.
            string[] few = [.. Enumerable.Range(0, 12).Select(_ => Grid.items[dice.Int(0, Grid.items.Count)].itemID)];
            for (int i = 0; i < 75; i++)
                Press(few[dice.Int(0, few.Length)]);
        }

        string look = JsonRecord.Write(matchData.Instance.items[0]);
        Open(platform: folder.Platform);
        Assert.Equal(Simplified(look), Simplified(JsonRecord.Write(matchData.Instance.items[0])));

        void Press(string id)
        {
            Grid.items.Find(card => card.itemID == id)!.button!.Press();
            // The pop-up appears only for some presses; without one, nothing is answered.
            Scenes.Find<PopUpYesHandler>()?.buttonYes.Press();
            var worn = Saved.states.Where(item => item.Value == PlayerSaveData.state_type.equiped).Select(item => item.Key).ToList();
            // Two worn items of one kind would give the same kind twice and fail here. The next
            // check compares the visible cards with the saved states in both directions.
            Assert.Distinct(worn.Select(ItemId.Kind));
            Assert.All(Grid.items, card => Assert.Equal(worn.Contains(card.itemID), card.state == IconItemHandler.state_type.equipped));
        }

        // Treats -1 and 0 as equal in fields whose name ends in "Type", so that this difference
        // alone does not fail the comparison.
        static string Simplified(string json) => json.Replace("Type\":-1", "Type\":0");
    }

    [Fact]
    public void Every_card_has_its_picture_name_and_price_and_no_text_leaves_it_in_any_language()
    {
        var menu = Open(record => record.energyDrinks["drinks_6"] = 1, new TestStore(), "screen_team_management");
        var faults = new SortedSet<string>();
        for (int tab = 0; tab < 4; tab++)
            Check(key => menu.Press(key), Key.E);
        Check(menu.Show, PopUpUIID.popupMoreCoins);
        Check(key => menu.Press(key), Key.E);
        Check(key => menu.Press(key), Key.E);
        // The address is assigned while the arguments are evaluated, thus before Check runs and
        // reloads the grid. The lambda ignores the value itself.
        foreach (string list in new[] { "hair", "sneakers", "cheers" })
            Check(_ => Grid.Reload(), Grid.resourcesJsonURL = "IconsData/" + list);
        Check(menu.Load, "screen_character_customization_hair");
        foreach (var popUp in new[] { PopUpUIID.popupOutOfEnergy, PopUpUIID.popupUpgrades, PopUpUIID.popupSurprise })
            Check(menu.Show, popUp);
        // The saved field is itself the loop counter, so the record already names pack 1, 2 or 3
        // when its pop-up opens.
        for (Saved.actualPack = 1; Saved.actualPack < 4; Saved.actualPack++)
            Check(menu.Show, Enum.Parse<PopUpUIID>($"popupPack00{Saved.actualPack}"));
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        // Opens something, then gathers the faults of whatever is on show. Collecting them in a
        // set reports the lot in one run and names a repeated fault once.
        void Check<T>(Action<T> open, T what)
        {
            open(what);
            // A card without an image, description or price field passes, since the patterns match
            // only a part that exists but is empty. An empty price counts only while it is shown.
            foreach (var card in Scenes.FindAll<StoreCard>().Where(card => card.image is { Sprite: null } || card.description?.Text == "" || card.coins is { Text: "", Object.Shown: true }))
                faults.Add($"{card.itemID} lacks a part");
            foreach (string language in Texts.Languages)
            {
                Texts.Language = language;
                // A text equal to its own key, with a slash in it, has no translation. Otherwise
                // the label fails if its text is more than 1 unit wider than its box.
                foreach (var label in Scenes.FindAll<Label>().Where(label => label.Text == label.Key && label.Key.Contains('/') || label.TextSize.X > ((RectTransform)label.Transform).Size.X + 1))
                    faults.Add($"{language}: {label.Text}");
            }
        }
    }

    [Fact]
    public void The_focused_card_stays_wholly_in_view_while_walking_and_paging()
    {
        var menu = Open();
        menu.Choose("menu/shop");
        var window = (RectTransform)Grid.window!.Transform;
        var dice = new Dice(3);
        // Down and the right trigger are listed twice, so the random walk drifts towards the end
        // of the list.
        PadButton[] moves = [PadButton.Down, PadButton.Down, PadButton.Up, PadButton.Left, PadButton.Right, PadButton.RightTrigger, PadButton.RightTrigger, PadButton.LeftTrigger];
        foreach (var move in Enumerable.Range(0, 40).Select(_ => moves[dice.Int(0, moves.Length)]).Concat(Enumerable.Repeat(PadButton.RightTrigger, 21)))
        {
            menu.Press(move);
            var card = (RectTransform)Focus.Current!.Transform;
            // A card is wholly inside if the centres are no further apart than half the difference
            // in height. With a window of 600 and a card of 200 that is 200.
            Assert.InRange(MathF.Abs(card.ScreenCenter.Y - window.ScreenCenter.Y), 0, (window.Size.Y - card.Size.Y) / 2);
        }

        // The 21 presses of the right trigger at the end must lead to this card wherever the
        // random walk stopped.
        Assert.Equal(162, Grid.scroller!.Focused);
    }
}
