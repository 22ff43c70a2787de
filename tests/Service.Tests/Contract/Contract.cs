/*
 * Holds the cases for accounts, limits, cloud data, scores, the catalogue and the web services,
 * and declares the callers that all cases share. The requests of ana and bo carry their sessions
 * and those of nobody carry none, which suits the requests that work without a login. All three
 * work on the bench's clock, so a case can step to the second where a rule changes. Cases often
 * try the refused request first and then show that nothing was stored.
 */
using static Sevens.ServiceTests.Caller;

namespace Sevens.ServiceTests;

/// <summary>The contract table: what every <see cref="IBackendService"/> must do. Each public method is a case, and begins with two new players.</summary>
internal sealed partial class Contract(Bench bench, Caller nobody, Caller ana, Caller bo)
{
    /// <summary>
    /// Mixes quotes, SQL, parameter names, wildcards, a backslash, markup, an emoji and a line
    /// break, so a layer that fails to escape any of them changes the text.
    /// </summary>
    private const string Nasty = "'\"; DROP TABLE players;-- @player @list \\ %_ <b> ñ 😀\n";
    /// <summary>
    /// Kept apart from Nasty because registered names have stricter rules: 30 bytes at most, and no
    /// underscore or angle bracket.
    /// </summary>
    private const string Quotes = "'\"; DROP TABLE players;--";

    // ---- accounts and sessions

    public async Task Without_a_good_session_nothing_but_the_ways_in_answers()
    {
        // Some of these carry ids that do not exist. The answer still has to be NoSession, so the
        // session is checked before the content.
        IRequest[] guarded =
        [
            new GetPlayerDetailsRequest(), new SetPlayerDetailsRequest("a", "a"), new GetNewsRequest(),
            new GetPlayerDataRequest(["Progress"]), new SetPlayerDataRequest("Progress", "x"), new GetPlayersDataRequest("Customization", [ana.Id]),
            new GetFriendsDataRequest("Customization"), new RunScriptRequest("REGISTER_PURCHASE_ANDROID", []), new CallWebServiceRequest("displayusers.php"),
            new CreateMatchRequest(Challenge, bo.Id, "{}"), new GetPlayerMatchesRequest(), new GetMatchRequest("m"), new SubmitTurnRequest("m", "{}"),
            new AddScoreRequest(Challenge, 1, null), new GetScorePageRequest(Challenge, 1), new GetScoresOfPlayersRequest(Challenge, []),
            new GetMetadataDefinitionsRequest(), new GetCustomDefinitionsRequest("GAME_CONFIG"),
            new SignOutRequest("t"), new LinkRequest("t"), new GetFriendsRequest(),
        ];
        // A session lasts 30 days from its login. It still works one second before the end, and
        // that use does not prolong it, since ana is refused with the others one second later.
        bench.Now += TimeSpan.FromDays(30) - TimeSpan.FromSeconds(1);
        await ana.News();
        bench.Now += TimeSpan.FromSeconds(1);

        // No session, SQL in its place, a secret in its place, and a session that has run out.
        foreach (var caller in new[] { nobody, nobody with { Session = "' OR '1'='1" }, nobody with { Session = ana.Secret }, ana })
        {
            foreach (var request in guarded)
                await caller.Refused(NoSession, request);
        }

        await (await ana.LoggedInAgain()).News();
    }

    public async Task Only_the_right_secret_logs_in_and_an_unknown_id_looks_the_same()
    {
        var again = await ana.LoggedInAgain();

        Assert.Equal(new PlayerName(ana.Id, "Ana_1", "Ana"), (await again.Ask(new GetPlayerDetailsRequest())).Player);
        Assert.Matches("^[A-Za-z0-9]{32}$", ana.Secret);
        await ana.News(); // the first session goes on
        var wrong = await nobody.Refused(WrongSecret, new LogInRequest(ana.Id, bo.Secret));
        // An unknown id, an empty secret, SQL and a computer player all have to give the very same
        // error as a wrong secret, so the reply does not tell which ids exist.
        foreach (var (id, secret) in new[] { ("unknown", ana.Secret), (ana.Id, ""), (Nasty, Nasty), ("local-01", "") })
            Assert.Equal(wrong, await nobody.Refused(WrongSecret, new LogInRequest(id, secret)));
        await nobody.Refused(MethodDisabled, new CustomLogInRequest("APPLE_LOGIN", new JsonObject { ["LoginID"] = "1" }, CreatePlayer: true));
    }

