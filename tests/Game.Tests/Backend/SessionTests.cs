/*
 * Checks how the facade recovers when the backend no longer accepts its session. The constructor
 * puts a ScriptedService in front of the real rules, which notes the name of each request,
 * remembers the last session seen and refuses the one stored in ended. A test signs in, copies
 * current to ended, and then compares the calls that follow with the expected list. xUnit builds a
 * new instance for each case, so the fields start empty.
 */
using Sevens.Service;
using static Sevens.Tests.TestBackend;

namespace Sevens.Tests.Backend;

public sealed class SessionTests
{
    private readonly List<string> asked = [];
    private string? current, ended, movedTo;

    public SessionTests()
    {
        Game.Reset();
        _ = new ScriptedService((request, session) =>
        {
            asked.Add(Operation.Of(request).Name);
            // Requests without a session, such as a log-in, leave the last known one in place.
            current = session ?? current;
            return session != null && session == ended ? new ServiceError(ServiceError.NoSession, "The session has ended.")
                : request is SocialLogInRequest && movedTo != null ? new SocialLoggedIn(new LoggedIn(movedTo, "his session", 0), new SocialName("1", "Ana"))
                : null;
        });
    }

    private static TavrelBack Facade => TavrelBack.Instance;

    /// <summary>
    /// The first save is refused, the session is renewed, and the save is sent again before the
    /// second one goes out. If the name now belongs to another player, each save makes its own
    /// attempt at renewal and fails.
    /// </summary>
    [Theory]
    // the player is signed in by name, which another player has by now -> the calls
    [InlineData(false, false, "SetPlayerData LogIn SetPlayerData SetPlayerData GetPlayerData")]
    [InlineData(true, false, "SetPlayerData SocialLogIn SetPlayerData SetPlayerData GetPlayerData")]
    [InlineData(true, true, "SetPlayerData SocialLogIn SetPlayerData SocialLogIn")]
    public void An_ended_session_is_renewed_for_the_same_player_before_the_next_call(bool byName, bool isMoved, string calls)
    {
        var me = LogIn();
        if (byName)
        {
            string token = NewStranger().Ask(new RegisterNameRequest("Ana", "password")).Access!.Token;
            Succeed<KvLinkFacebookAccountResponse, KvLinkFacebookAccountError>((success, error) => Facade.LinkFacebookAccount(token, false, success, error));
            Succeed<KvLogInUsingFacebookResponse, KvLogInUsingFacebookError>((success, error) => Facade.LoginPlayerUsingFacebook(token, success, error));
            // The script sees sessions only in requests, not in replies. This call carries the
            // session that the log-in has just returned, so that current holds it when it is
            // copied to ended.
            Succeed<KvGetPlayerDetailsResponse, KvGetPlayerDetailsError>(Facade.GetPlayerDetails);
        }

        ended = current;
        movedTo = isMoved ? "another player" : null;
        asked.Clear();
        var errors = new List<int>();
        // Both saves are made before a frame is played. Reading "newer" back shows that the
        // repeated first save did not overtake the second.
        Facade.SetPlayerData(new("Progress", "older"), null, error => errors.Add(error.Code));
        Facade.SetPlayerData(new("Progress", "newer"), null, error => errors.Add(error.Code));
        Seconds(1);

        if (isMoved)
            Assert.Equal([ServiceError.NoSession, ServiceError.NoSession], errors);
        else
            Assert.Equal("newer", Succeed<KvGetPlayerDataResponse, KvGetPlayerDataError>(
                (success, error) => Facade.GetPlayerData(["Progress"], success, error)).Values.Single().JsonValue);
        // Even when the name leads to another player, the current player must stay the same.
        Assert.Equal((calls, me.hublineID), (string.Join(' ', asked), Facade.CurrentPlayer!.hublineID));
    }
}
