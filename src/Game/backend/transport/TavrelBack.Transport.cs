using Sevens.Service;

namespace Sevens.Backend;

// The transport to the backend: sending requests, the session, the news poll, and the keys that belong to one backend.
public sealed partial class TavrelBack
{
    // Real seconds.
    private const float CallTimeout = 10;
    private const float NewsInterval = 15;

    private BackendHost? host;
    private Task<IBackendService>? opening;
    private BackendQueue? queue;
    private Session? session;
    private long newsCounter;

    /// <summary>A log-in or a new account has succeeded; raised before its caller is answered.</summary>
    public event Action? SessionStarted;

    /// <summary>False after a failed log-in too, although that leaves its player in <see cref="CurrentPlayer"/>.</summary>
    public bool HasSession => session != null;

    /// <summary>The server's address, for error messages. Null when the backend runs inside the game.</summary>
    public string? ServerName => Host.Server?.Origin;

    public BackendFaults Faults { get; set; } = new();

    /// <summary>The backend, once <see cref="Init"/> has opened it. A test may put its own here before.</summary>
    internal IBackendService? hubline { get; set; }

    /// <summary>For tests with a data folder: makes the backend's ids and dice repeat. Each start on one database needs another seed.</summary>
    internal int? BackendSeed { set => Host.Seed = value; }

    private BackendHost Host => host ??= new BackendHost();

    /// <summary>
    /// The preference key or file name under which the backend of this run keeps something that names an account, so that no secret
    /// reaches another server. Ask after <see cref="Init"/> has answered: only then is it known whether "backend.db" could be used.
    /// </summary>
    public string KeyForBackend(string key) => key + Host.KeySuffix;

    /// <summary>
    /// After another captain was loaded: forgets every backend's id and secret, and the other backends' social tokens.
    /// Otherwise a later start would log in to the former account and save the new captain over it.
    /// </summary>
    public void ForgetAccounts()
    {
        PersistenceUtils.DeleteForEveryBackend("HublineId");
        PersistenceUtils.DeleteForEveryBackend("HublineSecret");
        PersistenceUtils.DeleteForEveryBackend(OwnSocialLibrary.TokenKey, except: KeyForBackend(OwnSocialLibrary.TokenKey));
        PersistenceUtils.Save();
    }

    /// <summary>For tests: moves the embedded backend's clock, and the game's with it.</summary>
    internal void MoveServiceClock(TimeSpan by)
    {
        Host.ClockAhead += by;
        MarkReferenceTime((long)(Time.UtcNow + Host.ClockAhead - DateTime.UnixEpoch).TotalMilliseconds);
    }

    /// <summary>Calls exactly one of the two callbacks, in a later frame.</summary>
    internal void Send<T>(IRequest<T> request, Action<T> success, Action<ServiceError> failure) where T : class =>
        Send(request, session, CallTimeout, success, failure);

    private void Send<T>(IRequest<T> request, Session? underSession, float timeout, Action<T> success, Action<ServiceError> failure) where T : class
    {
        if (queue == null)
        {
            Background.Run(() => new ServiceError(ServiceError.Unexpected, "The backend has not been started."), failure);
            return;
        }

        queue.Send(request, underSession, timeout, Faults, reply =>
        {
            Host.WriteWarnings();
            if (reply.Error != null)
                failure(reply.Error);
            else
                success((T)reply.Answer!);
        });
    }

    /// <summary>Begins to open the backend on another thread, so that <see cref="Init"/> finds it open. A program calls it as early as it can.</summary>
    public void PrepareBackend() => opening = Task.Run(Host.Open);

    // Goes on also when it cannot be opened: every call then answers an error.
    private void OpenBackend(Action next)
    {
        var opener = Host;
        var prepared = opening;
        var given = hubline;
        Background.Run(() => given ?? prepared?.GetAwaiter().GetResult() ?? opener.Open(), Opened, failed: fault =>
        {
            Log.Error($"The backend cannot be opened: {fault.Message}");
            next();
        });

        void Opened(IBackendService service)
        {
            Host.WriteWarnings();
            hubline = service;
            queue = new BackendQueue(service);
            Game.Ended += () =>
            {
                if (queue.Drain())
                    Host.Close();
            };
            Background.After(NewsInterval, PollNews);
            next();
        }
    }

    private void StartSession(Session begun)
    {
        session = begun;
        newsCounter = begun.News;
        RegisterWaitingPurchases();
        SessionStarted?.Invoke();
    }

    // Polling replaces push messages: a higher news counter raises one.
    private void PollNews()
    {
        Background.After(NewsInterval, PollNews);
        if (session is not { } asked)
            return;
        Send(new GetNewsRequest(), news =>
        {
            if (KvGameServerInfoData.IsPossibleTime(news.ServerTime))
                MarkReferenceTime(news.ServerTime); // the game's own clock misses long frames and a suspended machine
            if (asked != session || news.Counter <= newsCounter)
                return;
            newsCounter = news.Counter;
            OnMessageReceived(null, new PushMessage("backend"));
        }, failure: _ => { });
    }
}
