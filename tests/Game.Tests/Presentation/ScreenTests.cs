/*
 * Compares the displays in the stadium and on the screen with the state of the match: score,
 * clock, goal minute, flags, names, shot signs and the goalkeeper's countdown. Tests either load a
 * whole match or start in open play, bring about the event in question and read the texts, sprites
 * and colours. Several of them cross half-time or swap home and away, because the displays must
 * then stay with the club while sides and indexes change. TextsOf and PictureOf look up the
 * stadium's boards by tag.
 */
namespace Sevens.Tests.Presentation;

public sealed class ScreenTests
{
    [Fact]
    public void Score_and_clock_are_right_all_through_the_match()
    {
        var match = TestMatch.Load();
        match.Steps(20);
        var shown = new List<string>();
        var hud = match.Manager.hudManager;
        var manager = match.Manager;
        // The events already checked, the goals reported here, and the last clock reading in
        // seconds.
        int told = 0, goals = 0, clock = 0;
        while (manager.CurrentState is not GameManagerState_End)
        {
            match.Steps(1);
            // Minutes and seconds, where the minutes run on past 59. From 44:59 to 45:00 the total
            // goes from 2699 to 2700, a difference of 1.
            int[] time = [.. hud.clockText.Text.Split(':').Select(int.Parse)];
            Assert.InRange(60 * time[0] + time[1] - clock, 0, 2); // it never jumps
            clock = 60 * time[0] + time[1];
            // Reports one goal per half, both at the right end. As the clubs change ends, each
            // gets one of them.
            if (manager.CurrentState is GameManagerState_PlayOn && goals < (manager.isSecondTime ? 2 : 1))
            {
                goals++;
                match.TouchBall(0);
                match.Report("GoalRight");
            }

            // One step can add several events or none, so the list is worked off from where the
            // last round stopped.
            for (; told < match.Events.Count; told++)
            {
                switch (match.Events[told].Name)
                {
                    case "goal":
                        // The displays put home first, and its goals are in score[1], hence the
                        // reversed indexes.
                        Assert.Equal([manager.score[1].ToString(), manager.score[0].ToString()], ScoreScreen());
                        Assert.Equal([manager.score[1].ToString(), manager.score[0].ToString()], [hud.teamScore.Text, hud.teamScore2.Text]);
                        break;
                    case "firsttimeend" or "timeend":
                        shown.Add(hud.clockText.Text);
                        break;
                }
            }
        }

        Assert.True(manager.score.Min() > 0, "Each club should have scored at the right end, one in each half.");
        // The clock must stop at the exact end of each half. With 180 s of additional time the
        // second text is 93:00.
        Assert.Equal(["45:00", $"{90 + manager.aditionalTime / 60}:00"], shown);
    }