    public async Task The_server_information_tells_the_time_to_anybody()
    {
        var values = (await nobody.Ask(new GetServerInformationRequest())).Values;

        // 1767268800000 is the bench's start, 1 January 2026 at 12:00 UTC, in Unix milliseconds.
        // The 720 minutes are the twelve hours that a rival has for his answer.
        Assert.Equal((1767268800000, 30000, 720), ((long)values["server_time_ms"]!, (int)values["num_scores"]!, (int)values["challenge_timeout_minutes"]!));
        Assert.Equal(1767268800000, (await ana.Ask(new GetNewsRequest())).ServerTime);
    }

    // ---- texts and limits

    public async Task Quotes_and_SQL_come_back_as_they_were_sent()
    {
        // A display name may have 50 bytes and Nasty is longer, so it is cut before the markup.
        // The user name may have 70 and takes the whole text.
        string name = Nasty[..45];
        var odd = await nobody.NewPlayer(name);
        await ana.Ask(new SetPlayerDetailsRequest(Nasty, name));
        await ana.Ask(new SetPlayerDataRequest(name, Nasty));
        await ana.Ask(new AddScoreRequest(Challenge, 1, Nasty));
        await odd.Ask(new LinkRequest((await nobody.Ask(new RegisterNameRequest(Quotes, Nasty))).Access!.Token));
        var match = await ana.Dare(odd.Id, Nasty);

        Assert.Equal((new PlayerName(ana.Id, Nasty, name), name, Nasty), (match.Creator, match.Rival.DisplayName, (string?)match.StateData));
        Assert.Equal(Nasty, await ana.Cloud(name));
        // The unknown id is left out rather than refused, so one entry remains.
        Assert.Equal(Nasty, (string?)(await bo.Ask(new GetScoresOfPlayersRequest(Challenge, [Nasty, ana.Id]))).Entries.Single().Data);
        Assert.Equal(Quotes, (await nobody.Ask(new SignInRequest(Quotes, Nasty))).Access!.Account.Name);
        Assert.Empty((await bo.Ask(new GetPlayersDataRequest("Customization", [Nasty]))).Values);
        Assert.Empty((await bo.Ask(new GetCustomDefinitionsRequest(Nasty, Nasty))).Items);
        // With the condition pasted into a query, these ids would match every row; as plain values
        // they match none.
        await bo.Refused(InvalidRequest, new GetMatchRequest("' OR ''='"));
        await bo.Refused(SocialTokenInvalid, new LinkRequest("' OR ''='"));
    }

