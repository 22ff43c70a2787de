/*
 * Plays the trophy room, the experience bar, the rating pop-up and the mission banner in simulated
 * time. The tests make progress by calling PlayerProgressData or the bar directly, then operate
 * the menu and compare the record, the events and what is shown. Coins are summed with addedCoins
 * throughout, because a reward may be waiting there before it is booked.
 */
namespace Sevens.Tests.App;

public sealed class ProgressScreenTests
{
    private static PlayerSaveData Record => PlayerSaveData.Instance;

    [Fact]
    public void A_complete_mission_is_announced_pays_once_and_gives_way_to_the_next()
    {
        var menu = TestMenu.Open(ScreensUIID.screen_player_progress);
        int coins = Record.coins;
        menu.Choose("mission 3");
        // Five tackles complete the mission but pay nothing yet; the coins move only when the
        // reward is claimed.
        for (int i = 0; i < 5; i++)
            PlayerProgressData.newTackle();
        Assert.Equal(coins, Record.coins + Record.addedCoins);

        menu.Load("screen_start");
        Assert.True(Scenes.Find<PlayerProgressButton>()!.alertImage.Object.Shown);
        Assert.Equal("claim reward", menu.Find<Label>("news").Key);
        menu.Choose("trophy room");
        Assert.Equal("mission 3", menu.Focused);
        // Two presses in a row must bring the 110 coins once, and leave mission019 active.
        menu.Press(PadButton.South, PadButton.South);

        Assert.Equal(coins + 110, Record.coins + Record.addedCoins);
        Assert.True(PlayerProgressData.IsMissionActive("mission019"));
        menu.Press(PadButton.East);
        Assert.False(Scenes.Find<PlayerProgressButton>()!.alertImage.Object.Shown);
    }

    [Fact]
    public void A_reward_is_announced_only_once_the_trophy_room_is_open()
    {
        var menu = TestMenu.Open(prepare: static () => TutorialManager.FTUEstep = 1);
        // The mission is completed while the room is still closed, so its reward has to be
        // announced later without any further progress.
        for (int i = 0; i < 5; i++)
            PlayerProgressData.newTackle();
        menu.Settle();
        var door = Scenes.Find<PlayerProgressButton>()!;
        Assert.Equal((false, false), (door.button.Object.Shown, door.alertImage.Object.Shown));
        Assert.DoesNotContain(GameEvents.MissionRewardMessage, menu.Events);

        TutorialManager.FTUEstep = 2; // the first match is over
        menu.Load("screen_start");
        door = Scenes.Find<PlayerProgressButton>()!;
        Assert.Equal((true, true), (door.button.Object.Shown, door.alertImage.Object.Shown));
        Assert.Contains(GameEvents.MissionRewardMessage, menu.Events);
    }

    [Fact]
    public void A_claimed_mission_without_a_successor_pays_nothing_more()
    {
        var menu = TestMenu.Open(ScreensUIID.screen_player_progress);
        // Marks mission005 to mission011 as claimed, so that none of them can follow the one
        // claimed below. The second and third press must then add nothing to the single 100.
        Record.PP_Mission_Claimed.AddRange(Enumerable.Range(5, 7).Select(static number => $"mission{number:000}"));
        Record.PP_Mission_Progress["mission001"] = 2;
        int coins = Record.coins;

        menu.Press(PadButton.South, PadButton.South, PadButton.South);
        Assert.Equal(coins + 100, Record.coins + Record.addedCoins);
    }

    /// <summary>
    /// Starting from 1 point, a reward of 1 gives 2/3. A reward of 2 fills the level and begins the
    /// next at 0/3, and so does 5, because the surplus is dropped.
    /// </summary>
    [Theory]
    // level 3 takes 3 points
    [InlineData(1, 3, "2/3")]
    [InlineData(2, 4, "0/3")]
    [InlineData(5, 4, "0/3")]
    public void A_reward_fills_the_bar_behind_its_markers(int reward, int level, string text)
    {
        var menu = TestMenu.Open(prepare: static () =>
        {
            Record.lvl = 3;
            Record.currentXP = 1;
        });
        var bar = Scenes.Find<ExperienceBarHandler>()!;

        bar.AddXP(reward);
        for (int frame = 0; frame < 90; frame++) // 3 s
        {
            menu.Frames(1);
            // A marker still on its way is a UIMoveObjectToPoint, so the rest of the reward has
            // landed. With the fill times 3 as points, the bar may show the first point plus those
            // landed, and 1e-4 allows for rounding.
            int arrived = reward - Scenes.FindAll<UIMoveObjectToPoint>().Count;
            Assert.True(bar.bar.Fill * 3 <= 1 + arrived + 1e-4f);
        }

        Assert.Equal(text, bar.xpText.Text);
        Assert.Equal(level - 3, menu.Events.Count(static name => name == GameEvents.LevelUp));
        Assert.Equal(level > 3 ? "popupDivision" : null, menu.PopUp);

        // Read before TestMenu starts a new game and put back afterwards, which shows that the
        // level was saved and not just displayed.
        string file = DataFiles.Read("items.bin")!;
        TestMenu.Start();
        DataFiles.Replace("items.bin", file);
        Assert.Equal(level, Record.lvl);
    }

    [Theory]
    [InlineData(5, false, true)]
    [InlineData(3, false, false)]
    [InlineData(5, true, false)]
    public void Only_five_stars_that_stay_for_their_pause_mark_the_game_as_rated(int stars, bool closesEarly, bool isRated)
    {
        var menu = TestMenu.Open();
        menu.Flow.OpenPopUp(PopUpUIID.popupRate);
        menu.Settle();
        menu.Choose($"star {stars}");
        Assert.False(Record.appRated);
        if (closesEarly)
        {
            // Closing within the pause has to cancel what was pending. Otherwise it would mark the
            // game as rated or close the pop-up just opened again, whose focus is expected to stay
            // on star 3.
            menu.Press(PadButton.East);
            menu.Flow.OpenPopUp(PopUpUIID.popupRate);
        }

        menu.Seconds(2.5f);
        Assert.Equal((isRated, closesEarly ? "star 3" : "menu/go on"), (Record.appRated, menu.Focused));
    }

    [Fact]
    public void Of_three_quick_banners_the_first_and_the_last_are_shown()
    {
        var menu = TestMenu.Open();
        var banner = Scenes.Find<NotificationPopUp>()!;
        // The three messages come without a frame between them. The first is still up after 2.8 s,
        // the last has followed by 3.8 s in place of the second, and by 6.8 s the banner has
        // faded.
        foreach (string icon in new[] { "goal", "shop", "experience" })
            EventManager.TriggerEvent(GameEvents.MissionRewardMessage, EventManager.Instance.GetEventData(stringData: icon));

        menu.Seconds(2.8f);
        Assert.Same(Resources.Need<Sprite>("Icons/missions/goal"), banner.coin.Sprite);
        menu.Seconds(1);
        Assert.Same(Resources.Need<Sprite>("Icons/missions/experience"), banner.coin.Sprite);
        menu.Seconds(3);
        Assert.Equal(0, banner.Object.Get<CanvasGroup>()!.Alpha);
    }
}