    /// <summary>
    /// A minute counts from its beginning, so the whole minutes passed plus one are shown: 2699 s
    /// are 44 full minutes and give 45'. By that rule 2700 would already give 46', which is why it
    /// has its own case.
    /// </summary>
    [Theory]
    [InlineData(0, "1'")]
    [InlineData(2699, "45'")]
    [InlineData(2700, "45'")] // the clock stands during the last attack
    [InlineData(2701, "46'")]
    public void The_minute_of_a_goal_is_the_one_that_is_being_played(float time, string minute)
    {
        var match = TestMatch.InOpenPlay();
        match.TouchBall(0);
        // Must be set before the goal is reported, as the sign takes its minute from it.
        match.Manager.gameTime = time;
        match.Report("GoalRight");
        Assert.StartsWith(minute, Scenes.Find<UIEffects>()!.scorersMoment.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void Flags_and_names_follow_the_teams_when_home_and_away_change_places()
    {
        var match = TestMatch.Load(settings: settings => settings.gameMode = matchData.GameMode.challengeReceive);
        match.Seconds(1);
        // In this mode the clubs change places, so the one stored as the away team is expected at
        // home.
        var home = matchData.Instance.awayTeam.country!;
        var away = matchData.Instance.homeTeam.country!;
        Assert.Same(home.uiFlag, match.Manager.hudManager.flag.Sprite);
        Assert.Same(home.banderaStadium, PictureOf("stadiumFlagHome"));
        Assert.Same(away.banderaStadiumLargas, PictureOf("stadiumFlagAwayLong"));
        Assert.Equal(home.shortName.ToUpperInvariant(), TextsOf(stadiumResult.Type.name)[0]);
        var names = Scenes.FindAll<stadiumResult>().Where(static text => text.selectedType == stadiumResult.Type.name).OrderBy(static text => text.selectedTeam);
        // A club's name can hang on several boards. Distinct reduces them to one colour per club,
        // and a board in a wrong colour would add an entry or upset the order.
        var colors = names.Select(static text => text.Object.Get<MeshRenderer>()!.Materials[0]!.Color).Distinct();
        Assert.Equal([match.Manager.hudManager.plate.Color, match.Manager.hudManager.plate2.Color], colors);
    }

    [Fact]
    public void Name_plates_and_their_signs_stay_on_the_side_of_their_club()
    {
        var match = TestMatch.InOpenPlay(home: 1);
        match.Steps(2);
        var plates = match.Manager.hudManager.people;
        var signs = Scenes.Find<UIEffects>()!;
        Assert.True(plates[0].ScreenCenter.X < plates[4].ScreenCenter.X);
        Assert.Equal((true, false), SignsOfShot(side: 0));

        // The change of ends swaps the plates from left to right, and the home sign must now
        // answer to a shot by side 1 instead of side 0.
        match.Manager.StartSecondTime();
        match.Steps(2);

        Assert.True(plates[0].ScreenCenter.X > plates[4].ScreenCenter.X);
        Assert.Equal((true, false), SignsOfShot(side: 1));

        (bool Home, bool Away) SignsOfShot(int side)
        {
            EventManager.TriggerEvent(GameEvents.Shoot, match.Player(side, 3));
            match.Steps(1);
            var shown = (signs.shootHomeSprite.Enabled, signs.shootAwaySprite.Enabled);
            // The signs are read one step after the shot; this second lets them run their course
            // before the next call.
            match.Seconds(1);
            return shown;
        }
    }

    [Fact]
    public void At_a_throw_in_each_of_two_friends_reads_the_name_of_his_own_man()
    {
        var match = TestMatch.InOpenPlay(home: 2);
        match.TouchBall(1);
        match.SendBallOver("Lateral");
        match.Until(() => match.Manager.players[0].Any(static player => player.CurrentState is GamePlayerState_Lateral));
        match.Steps(2);
        // The first two labels belong to the two inputs in order, whichever of their men takes the
        // throw.
        Assert.Equal([match.DrivenBy(0)!.playerName, match.DrivenBy(1)!.playerName], match.Manager.UiNames.Take(2).Select(static label => label.Text));
    }

    [Theory]
    [InlineData(matchData.GameMode.quickMatch, 1)]
    [InlineData(matchData.GameMode.quickMatch, 2)]
    [InlineData(matchData.GameMode.challengeReceive, 2)] // begins with the second half
    public void A_goalkeeper_who_holds_the_ball_sees_his_seconds_beside_his_club(matchData.GameMode mode, int half)
    {
        var match = TestMatch.Load(home: 1, settings: data => data.gameMode = mode);
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        match.Tap(0, "pass");
        match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn);
        // A quick match has to be taken to half-time by force; the other mode is already in its
        // second half here.
        if (!match.Manager.isSecondTime && half == 2)
        {
            match.Manager.SetState<GameManagerState_FirstTimeEnd>(null);
            match.Until(() => match.Manager is { isSecondTime: true, CurrentState: GameManagerState_PlayOn });
        }

        // The team is asked from the man he drives now, since its index can differ between the
        // halves.
        var keeper = match.Player(match.DrivenBy(0)!.team, 0);
        match.GiveIntoHands(keeper);
        match.Seconds(1.7f);

        var sign = Assert.Single(Scenes.Find<HoldTimer>()!.signs, static sign => sign.Shown);
        Assert.Equal("3", ScreenLayout.Find<Label>(sign, "seconds").Text);
    }

    /// <summary>The stadium scoreboard's goals: home, then away.</summary>
    private static string[] ScoreScreen() => TextsOf(stadiumResult.Type.points);

    private static string[] TextsOf(stadiumResult.Type type)
    {
        var texts = new List<SceneObject>();
        Scenes.FindAllByTag("stadiumResults", texts);
        var marked = texts.Where(text => text.Get<stadiumResult>()!.selectedType == type).OrderBy(text => text.Get<stadiumResult>()!.selectedTeam);
        // The scoreboard may repeat a text, so the first one per team is kept. Sorted by team,
        // this yields home at 0 and away at 1.
        return [.. marked.DistinctBy(text => text.Get<stadiumResult>()!.selectedTeam).Select(text => text.Get<TextRenderer>()!.Text)];
    }

    private static Texture? PictureOf(string tag) => Scenes.FindByTag(tag)!.Get<MeshRenderer>()!.Materials[0]!.Picture;
}
