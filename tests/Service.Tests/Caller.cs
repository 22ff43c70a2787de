/*
 * Wraps a backend service and a session in short calls that assert as they go: Ask demands an
 * answer, Refused demands a certain error. The other methods are built on Ask. The record is never
 * changed: NewPlayer and LoggedInAgain return another caller, and the old one keeps its session.
 */
namespace Sevens.ServiceTests;

/// <summary>Somebody who sends requests: a player with his session, or nobody.</summary>
public sealed record Caller(IBackendService Service, string? Session = null, string Id = "", string Secret = "")
{
    public const string Challenge = "CHALLENGE";

    public async Task<T> Ask<T>(IRequest<T> request) where T : class
    {
        var reply = await Service.Send(request, Session);
        Assert.Null(reply.Error);
        return Assert.IsType<T>(reply.Answer);
    }

    public async Task<ServiceError> Refused(int code, IRequest request)
    {
        var reply = await Service.Send(request, Session);
        // The request's name is on both sides only so that a failed assertion tells which request
        // it was. A reply without an error gives a null code and fails here, so the return value
        // is not null.
        Assert.Equal((request.GetType().Name, code), (request.GetType().Name, reply.Error?.Code));
        return reply.Error!;
    }

    public async Task<Caller> NewPlayer(string name = "Ana")
    {
        var created = await Ask(new CreatePlayerRequest(name + "_1", name));
        return new Caller(Service, created.LoggedIn.Session, created.LoggedIn.PlayerId, created.Secret);
    }

    public async Task<Caller> LoggedInAgain() => this with { Session = (await Ask(new LogInRequest(Id, Secret))).Session };

    public Task<MatchView> Dare(string rival, string state = "{}") => Ask(new CreateMatchRequest(Challenge, rival, state));

    public async Task<long> News() => (await Ask(new GetNewsRequest())).Counter;

    public async Task<IReadOnlyList<MatchView>> Matches() => (await Ask(new GetPlayerMatchesRequest())).Matches;

    /// <summary>
    /// Null when the player has no value under the key.
    /// </summary>
    public async Task<string?> Cloud(string key) => (string?)(await Ask(new GetPlayerDataRequest([key]))).Values.SingleOrDefault()?.Value;

    /// <returns>The token.</returns>
    public async Task<string> Register(string name) => (await Ask(new RegisterNameRequest(name, "password"))).Access!.Token;

    /// <summary>
    /// Needs a name that is registered already: for an unknown one the answer holds no Access.
    /// </summary>
    public async Task<string> SignIn(string name) => (await Ask(new SignInRequest(name, "password"))).Access!.Token;

    public async Task<string> Web(string pathAndQuery) => (await Ask(new CallWebServiceRequest(pathAndQuery))).Text;
}
