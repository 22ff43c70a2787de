/*
 * Checks signing in by name, linking accounts and loading pictures through the facade. The sign-in
 * and linking tests install a ScriptedService, which answers from the real rules in memory unless
 * the script supplies an answer, and NewStranger plays a second person on the same backend.
 * ScriptedDialog stands for the player at the sign-in dialog, and Http.StandIn for the network.
 * The platform is kept in a field so that tests can search its log for identifiers and keys.
 */
using System.Text.Json.Nodes;
using Sevens.Service;
using static Sevens.Tests.TestBackend;

namespace Sevens.Tests.Backend;

public sealed class SocialTests
{
    private readonly HeadlessPlatform platform = new();

    public SocialTests() => Game.Reset(platform);

    private static TavrelBack Facade => TavrelBack.Instance;

    /// <summary>
    /// Entries are separated by "|". "ANA" gets in with Ana's password, so case does not matter in
    /// names. An unknown name such as "Bo" leads to the question whether to register: after "yes" a
    /// password that is too short brings the dialog back with CannotRegister, and after "no" it
    /// starts afresh with None.
    /// </summary>
    [Theory]
    // what the player enters -> what the dialog is asked, signed in
    [InlineData("Ana:password", "None", true)]
    [InlineData("Ana:wrong one|ANA:password", "None WrongPassword", true)]
    [InlineData("Bo:short|yes|Bo:long enough|yes", "None Bo? CannotRegister Bo?", true)]
    [InlineData("Bo:password|no|cancel", "None Bo? None", false)]
    public void The_dialog_is_asked_until_the_player_is_in_or_gives_up(string entries, string questions, bool signedIn)
    {
        _ = new ScriptedService((_, _) => null);
        var me = LogIn();
        NewStranger().Ask(new RegisterNameRequest("Ana", "password"));
        var dialog = new ScriptedDialog(entries.Split('|'));
        Facade.SignInDialog = dialog;

        // A successful log-in must also leave its token in the cached copy of the player who was
        // current before.
        if (signedIn)
            Assert.Equal(
                Succeed<KvFBLoginResponse, KvFBLoginError>(Facade.FBLogin).AccessTokenString, KvCachePlayer.GetCachedPlayer(me.hublineID)!.FBTokenString);
        else
            Assert.Equal("Cancelled", Fail<KvFBLoginResponse, KvFBLoginError>(Facade.FBLogin).ErrorDescription);

        Assert.Equal((questions + " closed", signedIn), (string.Join(' ', dialog.Questions), Facade.IsLoggedInToAppleOrFacebook()));
    }

    /// <summary>
    /// The name holds a quote and a backslash, the two characters that break JSON or similar text
    /// when they are put in without escaping.
    /// </summary>
    [Fact]
    public void A_link_conflict_names_the_other_side_also_with_a_quote_in_the_name()
    {
        _ = new ScriptedService((_, _) => null);
        LogIn();
        var stranger = NewStranger();
        string Token(string name) => stranger.Ask(new RegisterNameRequest(name, "password")).Access!.Token;
        string own = Token("A\"na\\"), taken = Token("Bo");
        stranger.Ask(new LinkRequest(taken));
        Succeed<KvLinkFacebookAccountResponse, KvLinkFacebookAccountError>((success, error) => Facade.LinkFacebookAccount(own, false, success, error));

        // Both conflicts apply here: this player has a link already, and the token belongs to the
        // stranger. The stranger's link is the one reported, with his id and no name.
        var another = Fail<KvLinkFacebookAccountResponse, KvLinkFacebookAccountError>(
            (success, error) => Facade.LinkFacebookAccount(taken, false, success, error));
        // Nobody is linked to "Cy", so only the player's own link stands in the way, and the error
        // gives its name.
        var second = Fail<KvLinkFacebookAccountResponse, KvLinkFacebookAccountError>(
            (success, error) => Facade.LinkFacebookAccount(Token("Cy"), false, success, error));

        Assert.Equal((KvLinkError.Error.FacebookAccountLinkedWithAnotherPlayer, stranger.Id, null),
            (another.ErrorCode, another.ErrorData.HublineID, another.ErrorData.FacebookName));
        Assert.Equal((KvLinkError.Error.PlayerAlreadyLinkedWithFacebook, "A\"na\\"), (second.ErrorCode, second.ErrorData.FacebookName));
        Assert.Equal("A\"na\\", Facade.CurrentPlayer!.displayName);
    }