    public async Task Each_limit_is_reached_and_not_passed()
    {
        static string Letters(int count) => new('a', count);
        // Ids of players who don't exist, since only their number matters here.
        static string[] Ids(int count) => [.. Enumerable.Range(0, count).Select(i => $"id{i}")];
        (int Most, Func<int, IRequest> Request)[] limits =
        [
            (50, n => new CreatePlayerRequest("a", Letters(n))),
            (70, n => new CreatePlayerRequest(Letters(n), "a")),
            (50, n => new SetPlayerDetailsRequest("a", Letters(n))),
            (70, n => new SetPlayerDetailsRequest(Letters(n), "a")),
            (30, n => new RegisterNameRequest(Letters(n), "password")),
            (4096, n => new AddScoreRequest(Challenge, 1, Letters(n))),
            (4096, n => new SetPlayerDataRequest("Customization", Letters(n))),
            (131072, n => new SetPlayerDataRequest("Progress", Letters(n))),
            (65536, n => new SetPlayerDataRequest("Progress", new string('ñ', n))), // sizes count bytes
            (8192, n => new CreateMatchRequest(Challenge, bo.Id, Letters(n))),
            (50, n => new GetPlayerDataRequest(Ids(n))),
            (50, n => new GetPlayersDataRequest("Customization", Ids(n))),
            (50, n => new GetScoresOfPlayersRequest(Challenge, Ids(n))),
        ];
        foreach (var (most, request) in limits)
        {
            // One too many goes first and then the exact limit, so the accepted request also shows
            // that the refused one did no harm. For 131072 letters, 131073 is refused.
            await ana.Refused(InvalidRequest, request(most + 1));
            Assert.Null((await ana.Service.Send(request(most), ana.Session)).Error);
        }

        await ana.Refused(InvalidRequest, new SetPlayerDataRequest("Progress", Letters(1_000_000)));
        // Uses the match that the CreateMatchRequest entry above has left open for bo.
        await bo.Refused(InvalidRequest, new SubmitTurnRequest((await bo.Matches())[0].Id, Letters(8193)));
        for (int i = 0; i < 16; i++)
            await bo.Ask(new SetPlayerDataRequest($"key{i}", "x"));
        // A player has sixteen keys at most. The seventeenth is refused, but the limit does not
        // stop him from writing to one he already has.
        await bo.Refused(InvalidRequest, new SetPlayerDataRequest("key16", "x"));
        await bo.Ask(new SetPlayerDataRequest("key3", "still writable"));
    }

    public async Task Text_that_the_databases_would_change_is_refused()
    {
        // PostgreSQL text can't hold a NUL, and half a surrogate pair has no UTF-8 form, so
        // neither would come back as it was sent. The fourth text has both halves, in the wrong
        // order.
        foreach (string bad in new[] { "a\0b", "a\uD83D", "\uDE00a", "\uDE00\uD83D", null! })
        {
            await ana.Refused(InvalidRequest, new CreatePlayerRequest("a", bad));
            await ana.Refused(InvalidRequest, new SetPlayerDataRequest("Progress", bad));
            // One bad key refuses the whole request, the good key included.
            await ana.Refused(InvalidRequest, new GetPlayerDataRequest(["Progress", bad]));
        }

        // The value has to be text; a JSON object is refused even though it could be written as
        // text.
        await ana.Refused(InvalidRequest, new SetPlayerDataRequest("Progress", new JsonObject { ["coins"] = 1 }));
        Assert.Null(await ana.Cloud("Progress"));
    }

    // ---- cloud data

    public async Task Progress_that_the_caller_has_not_seen_is_not_overwritten()
    {
        string first = SetPlayerDataRequest.HashOf("first"), second = SetPlayerDataRequest.HashOf("second");
        // BuildsOn lists the hashes of the progress that the caller knows. An empty list claims
        // that there is none yet, which is true here.
        await ana.Ask(new SetPlayerDataRequest("Progress", "first", BuildsOn: []));
        await ana.Ask(new SetPlayerDataRequest("Progress", "second", BuildsOn: [first]));

        // Another machine, which knows only the first. Its profile must not go ahead of its progress.
        await ana.Refused(InvalidRequest, new SetPlayerDataRequest("Progress", "other", BuildsOn: [first]));
        // Customization has no value yet, but the hashes are compared with the stored Progress,
        // which is now the second.
        await ana.Refused(InvalidRequest, new SetPlayerDataRequest("Customization", "other", BuildsOn: [first]));
        Assert.Equal(("second", null), (await ana.Cloud("Progress"), await ana.Cloud("Customization")));

        // One matching hash is enough, so a caller may list everything he has seen.
        await ana.Ask(new SetPlayerDataRequest("Customization", "look", BuildsOn: [first, second]));
        // Without BuildsOn nothing is compared, and the value is replaced in any case.
        await ana.Ask(new SetPlayerDataRequest("Progress", "from an older game"));
        Assert.Equal("from an older game", await ana.Cloud("Progress"));
    }

