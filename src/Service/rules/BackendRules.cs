/*
 * Runs the backend in this process: every request enters through Send, and Answer turns whatever
 * happens into a Reply. A malformed request is turned away first. AnswerAnybody then tries the
 * requests that need no session; if it has no case, the session is resolved to a player id and
 * AnswerPlayer picks the handler. Handlers report failure by throwing, and Answer alone translates
 * exceptions into error codes. The families of rules share one database and one settings object.
 */
using System.Data.Common;

namespace Sevens.Service;

/// <summary>
/// The backend itself: checks the session and hands each request to its family of rules.
/// It keeps nothing in memory, so any number of processes can run it on one database. It answers on the caller's thread.
/// </summary>
public sealed class BackendRules : IBackendService, IDisposable
{
    private readonly Database database;
    private readonly RuleSettings settings;
    private readonly Accounts accounts;
    private readonly SocialNetwork social;
    private readonly CloudData cloud;
    private readonly Purchases purchases;
    private readonly Challenges challenges;
    private readonly Board board;
    private readonly Catalogue catalogue;
    private readonly WebServices webServices;

    /// <summary>Brings the schema up to date and puts the computer players on the board. The rules own the database from then on.</summary>
    /// <exception cref="NotSupportedException">A newer version of the game made the database; it is left alone.</exception>
    public BackendRules(Database database, RuleSettings settings)
    {
        this.database = database;
        this.settings = settings;
        // The order matters: the lock comes first, so that two processes starting on one database
        // do not update the schema at the same time, and the computer players are stored once the
        // schema is current. All three steps use the same sql, so the lock covers them together.
        database.Write(sql =>
        {
            database.LockSchema(sql);
            Schema.Update(sql);
            ComputerPlayer.Store(sql, settings.ComputerPlayers);
        });
        // Accounts must exist before the social network, and cloud data before purchases, because
        // each is passed to the other's constructor.
        accounts = new Accounts(database, settings);
        social = new SocialNetwork(database, settings, accounts);
        cloud = new CloudData(database, settings);
        purchases = new Purchases(database, cloud);
        challenges = new Challenges(database, settings);
        board = new Board(database, settings);
        catalogue = new Catalogue(settings);
        webServices = new WebServices(database, settings);
    }

    /// <summary>
    /// The task is already complete when it is returned, so the caller is blocked for as long as
    /// the database work takes.
    /// </summary>
    public Task<Reply> Send(IRequest request, string? session, CancellationToken cancel = default) => Task.FromResult(Answer(request, session));

    /// <summary>The database answers a query.</summary>
    public bool IsHealthy()
    {
        try
        {
            // Only database exceptions count as ill health; any other kind reaches the caller.
            return database.Read(sql => sql.First<long>("SELECT COUNT(*) FROM schema_steps")) > 0;
        }
        catch (DbException fault)
        {
            settings.Log($"The health check failed: {fault.Message}");
            return false;
        }
    }

    /// <summary>
    /// Every family of rules works on this same database, so none can answer afterwards.
    /// </summary>
    public void Dispose() => database.Dispose();

    private Reply Answer(IRequest request, string? session)
    {
        try
        {
            // AnswerPlayer's arguments are evaluated only if AnswerAnybody gives null, so a log-in
            // succeeds even with an ended session, while GetNewsRequest with one stops in PlayerOf
            // with error 1003. A new request without a session therefore needs its case in
            // AnswerAnybody, and Operation.NeedsSession must agree.
            return Wire.IsWellFormed(request) ? new Reply(AnswerAnybody(request) ?? AnswerPlayer(request, accounts.PlayerOf(session)), null) : Wire.BadText;
        }
        catch (Refusal refusal)
        {
            return refusal.Error;
        }
        catch (DbException fault)
        {
            // Callers get error 1008, which IsRefusal does not count as final, so they may try
            // again. The database's own message goes only to the log.
            settings.Log($"{Operation.Of(request).Name} failed in the database: {fault.Message}");
            return ServiceError.TryLater;
        }
        catch (Exception fault)
        {
            // Whatever no handler foresaw ends here, which keeps the interface's promise that Send
            // never throws. The whole exception is logged, with its stack trace, since the caller
            // learns only error 1.
            settings.Log($"{Operation.Of(request).Name} failed: {fault}");
            return new ServiceError(ServiceError.Unexpected, "An unexpected error occurred.");
        }
    }

    // The requests that need no session; null for all others.
    private object? AnswerAnybody(IRequest request) => request switch
    {
        GetServerInformationRequest => catalogue.ServerInformation(),
        CreatePlayerRequest it => accounts.Create(it),
        LogInRequest it => accounts.LogIn(it),
        CustomLogInRequest => throw new Refusal(ServiceError.MethodDisabled, "This service cannot verify an id from elsewhere."),
        SignInRequest it => social.SignIn(it),
        RegisterNameRequest it => social.Register(it),
        SocialLogInRequest it => social.LogIn(it),
        _ => null,
    };

    /// <summary>
    /// The player id comes from the session, so handlers that act for the caller take it from here
    /// and not from the request. Friends' data is the look-up for other players, fed with the ids
    /// from the caller's friend list. A request type without a case in either switch ends in the
    /// last arm, but only after its session was accepted.
    /// </summary>
    private object AnswerPlayer(IRequest request, string player) => request switch
    {
        GetPlayerDetailsRequest => accounts.Details(player),
        SetPlayerDetailsRequest it => accounts.Rename(player, it),
        SignOutRequest it => social.SignOut(it),
        LinkRequest it => social.Link(player, it),
        GetFriendsRequest => social.FriendsOf(player),
        GetPlayerDataRequest it => cloud.Own(player, it),
        SetPlayerDataRequest it => cloud.Set(player, it),
        GetPlayersDataRequest it => cloud.OfOthers(it.Key, it.PlayerIds),
        GetFriendsDataRequest it => cloud.OfOthers(it.Key, [.. social.FriendsOf(player).Players.Select(friend => friend.Player.Id)]),
        RunScriptRequest it => purchases.Register(player, it),
        GetNewsRequest => challenges.NewsOf(player),
        CreateMatchRequest it => challenges.Create(player, it),
        GetPlayerMatchesRequest => challenges.List(player),
        GetMatchRequest it => challenges.Fetch(player, it),
        SubmitTurnRequest it => challenges.Submit(player, it),
        AddScoreRequest it => board.Add(player, it),
        GetScorePageRequest it => board.Page(it),
        GetScoresOfPlayersRequest it => board.OfPlayers(it),
        GetMetadataDefinitionsRequest it => catalogue.Metadata(it),
        GetCustomDefinitionsRequest it => catalogue.Custom(it),
        CallWebServiceRequest it => webServices.Answer(it),
        _ => throw new Refusal(ServiceError.InvalidRequest, "There is no such request."),
    };
}
