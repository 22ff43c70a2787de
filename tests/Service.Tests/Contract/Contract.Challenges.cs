/*
 * Contract cases for matches between two players: creating, answering, listing, timing out, and
 * the computer players who answer by themselves. Most cases follow one pattern: ana dares bo,
 * bench.Now moves on, and then state, list and news counter are compared for both sides. The
 * bounds they fix are 12 hours for an answer, ten open challenges and twenty received matches in a
 * list. Requests sent in parallel check that each of these rules also holds under a race.
 */
using static Sevens.Service.MatchView;
using static Sevens.ServiceTests.Caller;

namespace Sevens.ServiceTests;

internal sealed partial class Contract
{
    /// <summary>
    /// The scores are plain numbers, which a computer player has to read, while challengerData is
    /// JSON inside a string, with escaped quotes and a letter outside ASCII. It has to come back
    /// character for character.
    /// </summary>
    private const string FirstHalf = """{"scoreChallenger":2,"scoreChallenged":1,"challengerData":"{\"displayName\":\"Aña\"}"}""";

    public async Task A_challenge_goes_there_and_back()
    {
        var sent = await ana.Dare(bo.Id, FirstHalf);
        bench.Now += TimeSpan.FromHours(1);
        var received = (await bo.Matches()).Single();

        Assert.Equal((sent.Id, InProgress, 1, ana.Id, bo.Id, FirstHalf),
            (received.Id, received.State, received.TurnNumber, received.Creator.Id, received.Rival.Id, (string?)received.StateData));
        // One of the twelve hours has passed, so 11 * 3600 = 39600 seconds are left.
        Assert.Equal(new OpenTurn(bo.Id, 11 * 3600, sent.Created.AddHours(12)), received.Turn);
        // News counts what the other side did: the challenge counts for bo, and below his answer
        // counts for ana, while his own counter stays at 1.
        Assert.Equal((0, 1), (await ana.News(), await bo.News()));

        await bo.Ask(new SubmitTurnRequest(sent.Id, "end", Completed: true, "outcome"));
        var ended = (await ana.Matches()).Single();

        Assert.Equal((Completed, 2, ana.Id, "end", "outcome", null),
            (ended.State, ended.TurnNumber, ended.Creator.Id, (string?)ended.StateData, (string?)ended.OutcomeData, ended.Turn));
        Assert.Equal((1, 1), (await ana.News(), await bo.News()));
        Assert.Equal(1, (await nobody.Ask(new LogInRequest(ana.Id, ana.Secret))).News);
        Assert.Empty(await bo.Matches());
        Assert.Single(await ana.Matches()); // listing it is not fetching it
        await ana.Ask(new GetMatchRequest(sent.Id));
        Assert.Empty(await ana.Matches());
    }

    public async Task A_match_belongs_to_its_two_players_and_its_turn_to_the_rival()
    {
        var cy = await nobody.NewPlayer("Cy");
        var match = await ana.Dare(bo.Id);

        Assert.Empty(await cy.Matches());
        // Both refusals have to be equal, so a stranger can't tell an existing match from one that
        // does not exist.
        Assert.Equal(await cy.Refused(InvalidRequest, new GetMatchRequest("none")), await cy.Refused(InvalidRequest, new GetMatchRequest(match.Id)));
        await cy.Refused(InvalidRequest, new SubmitTurnRequest(match.Id, "{}"));
        await ana.Refused(InvalidRequest, new SubmitTurnRequest(match.Id, "{}"));
        await ana.Refused(InvalidRequest, new CreateMatchRequest(Challenge, ana.Id, "{}"));
        await ana.Refused(InvalidRequest, new CreateMatchRequest(Challenge, "unknown", "{}"));
        await ana.Refused(InvalidRequest, new CreateMatchRequest("OTHER", bo.Id, "{}"));
        // None of the refused requests may leave a trace: the match is still open, and it is the
        // only one. Fetching an open match does not take it off the list either.
        Assert.Equal(InProgress, (await bo.Ask(new GetMatchRequest(match.Id))).State);
        Assert.Single(await bo.Matches());
    }

