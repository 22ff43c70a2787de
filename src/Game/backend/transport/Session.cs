using Sevens.Service;

namespace Sevens.Backend;

/// <summary>A log-in with the backend. Once the backend has ended it, the queue renews it, so a player who stays in the game for weeks notices nothing.</summary>
/// <param name="logIn">The request that logs the same player in again.</param>
internal sealed class Session(LoggedIn loggedIn, IRequest logIn)
{
    public string Token { get; private set; } = loggedIn.Session;

    /// <summary>The player's news counter at the log-in.</summary>
    public long News => loggedIn.News;

    /// <summary>Logs in once more. The queue calls it from its thread, between two calls.</summary>
    /// <returns>False when that fails, or would log in another player: his progress must not be overwritten.</returns>
    public bool Renew(IBackendService service, CancellationToken cancel)
    {
        var renewed = service.Send(logIn, null, cancel).GetAwaiter().GetResult().Answer switch
        {
            LoggedIn byId => byId,
            SocialLoggedIn byName => byName.LoggedIn,
            CustomLoggedIn byAppleId => byAppleId.LoggedIn,
            _ => null,
        };
        if (renewed?.PlayerId != loggedIn.PlayerId)
            return false;
        Token = renewed.Session;
        return true;
    }
}
