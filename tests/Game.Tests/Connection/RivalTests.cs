/*
 * Checks where the rivals of a match come from: pages of other players' profiles, which
 * RivalDirectory cleans and lists, and a queue that hands them out in turn and outlives a restart.
 * Most tests put a page of made-up entries into the directory, then call PrepareMatch or read the
 * list and the queue. Others check the computer players, the letters allowed in names, and answers
 * that come too late.
 */
using System.Text;
using static Sevens.Tests.TestDevices;

namespace Sevens.Tests.Connection;

public sealed class RivalTests : IDisposable
{
    private readonly TestDevices devices = new();

    private static RivalDirectory Rivals => TestDevices.Connection.Rivals;

    public void Dispose() => devices.Dispose();

    /// <summary>
    /// Puts the profile between quotes without escaping those inside, so p0 arrives as
    /// "{"hublineID":"p0"}". The reader has to cope with that form.
    /// </summary>
    private static KvActivePlayerObject Entry(string id, string profile) => new(id, id, id, 0, $"\"{profile}\"");

    private static KvActivePlayerObject[] Page(int count) => [.. Enumerable.Range(0, count).Select(i => Entry($"p{i}", $$"""{"hublineID":"p{{i}}"}"""))];

    [Fact]
    public void Bad_profiles_are_skipped_or_cleaned_and_a_match_starts_against_each_of_the_rest()
    {
        var menu = devices.Start();
        // Sets each int field of a profile to 10000, found by reflection so that new fields are
        // covered, too. It begins with a comma because it follows other fields, and "tiny" turns
        // the same text negative.
        string huge = string.Concat(typeof(PlayerInfoAux).GetFields().Where(field => field.FieldType == typeof(int)).Select(field => $",\"{field.Name}\":10000"));
        Rivals.AddPage(
        [
            Entry("nobody", """{"displayName":"No id"}"""),
            Entry("huge", $$"""{"hublineID":"huge","extraHair":"9999_x_-7","country":"mars"{{huge}}}"""),
            Entry("tiny", $$"""{"hublineID":"tiny","extraHair":null{{huge.Replace("10000", "-10000")}}}"""),
            Entry("long", $$"""{"hublineID":"long","displayName":"{{new string('W', 3000)}}"}"""),
            Entry("markup", """{"hublineID":"markup","displayName":"<size=900>Big\n<sprite=shot>"}"""),
            Entry("thief", """{"hublineID":"long","displayName":"Thief"}"""),
            Entry("broken", """{"hublineID":"broken","""),
            Entry("long", """{"hublineID":"long","displayName":"Twice"}"""),
            Entry(PlayerId, TestDevices.Connection.Cloud.RefreshProfile().ToJson()),
        ]);

        // Left out are the entry without an id, the one whose profile names somebody else's id,
        // the broken one, the second "long" and the player himself.
        Assert.Equal(["huge", "long", "markup", "tiny"], Rivals.availablePlayersToChallenge.Select(rival => rival.hublineID).Order());
        foreach (var rival in Rivals.availablePlayersToChallenge)
        {
            // Long names are cut to 30 characters, and angle brackets and line breaks must be
            // gone, since they would act as markup on the screen.
            Assert.Matches("^[^<>\n]{0,30}$", rival.displayName);
            TestDevices.Connection.opponentInfo = rival;
            TestDevices.Connection.LoadOpponent();
            matchData.Instance.gameMode = matchData.GameMode.challengeReceive;
            matchData.Instance.homeTeam.country = Save.GetCountry();
            var load = Scenes.Load(SoccerIngame.Name);
            menu.Until(() => load.Done);
            menu.Seconds(1);
            Assert.NotNull(SimpleGameManager.Instance);
        }

        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void Each_computer_player_has_an_id_and_a_name_of_his_own_and_cleaning_changes_nothing_of_him()
    {
        Game.Reset();
        var profiles = JsonRecord.Read<Profiles>(Resources.Need<TextFile>("Players/opponents").Text).opponents;
        // Reading turns a missing text into an empty one, so nulls are made equal before the
        // comparison.
        foreach (var profile in profiles)
            Assert.Equal(profile.ToJson().Replace("null", "\"\""), StrangerProfile.Read(profile.ToJson())!.ToJson()); // their file leaves out empty texts

        Assert.Equal(profiles.Count, profiles.DistinctBy(profile => profile.hublineID).Count());
        Assert.Equal(profiles.Count, profiles.DistinctBy(profile => profile.displayName).Count());
        Assert.All(profiles, profile => Assert.InRange(profile.displayName!.Length, 1, 16)); // the room on a plate
    }

    [Fact]
    public void Names_have_all_European_letters_and_none_that_a_font_lacks()
    {
        Game.Reset();
        Font[] fonts = [Resources.Need<Font>("Fonts/shout"), Resources.Need<Font>("Fonts/talk")];
        // Stops before the surrogates, for which the constructor of Rune throws.
        for (char letter = ' '; letter < '\uD800'; letter++)
        {
            bool isDrawn = fonts.All(font => font.Has(new Rune(letter))), isShown = TavrelBack.IsShown(letter);
            // Both directions are checked: a letter that is shown must be in both fonts, and a
            // letter up to ž that both fonts have must be shown. Beyond ž a letter may be left
            // out.
            Assert.True(isDrawn || !isShown, $"{letter} would be a blank.");
            Assert.True(isShown || !isDrawn || !char.IsLetter(letter) || letter > 'ž', $"{letter} is missing.");
        }
    }

    [Fact]
    public void Rivals_come_in_turn_but_never_the_player_or_somebody_in_a_challenge()
    {
        var menu = devices.Start();
        TestDevices.Connection.PrepareMatch(() => { }, null);
        menu.Seconds(1);
        // The first rival gets a challenge, so he must not be chosen again below.
        string busy = TestDevices.Connection.opponentInfo!.hublineID!;
        ChallengeSingleton.GetInstance().CreateChallenge("arg", "col", 1, 0);
        TestDevices.Connection.Cloud.Close(); // 200 uploads would only cost time

        var chosen = new List<string>();
        for (int i = 0; i < 200; i++)
            TestDevices.Connection.PrepareMatch(() => chosen.Add(TestDevices.Connection.opponentInfo!.hublineID!), () => Assert.Fail("No rival."));

        string[] others = [.. Rivals.availablePlayersToChallenge.Select(rival => rival.hublineID!).Except([busy, PlayerId, Rivals.opponentsCache.Peek()!.hublineID!])];
        Assert.Equal(200, chosen.Count);
        // The first round has each of the others once, and after it the same order repeats. With
        // A, B and C the list runs A B C A B C, so without its last three it equals itself without
        // its first three.
        Assert.Equal(others.Order(), chosen.Take(others.Length).Order());
        Assert.Equal(chosen.SkipLast(others.Length), chosen.Skip(others.Length));
    }

    [Theory]
    [InlineData(17, true)]
    [InlineData(18, false)]
    public void A_page_is_fetched_while_fewer_than_18_rivals_are_known(int known, bool fetches)
    {
        var menu = devices.Start();
        Rivals.AddPage(Page(known));
        TestDevices.Connection.GetActivePlayers(_ => { }, null);
        menu.Seconds(1);

        Assert.Equal(fetches, devices.Calls.Contains("GetScorePage"));
    }

    [Fact]
    public void Without_a_free_candidate_the_caller_gets_his_error()
    {
        devices.Start();
        Rivals.AddPage(Page(1));
        // 18 entries are enough to keep a new page from being fetched, but all are the same rival,
        // the one at the front of the queue, so nobody is left to choose.
        Rivals.availablePlayersToChallenge = [.. Enumerable.Repeat(Rivals.opponentsCache.Peek()!, 18)];
        bool failed = false;

        TestDevices.Connection.PrepareMatch(() => { }, () => failed = true);

        Assert.True(failed);
    }

    [Fact]
    public void The_queue_survives_a_restart_and_a_broken_one_starts_empty()
    {
        devices.Start();
        Rivals.AddPage(Page(3));
        string? second = Rivals.opponentsCache.opponents![1].hublineID;
        // Takes the first rival out, so the second must be at the front after the restart.
        Rivals.opponentsCache.GetOpponent();
        devices.Start();
        Assert.Equal(second, Rivals.opponentsCache.Peek()!.hublineID);

        DataFiles.Delete("opponents.json");
        // The JSON breaks off inside the first entry; the start must survive that and leave a
        // queue that gives null.
        DataFiles.Replace("opponents.json", "{\"opponents\":[{");
        devices.Start();
        Assert.Null(Rivals.opponentsCache.GetOpponent());
    }

    private sealed class Profiles
    {
        public List<PlayerInfoAux> opponents = [];
    }

    [Theory]
    [InlineData("screen_world_tour", "play")]
    [InlineData("screen_challenge", "challenge/new")]
    public void A_rival_who_comes_after_the_player_has_left_does_not_replace_the_next_one(string screen, string button)
    {
        var menu = devices.Start();
        menu.Load(screen);
        menu.Seconds(1);
        // The answer takes 5 seconds, long enough to leave the page first. The 8 seconds below let
        // it arrive, and by then it may change neither the page nor the next rival nor his
        // country.
        Back.Faults.LateSeconds = 5;
        menu.Choose(button);
        menu.Press(PadButton.East);
        Assert.Equal("screen_start", menu.Screen);

        var next = new PlayerInfoAux { displayName = "Bea" };
        TestDevices.Connection.opponentInfo = next;
        var country = matchData.Instance.awayTeam.country = ScriptableCountry.All[7];
        menu.Seconds(8);

        Assert.Equal(("screen_start", next, country), (menu.Screen, TestDevices.Connection.opponentInfo, matchData.Instance.awayTeam.country));
    }

    /// <summary>
    /// Opening the league must send a score, because rivals are fetched from the pages of scores.
    /// </summary>
    [Fact]
    public void Whoever_opens_the_leagues_can_be_a_rival_of_others()
    {
        var menu = devices.Start();
        menu.Load("screen_start");
        menu.Choose("menu/league");
        Assert.Contains("AddScore", devices.Calls);
    }
}
