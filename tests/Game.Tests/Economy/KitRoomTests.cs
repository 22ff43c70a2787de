/*
 * Plays the kit room with pad and clicks and checks the purse, what is worn and what is owned.
 * Each test begins with Restart, which sets menu and opens the room on the files of one
 * TestFolder. Calling it twice in a test therefore shows what was really saved.
 */
using static Sevens.Engine.PadButton;

namespace Sevens.Tests.Economy;

public sealed class KitRoomTests : IDisposable
{
    private readonly TestFolder folder = new();
    private TestMenu menu = null!;

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    public void Dispose() => folder.Dispose();

    /// <summary>Starts the game anew with the same files, and goes into the room.</summary>
    private lockerMenu Restart()
    {
        menu = TestMenu.Open(MenuScene.MainMenu, platform: folder.Platform);
        menu.Click("kit room");
        return menu.WaitFor<lockerMenu>();
    }

    [Fact]
    public void A_second_shirt_bought_alone_is_worn_in_the_cup_after_a_restart_and_the_present_comes_once()
    {
        Restart();
        var own = Record.GetCountry();
        menu.Press(South, Right, Right, Right, South, South); // "Argentina 2", but not now
        Assert.Equal(2500, Record.coins);
        // This time the shirt is bought, for 600, yet the player's own country stays as it was.
        menu.Press(South, Right, South, South);
        Assert.Equal((1900, own), (Record.coins, Record.GetCountry()));

        Restart();
        // Still 1900, so the opening present was not given a second time.
        Assert.Equal(1900, Record.coins);
        menu.Press(East);
        menu.WaitForMenu();
        menu.Press(Left, Left, South);
        menu.WaitFor<WorldCupMenu>();
        menu.Press(South);
        // Down goes round the shirts 3, 0 and 1. Six presses are two full rounds and end on the
        // bought shirt, 3, which the match must then use.
        foreach (int kit in new[] { 3, 0, 1, 3, 0, 1 })
        {
            Assert.Equal(kit, matchData.Instance.homeTeam.camiseta);
            menu.Press(Down);
        }

        menu.Press(South, South);
        menu.WaitFor<worldCupScene>();
        menu.Seconds(3);
        menu.Click("play");
        menu.WaitFor<formationsMenu>();
        menu.Click("continue");
        menu.WaitForMatch();
        Assert.Equal(("Argentina", 3), (SimpleGameManager.Instance.team1.country!.longName, SimpleGameManager.Instance.team1.camiseta));
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void The_room_and_the_locker_share_one_wardrobe()
    {
        var room = Restart();
        Wardrobe.Wear("head_2");
        menu.Click("captain/head");
        // The first slot stands for no headgear, so head_2 is "In use" at index 3 and slot 1 sells
        // head_0.
        Assert.Equal(["Yours", "150", "150", "In use", "350"], room.itemsContainers.Select(slot => slot.precio.Text));

        menu.Click("slot 1");
        menu.Click("yes");
        Assert.Equal(("head_0", 0, 2350), (Wardrobe.Worn("head"), matchData.Instance.items[0].head, Record.coins));
        Assert.Equal(PlayerSaveData.state_type.owned, Wardrobe.StateOf("head_2"));

        // Choosing what is already worn takes it off, with no question, cost or refund.
        menu.Click("slot 1");
        Assert.Equal((null, -1, 2350), (Wardrobe.Worn("head"), matchData.Instance.items[0].head, Record.coins));
        Assert.Equal((1, true), (PlayerProgressData.GetMissionProgress("mission004"), PlayerProgressData.GetMedalAchieved("medal008")));

        // What the shop gives away is free here, too.
        menu.ClickHint("Back");
        menu.Click("captain/cheer");
        Assert.Equal("Free", room.itemsContainers[4].precio.Text);
        // This shelf has no empty first slot, so slot 4 is cheer_4 itself.
        menu.Click("slot 4");
        menu.Click("yes");
        Assert.Equal(("cheer_4", 2350), (Wardrobe.Worn("cheer"), Record.coins));
    }

    [Theory]
    // coins when the question is answered; the first shirt costs 400
    [InlineData(400, 0, 1)]
    [InlineData(399, 399, 0)]
    public void The_price_is_tested_when_it_is_paid(int coins, int left, int owned)
    {
        Restart();
        menu.Press(South, South);
        // The purse changes while the question is open, so a price tested only when the question
        // appeared would give the wrong result at 399.
        Record.coins = coins;
        menu.Press(Right, South);
        Assert.Equal((left, owned), (Record.coins, LockerDataContainer.CheckJersey(0)));
    }

    [Fact]
    public void Every_shelf_can_be_paged_to_its_end_and_every_item_has_a_name_and_a_picture()
    {
        var room = Restart();
        foreach (var category in room.categories)
        {
            var shelf = Shelves.Current.All[category.Row];
            menu.Click(category.Button);
            while (room.toRightArrow.Object.Shown)
                menu.Click("right");
            Assert.Equal(shelf.Length - 1, room.selectedUpgrade);
            // Shirts are exempt from the check for an item picture.
            Assert.True(shelf.Row == LockerDataContainer.lockerJerseyID || Enumerable.Range(0, shelf.Length).All(entry => ItemId.Picture(shelf.ItemIdOf(entry)) != null));
            menu.ClickHint("Back");
        }

        // A missing name or text shows up only as a line in the log.
        Assert.DoesNotContain(menu.Platform.LogLines, line => line.Contains("There is no") || line.StartsWith("Error", StringComparison.Ordinal));
    }
}
