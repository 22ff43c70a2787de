/*
 * Contract cases for registered names, their tokens, and the links between a name and a player.
 * Register and SignIn give a token for a name, LinkRequest ties that name to the caller's player,
 * and from then on a token of the name can log the player in. Friends follow from links alone:
 * they are the other linked players.
 */
namespace Sevens.ServiceTests;

internal sealed partial class Contract
{
    public async Task A_name_is_registered_once_whatever_its_case()
    {
        // An unknown name is no error: the answer just has no Access, unlike a wrong password,
        // which is refused.
        Assert.Null((await nobody.Ask(new SignInRequest("Ána", "password"))).Access);
        await nobody.Refused(InvalidRequest, new RegisterNameRequest("Ána", "7 chars"));
        await nobody.Refused(InvalidRequest, new RegisterNameRequest("", "password"));
        await nobody.Register("Ána");

        await nobody.Refused(InvalidRequest, new RegisterNameRequest("áNA", "another password"));
        // The lookup ignores case for accented letters too, and the answer keeps the spelling of
        // the registration.
        Assert.Equal("Ána", (await nobody.Ask(new SignInRequest("áNA", "password"))).Access!.Account.Name);
    }

    public async Task A_name_that_screens_would_not_show_as_it_is_written_is_refused()
    {
        // Accented letters, a digit, a hyphen and a single space inside are accepted. Some of the
        // names below differ from this one in just one character.
        await nobody.Register("Bo Ñandú-7");
        foreach (string name in new[] { "\u200B", "\u3164", "Bo\u00AD Ñandú-7", "Bo\u00A0Ñandú-7", "Bo_Ñandú-7", "<b>Bo", "Bo ", "Bo 😀", "a\u2028b", "Bo\uFE0F", "Bo\uE000", "Boи" })
            await nobody.Refused(InvalidRequest, new RegisterNameRequest(name, "password"));
    }

    public async Task Five_wrong_passwords_block_the_name_for_a_minute()
    {
        async Task Guess(int times)
        {
            for (int i = 0; i < times; i++)
                await nobody.Refused(WrongSecret, new SignInRequest("Ana", "Password"));
        }

        await nobody.Register("Ana");
        await Guess(4);
        await nobody.SignIn("Ana");
        // The sign-in between has to reset the count. Otherwise the first guess here would be the
        // fifth, and the next would meet Blocked where Guess expects WrongSecret.
        await Guess(5);

        bench.Now += TimeSpan.FromSeconds(59);
        // The right password does not help during the block, which ends after exactly 60 seconds.
        await nobody.Refused(Blocked, new SignInRequest("Ana", "password"));
        bench.Now += TimeSpan.FromSeconds(1);
        await nobody.SignIn("Ana");
    }

    public async Task A_token_logs_in_from_its_link_until_sign_out()
    {
        string token = await nobody.Register("Ana"), other = await nobody.SignIn("Ana");
        await nobody.Refused(SocialTokenInvalid, new SocialLogInRequest(token));
        await ana.Ask(new LinkRequest(token));
        // Linking the same pair again is accepted and changes nothing.
        await ana.Ask(new LinkRequest(token));

        var loggedIn = (await nobody.Ask(new SocialLogInRequest(token))).LoggedIn;
        await (ana with { Session = loggedIn.Session }).Ask(new SignOutRequest(token));

        Assert.Equal(ana.Id, loggedIn.PlayerId);
        await nobody.Refused(SocialTokenInvalid, new SocialLogInRequest(token));
        // This token was never sent in a link itself. It works because the link belongs to the
        // name, and signing out ended only the one token.
        await nobody.Ask(new SocialLogInRequest(other));
    }

    public async Task Link_conflicts_name_the_other_side_and_a_forced_link_ends_the_other_tokens()
    {
        string anasToken = await nobody.Register("Ana"), bosToken = await nobody.Register("B\"o");
        await ana.Ask(new LinkRequest(anasToken));
        var bosName = await bo.Ask(new LinkRequest(bosToken));
        string taking = await nobody.SignIn("Ana");

        // Here the name is taken, and the error carries the id of the player who has it. In the
        // next case bo himself is linked already, and the error carries his present name, whose
        // quote has to survive.
        var both = await bo.Refused(NameLinkedToAnother, new LinkRequest(taking));
        var own = await bo.Refused(PlayerAlreadyLinked, new LinkRequest(await nobody.Register("Free")));
        Assert.Equal((ana.Id, bosName.Id, "B\"o"), ((string?)both.Data!["HublineID"], (string?)own.Data!["FacebookID"], (string?)own.Data["FacebookName"]));

        // The forced link undoes both old ones, ana with her name and bo with his. Of all the
        // earlier tokens only the one used here goes on.
        await bo.Ask(new LinkRequest(taking, Replace: true, Update: true));

        Assert.Equal(bo.Id, (await nobody.Ask(new SocialLogInRequest(taking))).LoggedIn.PlayerId);
        await nobody.Refused(SocialTokenInvalid, new SocialLogInRequest(anasToken));
        await ana.Refused(SocialTokenInvalid, new LinkRequest(bosToken));
        await ana.Ask(new LinkRequest(await nobody.SignIn("B\"o"))); // both are free now
    }

    public async Task Friends_are_the_fifty_linked_players_who_logged_in_last()
    {
        var linked = new List<Caller>();
        for (int i = 0; i < 52; i++)
        {
            bench.Now += TimeSpan.FromSeconds(1);
            // Inserted at the front, so the list runs from the latest login to the earliest, one
            // second apart.
            linked.Insert(0, await nobody.NewPlayer());
            await linked[0].Ask(new LinkRequest(await nobody.Register($"Friend {i}")));
        }

        await linked[1].Ask(new SetPlayerDataRequest("Customization", "look"));

        // Of 52 players the caller is left out, and so is linked[51], who logged in first; 1 to 50
        // remain, in that order.
        Assert.Equal(linked[1..51].Select(it => it.Id), (await linked[0].Ask(new GetFriendsRequest())).Players.Select(friend => friend.Player.Id));
        // Friends without a value under the key are left out of the answer.
        Assert.Equal(linked[1].Id, (await linked[0].Ask(new GetFriendsDataRequest("Customization"))).Values.Single().PlayerId);
        Assert.Empty((await ana.Ask(new GetFriendsRequest())).Players);
    }
}