    public async Task Of_other_players_only_the_profile_can_be_read()
    {
        await ana.Ask(new SetPlayerDataRequest("Progress", "old"));
        await ana.Ask(new SetPlayerDataRequest("Progress", """{ "coins": 1.0 }"""));
        await ana.Ask(new SetPlayerDataRequest("Customization", ""));

        var own = await ana.Ask(new GetPlayerDataRequest(["Progress", "Missing", "Customization", "Progress"]));
        var others = await bo.Ask(new GetPlayersDataRequest("Customization", ["local-02", bo.Id, ana.Id]));

        // The text comes back unchanged, with its spaces and the 1.0. A missing key is left out, a
        // key asked for twice is answered once, and an empty value still counts as a value.
        Assert.Equal([("Progress", """{ "coins": 1.0 }"""), ("Customization", "")], own.Values.Select(it => (it.Key, (string)it.Value!)));
        // Bo has stored no profile and is left out; the others keep the order of the request.
        Assert.Equal(["local-02", ana.Id], others.Values.Select(it => it.PlayerId));
        Assert.Null(await bo.Cloud("Progress"));
        Assert.Empty((await bo.Ask(new GetPlayersDataRequest("Customization", []))).Values);
        await bo.Refused(InvalidRequest, new GetPlayersDataRequest("Progress", [ana.Id]));
        await bo.Refused(InvalidRequest, new GetFriendsDataRequest("Progress"));
    }

