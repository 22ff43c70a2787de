using Sevens.Service;

namespace Sevens.Tests;

/// <summary>Starts the facade in the running headless game and waits for its answers. Call <see cref="Game.Reset"/> first.</summary>
public static class TestBackend
{
    private static TavrelBack Facade => TavrelBack.Instance;

    /// <summary>Runs <see cref="TavrelBack.Init"/> to its end.</summary>
    public static KvInitBackendResponse Init() => Succeed<KvInitBackendResponse, KvError>((success, _) => Facade.Init(success));

    /// <summary>Starts the facade if need be, and makes a new player current, with a session.</summary>
    public static KvPlayer LogIn(string name = "Brave_Lion")
    {
        Init();
        Succeed<KvCreatePlayerResponse, KvCreatePlayerError>(
            (success, error) => Facade.CreatePlayer(new() { UserName = name, DisplayName = name }, success, error));
        Succeed<KvGetPlayerDetailsResponse, KvGetPlayerDetailsError>(Facade.GetPlayerDetails);
        return Facade.CurrentPlayer!;
    }

    /// <summary>Logs in with a known id and secret, which must succeed.</summary>
    public static KvPlayer LogInAs(string id, string secret)
    {
        Succeed<KvLogInUsingHublineResponse, KvLogInUsingHublineError>(
            (success, error) => Facade.LoginPlayerUsingHubline(new() { HublineId = id, HublineSecret = secret }, success, error));
        return Facade.CurrentPlayer!;
    }

    /// <summary>Another person on the game's backend, who sends requests without a game of his own. Needs <see cref="Init"/>.</summary>
    public static Stranger NewStranger(string name = "Stranger") => new(Facade.hubline!, name);

    /// <summary>Plays frames until the operation has succeeded.</summary>
    public static TResponse Succeed<TResponse, TError>(Action<Action<TResponse>, Action<TError>> operation) => Assert.IsType<TResponse>(Answer(operation));

    /// <summary>Plays frames until the operation has failed.</summary>
    public static TError Fail<TResponse, TError>(Action<Action<TResponse>, Action<TError>> operation) => Assert.IsType<TError>(Answer(operation));

    /// <summary>Ends the running game as a player would, and begins a new one without starting its facade.</summary>
    public static void Restart(HeadlessPlatform platform)
    {
        Game.Quit();
        Game.AdvanceStep();
        Game.Reset(platform);
    }

    public static void Seconds(float realSeconds)
    {
        for (float end = Time.RealNow + realSeconds; Time.RealNow < end;)
            Game.AdvanceStep();
    }

    private static object Answer<TResponse, TError>(Action<Action<TResponse>, Action<TError>> operation)
    {
        object? answer = null;
        operation(response => answer = response, error => answer = error);
        for (float end = Time.RealNow + 120; answer == null && Time.RealNow < end;)
            Game.AdvanceStep();
        return answer ?? throw new TimeoutException($"No answer came in place of a {typeof(TResponse).Name}.");
    }

    public sealed class Stranger
    {
        private readonly IBackendService service;
        private readonly string? session;

        internal Stranger(IBackendService service, string name)
        {
            this.service = service;
            var loggedIn = Ask(new CreatePlayerRequest(name, name)).LoggedIn;
            Id = loggedIn.PlayerId;
            session = loggedIn.Session;
        }

        public string Id { get; }

        public T Ask<T>(IRequest<T> request) where T : class
        {
            var reply = service.Send(request, session).GetAwaiter().GetResult();
            Assert.Null(reply.Error);
            return (T)reply.Answer!;
        }
    }
}
