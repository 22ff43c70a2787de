using static Sevens.Engine.PadButton;

namespace Sevens.Tests.Competitions;

public sealed class RankingTests
{
    /// <summary>
    /// Serves both as the country's id in requests and as its index in the table of points.
    /// </summary>
    private const int Argentina = 2;

    /// <summary>
    /// The test framework creates a new instance for each case, so each one starts with a fresh
    /// menu.
    /// </summary>
    private TestMenu menu = TestMenu.Start();

    private static int Points => WorldRankingData.Instance.countryRanking![Argentina];
    /// <summary>
    /// Looks only at the topmost pop-up, so a podium beneath another one would not count as open.
    /// </summary>
    private static bool IsPodiumOpen => PopUpSelectButtonHandler.Top?.Object.Name == "ranking_last_winner";

    private WRankingMenu Open()
    {
        var load = Scenes.Load(RankingScene.Name);
        menu.Until(() => load.Done);
        return menu.WaitFor<WRankingMenu>();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_choice_holds_for_one_week_and_its_winner_is_shown_once(bool onServer)
    {
        // Without a server the variable is null, which the using statement accepts, and the
        // built-in backend answers.
        using var server = onServer ? new TestServer() : null;
        server?.Join();
        TestBackend.LogIn();
        Open();
        Assert.True(IsPodiumOpen);
        Assert.DoesNotContain(menu.ShownTexts, text => text.StartsWith("You won", StringComparison.Ordinal));
        int points = Points;

        menu.Press(South, South, South, South, South, South); // podium, play, America, Argentina, yes, kick-off
        menu.WaitFor<formationsMenu>();
        menu.Press(South);
        menu.WaitForMatch();
        menu.EndMatch(2, 1);
        menu.WaitForMenu();
        var ranking = Open();
        // The 2 - 1 win is worth 3 points. The podium was seen on the first visit, so it stays
        // away for the rest of the week.
        Assert.Equal((points + 3, false), (Points, IsPodiumOpen));
        // One press is enough to reach the kick-off: the choice of country still holds, so
        // continent and country are not asked for again.
        menu.Press(South);
        Assert.Equal((WRankingMenu.menuSection.pressStart, Argentina), (ranking.activeSection, WorldRankingData.Instance.homeID));

        // Adds 25 more wins, so that Argentina stands on the podium when the week closes.
        for (int win = 0; win < 25; win++)
            ranking.StartRoutine(rankingOnline.Instance.PostScores(Argentina, 1, 0, 0));
        menu.Seconds(3);
        // The week has to pass on the clock of whichever side is answering.
        if (server != null)
            server.Now += TimeSpan.FromDays(7);
        else
            TavrelBack.Instance.MoveServiceClock(TimeSpan.FromDays(7));
        ranking = Open();
        Assert.Contains("You won with Argentina", menu.ShownTexts);
        // After the week the old choice has lapsed, so the way leads to the continents and not to
        // the kick-off.
        menu.Press(East, South);
        Assert.Equal(WRankingMenu.menuSection.continent, ranking.activeSection);
        Open();
        Assert.False(IsPodiumOpen);
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void The_question_about_the_country_also_changes_the_shirt()
    {
        TestBackend.LogIn();
        var ranking = Open();
        menu.Press(South, South, South, South); // podium, play, America, Argentina
        Assert.True(ranking.confirmation.Object.Shown);
        // The second shirt is clicked inside the open question, and it must reach the match
        // settings without a "yes".
        menu.Click(ranking.confirmation.screen.Find<KitCards>("kits").cards[1]);
        Assert.Equal(1, matchData.Instance.homeTeam.camiseta);
    }

    [Theory]
    [InlineData(13)]
    [InlineData(3)] // the clock was wrong, and has been set right
    public void A_week_that_ends_on_the_screen_takes_the_kick_off_back(int next)
    {
        int week = 12;
        ServiceSettings.Current.rankingAddress = "ranking.test";
        // The function reads the variable at each request, so changing the week later also changes
        // the answers to come.
        Http.StandIn = request => new HttpReply(200, request.Address.Contains("WeekNumber") ? $"{week}" : request.Address.Contains("Remaining") ? "+ 0 0 0 5" : "0 results");
        var ranking = Open();
        menu.Press(South, South, South, South);
        Assert.Equal(WRankingMenu.menuSection.pressStart, ranking.activeSection);

        // The new number may be lower than 12: any change of week takes the choice back, not only
        // a step forward.
        week = next;
        menu.Seconds(10);
        menu.Press(South);

        Assert.Equal(WRankingMenu.menuSection.continent, ranking.activeSection);
    }

    [Theory]
    // status, reply, seconds until it comes
    [InlineData(200, "1 2 3 4", 1000)]
    [InlineData(500, "1 2 3 4", 0)]
    [InlineData(200, "<html>+ 1 2\n99 1 1 1\n-1 1 1 1\n1 99999999999 0 0", 3)]
    public void With_services_that_are_silent_failing_or_mad_the_screens_still_work(int status, string reply, float after)
    {
        ServiceSettings.Current.rankingAddress = "ranking.test";
        ServiceSettings.Current.profileAddress = "http://profile.test/";
        // A delay of 1000 seconds outlasts the test, so that reply never arrives. The third reply
        // mixes markup, ids outside the list and a number too large for an int.
        Http.StandIn = _ => new HttpReply(status, reply, after);
        var ranking = Open();
        // By now the screen must have stopped waiting and say that the ranking is missing.
        menu.Seconds(11);
        Assert.Contains(Texts.Get("ranking/missing"), menu.ShownTexts);
        menu.Press(South);
        Assert.Equal(WRankingMenu.menuSection.continent, ranking.activeSection);
        menu.Press(East, East);
        menu.WaitForMenu();

        menu.Click("kit room");
        menu.WaitFor<lockerMenu>();
        menu.Press(South, South, Right, South);
        // The shirt is changed although the profile service gives no usable answer, so the kit
        // room must not depend on it.
        Assert.Equal(1, LockerDataContainer.CheckJersey(0));

        Scenes.Load(OnlineMenu.SceneName);
        menu.WaitFor<OnlineMenu>();
        menu.Press(South, South, South, South);
        menu.WaitFor<formationsMenu>();
        Assert.NotEqual(matchData.Instance.homeTeam.country, matchData.Instance.awayTeam.country);
        menu.Press(East, East);
        menu.WaitForMenu();
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void Only_countries_with_points_have_a_medal_in_the_table()
    {
        ServiceSettings.Current.rankingAddress = "ranking.test";
        Http.StandIn = static request => new HttpReply(200, request.Address.Contains("displayRanking") ? "7 1 0 0" : "");
        Open();
        menu.Until(static () => Scenes.Find<rankingListObject>() != null);
        // Other rows may exist, but their medal must be fully transparent. Only country 7, with
        // its one win, shows one.
        Assert.Single(Scenes.FindAll<rankingListObject>(), static row => ScreenLayout.Find<Image>(row.Object, "medal").Color.A > 0);
    }

    [Theory]
    [InlineData("0 results", new int[0])]
    [InlineData("4 0 0 3\n5 0 0 1", new int[0])]
    [InlineData("7 1 0 0\r\n9 0 0 5", new[] { 7 })]
    [InlineData("9 1 0 0\n3  0 3 0\nbroken\n60 9 0 0\n5 2 0 0\n1 0 1 0", new[] { 5, 9, 3 })]
    public void Only_countries_with_points_stand_on_the_podium(string reply, int[] winners)
    {
        rankingOnline.Instance.parseLastScores(reply);
        Assert.Equal(winners, rankingOnline.Instance.LastWinners);
    }

    [Fact]
    public void Requests_are_spelled_and_signed_as_the_services_expect()
    {
        var settings = ServiceSettings.Current;
        settings.rankingAddress = "ranking.test";
        settings.profileAddress = "http://profile.test/v1/";
        settings.webServiceSalt = "pepper";
        var sent = new List<string>();
        Http.StandIn = request =>
        {
            sent.Add(request.Address);
            // The doubled spaces and the "x" test the reading: wins and losses are taken, while
            // draws and coins stay 0, although a 500 follows.
            return new HttpReply(200, " 7  Guest 3 1 x 500");
        };

        var guest = userOnline.Instance;
        guest.StartRoutine(rankingOnline.Instance.PostScores(7, 1, 0, 0));
        // The order here is wins, losses, draws, unlike the call above, where the country is
        // followed by wins, draws and losses. The address below shows 5, 1 and 2 under their
        // names.
        guest.StartRoutine(guest.PostScores(5, 2, 1));
        guest.StartRoutine(guest.PostCoins(-250));
        menu.Seconds(1);

        // A profile request is signed with type and platform id joined to the salt, here -1 and 0.
        // A ranking request is signed with the country id and the salt.
        string identity = "type=-1&platformId=0", hash = "&hash=" + Ciphers.Md5("-10pepper");
        // Three calls lead to four requests, as the profile is also read back. The order counts
        // too, because the lists are compared entry by entry.
        Assert.Equal(
        [
            "http://ranking.test/new/addRanking.php?countryID=7&win=1&draw=0&loose=0&hash=" + Ciphers.Md5("7pepper"),
            $"http://profile.test/v1/adduser.php?{identity}&win=5&draw=1&lose=2{hash}",
            $"http://profile.test/v1/addcoins.php?{identity}&coins=-250{hash}",
            $"http://profile.test/v1/displayuser.php?{identity}{hash}",
        ], sent);
        Assert.Equal((3, 1, 0, 0), (guest.win, guest.lose, guest.draw, guest.coins));
    }
}