    public async Task A_purchase_is_listed_once_however_often_it_is_registered()
    {
        static RunScriptRequest Purchase(string id) => new("REGISTER_PURCHASE_ANDROID", new JsonObject { ["transaction_id"] = id, ["product_id"] = "p\"1" });

        // Four at once with the same id: a list that is read and written back without a lock could
        // gain doubles or lose an entry.
        await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => Task.Run(() => ana.Ask(Purchase("t1")))));
        await ana.Ask(Purchase("t2"));

        // The list is kept as text under a cloud key of the player, in the order of registration.
        Assert.Equal("""{"purchases":[{"transaction_id":"t1","product_id":"p\"1"},{"transaction_id":"t2","product_id":"p\"1"}]}""",
            await ana.Cloud("AndroidPurchasesMade"));
        await ana.Refused(InvalidRequest, Purchase(""));
        await ana.Refused(InvalidRequest, Purchase("t3") with { Script = "OTHER" });
    }

    // ---- board and catalogue

    public async Task No_page_is_short_and_everybody_is_on_one()
    {
        var expected = bench.Settings.ComputerPlayers.Select(player => player.Id).ToHashSet();
        foreach (int people in new[] { 0, 5, 200 })
        {
            // The numbers are totals and not additions: the board holds at least 82, then 87, then
            // 282 players, since expected already contains the computer players.
            while (expected.Count < 82 + people)
            {
                var person = await nobody.NewPlayer();
                // Scores run only from 1 to 7, so many players tie. Their order has to be the same
                // on each request, or somebody would fall between two pages.
                await person.Ask(new AddScoreRequest(Challenge, 1 + expected.Count % 7, "{}"));
                expected.Add(person.Id);
            }

            var seen = new HashSet<string>();
            // Fifteen pages have room for 300, enough for all 282. The two far pages lie beyond
            // the last player and still have to be full.
            foreach (int page in Enumerable.Range(1, 15).Append(1498).Append(int.MaxValue))
            {
                var ids = (await ana.Ask(new GetScorePageRequest(Challenge, page))).Entries.Select(entry => entry.Player.Id).ToHashSet();
                // The ids are in a set, so 20 also means that nobody stands on a page twice.
                Assert.Equal(20, ids.Count);
                seen.UnionWith(ids);
            }

            Assert.Equal(expected, seen);
        }
    }

    public async Task A_new_score_replaces_the_old_and_the_highest_stands_first()
    {
        await ana.Ask(new AddScoreRequest(Challenge, 9, "first"));
        await bo.Ask(new AddScoreRequest(Challenge, 7, null));
        await ana.Ask(new AddScoreRequest(Challenge, 5, "second"));

        var top = (await ana.Ask(new GetScorePageRequest(Challenge, 1))).Entries.Take(2);

        // Ana's 9 is gone although it was higher: the last score counts, not the best.
        Assert.Equal([("Bo", 7, null), ("Ana", 5, "second")], top.Select(it => (it.Player.DisplayName, it.Score, (string?)it.Data)));
        await ana.Refused(InvalidRequest, new GetScorePageRequest(Challenge, 0));
        await ana.Refused(InvalidRequest, new AddScoreRequest("OTHER", 1, null));
    }

    public async Task The_catalogue_answers_all_or_one()
    {
        var config = (await ana.Ask(new GetCustomDefinitionsRequest("GAME_CONFIG"))).Items.Single();

        Assert.IsType<JsonObject>(config.Data);
        Assert.Single((await ana.Ask(new GetCustomDefinitionsRequest("GAME_CONFIG", config.Key))).Items);
        Assert.NotEmpty((await ana.Ask(new GetMetadataDefinitionsRequest())).Items);
        // An unknown type gives an empty list and no refusal.
        Assert.Empty((await ana.Ask(new GetMetadataDefinitionsRequest("other"))).Items);
    }

    // ---- the two web services

    public async Task A_result_counts_for_its_country_in_its_week()
    {
        // Each line is a country id followed by its numbers, so the id becomes the key. A page
        // without results is no such table and has to be read as plain text.
        async Task<Dictionary<int, int[]>> Table(string page) => (await ana.Web($"/new/{page}.php")).Split('\n')
            .Select(line => Array.ConvertAll(line.Split(' '), int.Parse)).ToDictionary(line => line[0], line => line[1..]);

        // The last second of the week, so that a single second starts the next one.
        bench.Now = new DateTime(2026, 1, 4, 23, 59, 59, DateTimeKind.Utc); // Sunday
        int week = int.Parse(await ana.Web("/new/displayLastWeekNumber.php"));
        var before = await Table("displayRanking");
        await ana.Web("/new/addRanking.php?countryID=7&win=1&draw=0&loose=0&hash=any");
        await bo.Web("/new/addRanking.php?countryID=7&win=0&draw=0&loose=1&hash=");
        var after = await Table("displayRanking");

        // Compared with the numbers before, as a country's row need not start at zero. The win
        // adds one to the first column and the defeat one to the third.
        Assert.Equal([before[7][0] + 1, before[7][1], before[7][2] + 1], after[7]);
        Assert.Equal(bench.Settings.Config.CountryIds, after.Keys);
        Assert.Equal(before[8], after[8]);
        // The four numbers are days, hours, minutes and seconds: one second is left here, and
        // seven full days after the next step.
        Assert.Equal("+ 0 0 0 1", await ana.Web("/new/rankingRemainingTime.php"));

        bench.Now += TimeSpan.FromSeconds(1);
        Assert.Equal(($"{week + 1}", "0 results", "+ 7 0 0 0"),
            (await ana.Web("/new/displayLastWeekNumber.php"), await ana.Web("/new/displayRanking.php"), await ana.Web("/new/rankingRemainingTime.php")));
        // The closed week moves to the last ranking unchanged, while the new one starts empty.
        Assert.Equal(after, await Table("displayLastRanking"));
    }

    public async Task A_post_holds_one_result_and_the_guest_is_always_new()
    {
        // In the second query the numbers add up to one, 2 - 1 + 0, so checking the sum alone
        // would let it pass.
        foreach (string query in new[] { "countryID=7&win=2&draw=0&loose=0", "countryID=7&win=2&draw=-1&loose=0", "countryID=7&win=0&draw=0&loose=0",
            "countryID=999&win=1&draw=0&loose=0", "countryID=7;--&win=1", "" })
            await ana.Refused(InvalidRequest, new CallWebServiceRequest("/new/addRanking.php?" + query));
        await ana.Refused(InvalidRequest, new CallWebServiceRequest("/../service.json"));
        // The request is accepted, but the guest's row below still shows only zeros.
        await ana.Web("addcoins.php?type=-1&platformId=0&coins=1000&hash=any");

        Assert.Equal("0 Guest 0 0 0 0", await ana.Web("displayuser.php?type=-1&platformId=0&hash=any"));
    }
}