    public async Task A_create_or_submit_sent_twice_counts_once()
    {
        var twins = await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => Task.Run(() => ana.Dare(bo.Id, "half"))));
        string id = twins.Select(match => match.Id).Distinct().Single();
        await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => Task.Run(() => bo.Ask(new SubmitTurnRequest(id, "end", true, "end")))));
        // Past the twelve hours, so the repeats below have to be recognized by what is stored and
        // not be refused as late. The repeated challenge returns the completed match instead of
        // opening a second one.
        bench.Now += TimeSpan.FromDays(1);

        await bo.Ask(new SubmitTurnRequest(id, "end", true, "end"));
        var again = await ana.Dare(bo.Id, "half");

        Assert.Equal((id, Completed, "end"), (again.Id, again.State, (string?)again.StateData));
        Assert.Equal((1, 1), (await ana.News(), await bo.News()));
        Assert.Single(await ana.Matches());
    }

    public Task Of_eight_different_answers_one_wins() => EightAnswers(ana, bo, bo);

    public async Task Ten_challenges_can_be_open_even_when_sent_all_at_once()
    {
        // Both ways at once: on PostgreSQL that would deadlock if the two players' rows were locked in different orders.
        var replies = await Task.WhenAll(Enumerable.Range(0, 24).Select(i => Task.Run(() =>
            ana.Service.Send(new CreateMatchRequest(Challenge, i % 2 == 0 ? bo.Id : ana.Id, $"{i}"), i % 2 == 0 ? ana.Session : bo.Session))));

        // Twelve go each way and ten of each are accepted, which leaves 2 + 2 = 4 refusals. Every
        // state is a different text, so none of them passes as a repeat of another.
        Assert.Equal([InvalidRequest, InvalidRequest, InvalidRequest, InvalidRequest], replies.Select(reply => reply.Error?.Code).OfType<int>());
        // An answered match frees a place, so ana's next challenge is accepted.
        await bo.Ask(new SubmitTurnRequest((await ana.Matches()).First(match => match.Creator.Id == ana.Id).Id, "end"));
        await ana.Dare(bo.Id, "one more");
    }

    public async Task The_list_holds_twenty_of_each_kind_and_nobody_can_crowd_out_another()
    {
        Caller[] others = [await nobody.NewPlayer(), await nobody.NewPlayer(), bo];
        await ana.Dare(bo.Id, "sent");
        for (int i = 0; i < 21; i++)
        {
            bench.Now += TimeSpan.FromSeconds(1);
            // i / 10 gives 0 to 9 to the first stranger, 10 to 19 to the second and 20 to bo. The
            // clock moves before each one, so no two have the same age.
            await others[i / 10].Dare(ana.Id, $"{i}");
        }

        // Everybody's first, then everybody's second: only the last one of the second stranger has to wait.
        var expected = Enumerable.Range(0, 10).SelectMany(i => i == 0 ? [0, 10, 20] : new[] { i, i + 10 }).Take(20).Select(i => $"{i}");
        // The received ones run 0, 10, 20, 1, 11, 2, 12 and so on up to 9; number 19 would be the
        // 21st and is cut. The one that ana sent stands first and takes none of the twenty places.
        Assert.Equal(expected.Prepend("sent"), (await ana.Matches()).Select(match => (string?)match.StateData));
    }

    public async Task An_unanswered_match_times_out_once_and_is_deleted_later()
    {
        var match = await ana.Dare(bo.Id, FirstHalf);
        bench.Now += TimeSpan.FromHours(12) - TimeSpan.FromSeconds(1);
        Assert.Equal(InProgress, (await bo.Matches()).Single().State);
        bench.Now += TimeSpan.FromSeconds(1);
        // At exactly twelve hours the rival already sees the time-out, while the creator still
        // sees an open match, since an answer may yet come in. A quarter of an hour later it is
        // over for both.
        Assert.Equal((InProgress, TimedOut), ((await ana.Matches()).Single().State, (await bo.Matches()).Single().State));
        bench.Now += TimeSpan.FromMinutes(15);

        // Three requests at once meet the same overdue match. The time-out still has to count once
        // for each player: ana goes from 0 to 1, and bo from 1 to 2.
        await Task.WhenAll(Task.Run(ana.News), Task.Run(bo.News), Task.Run(() => bo.Refused(InvalidRequest, new SubmitTurnRequest(match.Id, FirstHalf))));

        Assert.Equal((1, 2), (await ana.News(), await bo.News()));
        var ended = await ana.Ask(new GetMatchRequest(match.Id));
        Assert.Equal((TimedOut, 2, FirstHalf), (ended.State, ended.TurnNumber, (string?)ended.StateData));
        // Only ana has fetched the ended match, so it leaves her list and stays on bo's.
        Assert.Empty(await ana.Matches());
        Assert.Single(await bo.Matches());

        // The sessions have run out by now as well, so both have to log in again before they can
        // ask.
        bench.Now += TimeSpan.FromDays(30);
        Assert.Empty(await (await bo.LoggedInAgain()).Matches());
        await (await ana.LoggedInAgain()).Refused(InvalidRequest, new GetMatchRequest(match.Id));
    }

    public async Task A_half_that_was_begun_in_time_may_end_after_the_time_out()
    {
        var match = await ana.Dare(bo.Id, FirstHalf);
        bench.Now += TimeSpan.FromHours(12) + TimeSpan.FromMinutes(3);
        // Creator's look at three minutes past the limit; it must not close the match, or bo's
        // answer below would be refused.
        await ana.Ask(new GetMatchRequest(match.Id));

        await bo.Ask(new SubmitTurnRequest(match.Id, "end", Completed: true, "end"));

        var ended = (await ana.Matches()).Single();
        Assert.Equal((Completed, "end"), (ended.State, (string?)ended.StateData));
    }

    public async Task A_computer_player_answers_in_his_time_if_he_can_read_the_state()
    {
        var match = await ana.Dare("local-01", FirstHalf);
        foreach (string unreadable in new[] { "no JSON", "[]", """{"scoreChallenger":"two"}""" })
            await ana.Dare("local-02", unreadable);
        bench.Now += TimeSpan.FromSeconds(119);
        Assert.Equal(0, await ana.News());

        // 119 + 481 = 600 seconds. The answer has to come after the first check and by this one,
        // and the single news shows that the three unreadable states got none.
        bench.Now += TimeSpan.FromSeconds(481);
        Assert.Equal(1, await ana.News());
        var ended = await ana.Ask(new GetMatchRequest(match.Id));
        var state = JsonNode.Parse((string)ended.StateData!)!;

        Assert.Equal(Completed, ended.State);
        // He may add up to two goals to each side: 2 becomes 2 to 4, and 1 becomes 1 to 3.
        Assert.InRange((int)state["scoreChallenger"]!, 2, 4);
        Assert.InRange((int)state["scoreChallenged"]!, 1, 3);
        Assert.Equal((string?)JsonNode.Parse(FirstHalf)!["challengerData"], (string?)state["challengerData"]);

        // He has answered in time also when nobody asks until after the time-out.
        await ana.Dare("local-03", FirstHalf);
        bench.Now += TimeSpan.FromDays(2);
        // The three unreadable ones time out as they would with a human rival. The first match is
        // missing because it was fetched above.
        Assert.Equal([TimedOut, TimedOut, TimedOut, Completed], (await ana.Matches()).Select(it => it.State));
    }

    /// <summary>The rival answers eight times at once, in turn through his two callers.</summary>
    internal static async Task EightAnswers(Caller creator, Caller rival, Caller rivalElsewhere)
    {
        var match = await creator.Dare(rival.Id);

        // Both callers send with the session of the rival, so their services have to work on the
        // same data. Each answer is a different text; equal ones would be accepted as repeats.
        var replies = await Task.WhenAll(Enumerable.Range(0, 8).Select(i => Task.Run(() =>
            (i % 2 == 0 ? rival : rivalElsewhere).Service.Send(new SubmitTurnRequest(match.Id, $"answer {i}", true, $"answer {i}"), rival.Session))));

        int winner = Array.FindIndex(replies, reply => reply.Error == null);
        Assert.Equal(7, replies.Count(reply => reply.Error?.Code == InvalidRequest));
        Assert.Equal($"answer {winner}", (string?)(await creator.Ask(new GetMatchRequest(match.Id))).StateData);
        Assert.Equal(1, await creator.News());
    }
}