    [Theory]
    // reading the other player's progress fails -> the next save goes to him
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void An_Apple_link_switches_the_session_only_if_it_succeeds(bool readFails, bool switched)
    {
        const string appleId = "001234.apple", applesSession = "the other session";
        string? savedUnder = null;
        // Plays an Apple id that already belongs to the player "other". Only a read under his
        // session is answered by the script; other requests go to the rules. The values are cloned
        // because a JSON node can have only one parent.
        _ = new ScriptedService((request, session) =>
        {
            savedUnder = request is SetPlayerDataRequest ? session : savedUnder;
            return request switch
            {
                CustomLogInRequest it => new CustomLoggedIn(new LoggedIn("other", applesSession, 0), (JsonObject)it.Values.DeepClone()),
                GetPlayerDataRequest when session == applesSession =>
                    readFails ? ServiceError.TryLater : new CloudValues([new CloudValue("other", "Progress", "{}")]),
                _ => null,
            };
        });
        LogIn();
        object? answer = null;

        Facade.LinkAppleAccount(appleId, "Ana", it => answer = (it.ExistingPlayer, it.HublineId), it => answer = (it.ErrorCode, it.Code));
        Seconds(1);
        // No frame is played after this save, so savedUnder shows the session that the facade uses
        // at this moment.
        Facade.SetPlayerData(new("Progress", "{}"), null, null);

        // Success and failure give tuples of different types, so both are compared as objects.
        Assert.Equal(readFails ? (KvLinkError.Error.UnexpectedError, 1008) : (object)(true, "other"), answer);
        Assert.Equal((switched, switched), (savedUnder == applesSession, Facade.AppleIsLoggedIn()));
        Assert.DoesNotContain(platform.LogLines, line => line.Contains(appleId));
    }

    /// <summary>
    /// An empty setting means that no request is made, and loading still ends in an error. The key
    /// is added only over https, a final slash is not doubled, and the "/" in the id and the "|" in
    /// the key are escaped.
    /// </summary>
    [Theory]
    [InlineData("", null)]
    [InlineData("https://pictures.example/", "https://pictures.example/a%2Fb/picture?type=large&access_token=1%7Ckey")]
    [InlineData("http://pictures.example", "http://pictures.example/a%2Fb/picture?type=large")]
    public void A_picture_is_asked_for_only_where_the_settings_say(string network, string? address)
    {
        ServiceSettings.Current.socialNetworkAddress = network;
        ServiceSettings.Current.socialAppAccessToken = "1|key";
        string? asked = null;
        Http.StandIn = request =>
        {
            asked = request.Address;
            return new HttpReply(404);
        };

        Fail<KvAvatarizable, string>((success, error) => Facade.LoadPlayerAvatarFromFacebook(new KvPlayer { fbID = "a/b" }, success, error));

        Assert.Equal(address, asked);
        Assert.DoesNotContain(platform.LogLines, line => line.Contains("key"));
    }
}

/// <summary>Answers each question with the next entry: "name:password", "cancel", "yes" or "no".</summary>
internal sealed class ScriptedDialog(params string[] entries) : ISignInDialog
{
    private readonly Queue<string> left = new(entries);

    public List<string> Questions { get; } = [];

    /// <summary>
    /// Answers within the call, without waiting for a frame. An entry with exactly one colon is a
    /// name and password; anything else cancels. A question too many finds the queue empty and
    /// throws, which fails the test.
    /// </summary>
    public void Ask(SignInProblem problem, Action<string, string> entered, Action cancelled)
    {
        Questions.Add($"{problem}");
        if (left.Dequeue().Split(':') is [var name, var password])
            entered(name, password);
        else
            cancelled();
    }

    public void AskToRegister(string name, Action<bool> answered)
    {
        Questions.Add(name + "?");
        answered(left.Dequeue() == "yes");
    }

    public void Close() => Questions.Add("closed");
}
