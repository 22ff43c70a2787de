/*
 * Checks GameStats from outside, by comparing it with events. One test plays whole matches and
 * keeps its own count through EventManager.Witness; the others trigger saves, goals and tackles by
 * hand and look at the events, label or mission progress that follow. Clubs change ends at
 * half-time, so a side's index and a club's index agree only in the first half, and several tests
 * exist to tell the two apart.
 */
namespace Sevens.Tests.Match;

/// <summary>Match statistics, power-up meters and commentary events.</summary>
public class GameStatsTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(16)]
    public void Counters_follow_the_clubs_through_a_whole_match(ulong seed)
    {
        var match = TestMatch.Load(seed);
        // The line-ups are copied at the start, because players is indexed by side and the sides
        // swap at half-time.
        var clubs = match.Manager.players.Select(side => side.ToHashSet()).ToArray();
        var counted = new Dictionary<string, int[]>();
        GamePlayer? passer = null;
        // A pass counts only when the next touch comes from the passer's club. The first touch
        // settles it either way, and a new pass before any touch replaces the old passer.
        EventManager.Witness = (name, data) =>
        {
            if (name is "pass" or "lobbing")
            {
                passer = data.gamePlayer;
            }
            else if (name == GameEvents.FirstTimeEnd)
            {
                passer = null; // the whistle ends a pass
            }
            else if (name == "playertouch")
            {
                if (passer != null && ClubOf(passer) == ClubOf(data.gamePlayer!))
                    Count("passes", passer);
                passer = null;
            }
            else if (data.gamePlayer != null)
            {
                // Counts any other event that has a player under its own name; only the names
                // compared below matter.
                Count(name, data.gamePlayer);
            }
        };
        match.Until(() => match.Manager.CurrentState is GameManagerState_End, limit: 400);

        var stats = GameStats.Instance;
        Assert.Equal(Counted("passes"), stats.Passes);
        Assert.Equal(Counted("shoot"), stats.Shots);
        Assert.Equal(Counted("slideTackle"), stats.Tackles);
        Assert.Equal(Counted("pushhit"), stats.Pushes);
        Assert.Equal(Counted("header"), stats.Headers);
        Assert.Equal(Counted("center"), stats.Centers);
        Assert.Equal(Counted("jump"), stats.Jumps);

        int ClubOf(GamePlayer player) => clubs[0].Contains(player) ? 0 : 1;
        // An event that never occurred in this match has no entry and is compared as zero for both
        // clubs.
        int[] Counted(string what) => counted.GetValueOrDefault(what) ?? [0, 0];
        void Count(string what, GamePlayer player)
        {
            if (!counted.TryGetValue(what, out int[]? both))
                counted[what] = both = new int[2];
            both[ClubOf(player)]++;
        }
    }

    /// <summary>
    /// Three saves in a row by one goalkeeper are needed, and a save at the other end or a goal
    /// starts the count anew. Two goals without reply make the match one-sided. In "gGG|g" the last
    /// goal falls at the other end but belongs to the same club, its third. In "gGGGG" the fourth
    /// goal must not bring a second hat-trick.
    /// </summary>
    [Theory]
    // Saves by the left (s) and the right (S) goalkeeper, goals into the left (g) and the right (G) goal, half-time (|) -> what follows
    [InlineData("sss", "goalkeeperImpossible")]
    [InlineData("ssSsss", "goalkeeperImpossible")]
    [InlineData("ssgs", "")]
    [InlineData("GG", "onlyOneTeamIsPlaying")]
    [InlineData("gg", "onlyOneTeamIsPlaying")]
    [InlineData("GgG", "")]
    [InlineData("gGGGG", "hattrick")]
    [InlineData("gGG|g", "hattrick")]
    public void The_crowd_notices_what_is_special(string course, string reaction)
    {
        var match = TestMatch.InOpenPlay();
        match.Freeze();
        match.TouchBall(0);
        // Drops what was raised while the match was being prepared, so that only reactions to the
        // course remain.
        match.Events.Clear();
        foreach (char what in course)
        {
            if (what is 's' or 'S')
                EventManager.TriggerEvent(GameEvents.GoalkeeperClear, match.Player(what == 's' ? 0 : 1, 0));
            else if (what == '|')
                EventManager.TriggerEvent(GameEvents.FirstTimeEnd);
            else
                Score(match, right: what == 'G');
        }

        string[] reactions = ["goalkeeperImpossible", "onlyOneTeamIsPlaying", "hattrick"];
        // The filter keeps order and repetitions, so a reaction raised twice fails as well.
        Assert.Equal(reaction, string.Join(" ", match.Events.Select(told => told.Name).Where(reactions.Contains)));
    }

    /// <summary>
    /// Each saved shot adds 1 to the meter, but 2 for a club that trails by two goals or more. Four
    /// behind, one save gives 2, and the second makes 4, at which the label shows 0 again.
    /// </summary>
    [Theory]
    // goals by which a club trails, its saved shots -> its meter
    [InlineData(0, 2, "2")]
    [InlineData(1, 2, "2")]
    [InlineData(2, 1, "2")]
    [InlineData(4, 1, "2")]
    [InlineData(4, 2, "0")]
    public void Who_trails_charges_faster(int behind, int saves, string shown)
    {
        var match = TestMatch.InOpenPlay();
        match.TouchBall(0);
        // The test supplies its own labels, left and right, before any event can update them.
        // Index 1 is read because the right club concedes the goals and has its shots saved by the
        // left goalkeeper.
        GameStats.Instance.toSuperShootText = [new SceneObject("left").Add<Label>(), new SceneObject("right").Add<Label>()];
        for (int i = 0; i < behind; i++)
            Score(match, right: true);
        for (int i = 0; i < saves; i++)
            EventManager.TriggerEvent(GameEvents.GoalkeeperClear, match.Player(0, 0));

        Assert.Equal(shown, GameStats.Instance.toSuperShootText[1].Text);
    }

    /// <summary>
    /// The ball is put at the end where the goal falls before the manager is told, so that position
    /// and side agree.
    /// </summary>
    private static void Score(TestMatch match, bool right)
    {
        match.Ball.SetPosition(new Vector3(right ? 70 : -70, 0.2f, 0));
        match.Manager.OnGoal(right);
    }

    /// <summary>
    /// The uneven numbers expose a mix-up of sides. The first half has one tackle by his club and
    /// two by the other; after the change of ends his club plays on side 1 - club, so one more is
    /// added and the total is 2. Counting by the old side would give 3.
    /// </summary>
    [Theory]
    [InlineData(matchData.GameMode.quickMatch, 0)]
    [InlineData(matchData.GameMode.quickMatch, 1)]
    [InlineData(matchData.GameMode.challengeReceive, 1)]
    public void Only_the_tackles_of_the_players_club_count_for_his_mission(matchData.GameMode mode, int club)
    {
        var match = TestMatch.Load(home: 1 - club, away: club, settings: data => data.gameMode = mode);
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        // The mission has to be active before the first tackle, or that one would be missed.
        PlayerProgressData.ActiveMission("mission003");

        foreach (int side in new[] { club, 1 - club, 1 - club })
            EventManager.TriggerEvent(GameEvents.Tack, match.Player(side, 3));
        Assert.Equal(1, PlayerProgressData.GetMissionProgress("mission003"));

        match.Manager.StartSecondTime();
        foreach (int side in new[] { 1 - club, club, club })
            EventManager.TriggerEvent(GameEvents.Tack, match.Player(side, 3));
        Assert.Equal(2, PlayerProgressData.GetMissionProgress("mission003"));
    }
}
