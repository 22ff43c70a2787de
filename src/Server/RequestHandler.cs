/*
 * Turns each HTTP request into one JSON reply. Handle finds the operation in the path, asks
 * RateLimits for permission, and only then lets Call read the body and pass it to BackendRules. A
 * failure travels as the Reply's ServiceError, from whose code WithStatus picks the HTTP status,
 * unless a branch sets its own. One instance serves concurrent requests, so the one field that
 * changes is swapped atomically.
 */
using Microsoft.AspNetCore.Http;

namespace Sevens.Server;

/// <summary>Answers HTTP: limits the caller, reads the request, hands it to the rules and writes their reply. No rule of the game lives here.</summary>
internal sealed class RequestHandler(BackendRules rules, RateLimits limits, Action<string> log)
{
    private const string Bearer = "Bearer ";
    /// <summary>
    /// Counts the whole header: the 7 characters of the prefix leave 93 for the session. A longer
    /// header is treated as no session.
    /// </summary>
    private const int LongestSession = 100;

    private static readonly ServiceError tooMany = new(ServiceError.RateLimit, "Too many requests. Try again later.");

    /// <summary>
    /// No minute is negative, so the first flood is logged whenever it comes.
    /// </summary>
    private long floodLoggedInMinute = -1;

    public async Task Handle(HttpContext context)
    {
        string path = context.Request.Path.Value ?? "";
        bool isCall = HttpMethods.IsPost(context.Request.Method) && path.StartsWith(Wire.Route, StringComparison.Ordinal);
        var operation = isCall ? Operation.Named(path[Wire.Route.Length..]) : null;
        string address = context.Connection.RemoteIpAddress?.ToString() ?? "";
        string? session = SessionOf(context.Request);

        // The order matters: health checks and unknown paths use up the caller's allowance too,
        // and a refused call's body is not copied into memory.
        var (reply, status) =
            !limits.Allows(operation, session, RateLimits.NetworkOf(context.Connection.RemoteIpAddress)) ? Failure(tooMany)
            : path == "/health" ? WithStatus(rules.IsHealthy() ? new Reply(new Done(), null) : ServiceError.TryLater)
            : operation == null ? (ServiceError.Invalid("There is no such request."), StatusCodes.Status404NotFound)
            : await Call(operation, session, context.Request);
        // The "!" relies on the rules failing such an operation when the session is null.
        if (reply.Error == null && operation is { NeedsSession: true })
            limits.Accept(session!);

        // Only known names and the service's own descriptions are logged: nothing that the caller wrote.
        if (reply.Error is { } error && (error != tooMany || IsFirstFloodLineThisMinute()))
            log($"{operation?.Name ?? "A request"} from {address} failed with {error.Code}: {error.Description}");

        byte[] body = Wire.Write(reply.Error ?? reply.Answer!);
        context.Response.StatusCode = status;
        context.Response.Headers[Wire.Header] = "1";
        context.Response.ContentType = "application/json";
        context.Response.ContentLength = body.Length;
        await context.Response.Body.WriteAsync(body);
    }

    private async Task<(Reply, int Status)> Call(Operation operation, string? session, HttpRequest http)
    {
        using var body = new MemoryStream();
        try
        {
            // Kestrel throws the 413 once the body passes the MaxRequestBodySize that
            // BackendServer sets.
            await http.Body.CopyToAsync(body);
        }
        catch (BadHttpRequestException bad) when (bad.StatusCode == StatusCodes.Status413PayloadTooLarge)
        {
            return (Wire.TooLarge, bad.StatusCode);
        }
        catch (Exception fault) when (fault is IOException or OperationCanceledException)
        {
            // A slow or broken line is no refusal: the game must keep its data and send it again.
            return (new ServiceError(ServiceError.Temporary, "The request did not arrive whole."), StatusCodes.Status408RequestTimeout);
        }

        // GetBuffer returns the whole array, which can be longer than what arrived, so the span
        // ends at Length.
        return Wire.ReadRequest(body.GetBuffer().AsSpan(0, (int)body.Length), operation.Request) is { } request
            ? WithStatus(await rules.Send(request, session))
            : Failure(ServiceError.Invalid("The body is not this request as JSON."));
    }

    // A flood must not flood the log too.
    private bool IsFirstFloodLineThisMinute()
    {
        // Counts from the system's start, not by the clock: 125,000 ms gives minute 2.
        long minute = Environment.TickCount64 / TimeSpan.MillisecondsPerMinute;
        // Reads and replaces in one atomic step, so two simultaneous refusals do not both see the
        // old minute.
        return Interlocked.Exchange(ref floodLoggedInMinute, minute) != minute;
    }

    private static string? SessionOf(HttpRequest http) =>
        http.Headers.Authorization.ToString() is { Length: <= LongestSession } header && header.StartsWith(Bearer, StringComparison.OrdinalIgnoreCase)
            ? header[Bearer.Length..]
            : null;

    private static (Reply, int Status) Failure(ServiceError error) => WithStatus(error);

    /// <summary>
    /// A new error code needs an arm here, or it is answered with 500.
    /// </summary>
    private static (Reply, int Status) WithStatus(Reply reply) => (reply, reply.Error?.Code switch
    {
        null => StatusCodes.Status200OK,
        ServiceError.InvalidRequest => StatusCodes.Status400BadRequest,
        ServiceError.NoSession or ServiceError.WrongSecret or ServiceError.SocialTokenInvalid => StatusCodes.Status401Unauthorized,
        ServiceError.MethodDisabled => StatusCodes.Status403Forbidden,
        ServiceError.PlayerAlreadyLinked or ServiceError.NameLinkedToAnother => StatusCodes.Status409Conflict,
        ServiceError.Blocked or ServiceError.RateLimit => StatusCodes.Status429TooManyRequests,
        ServiceError.Temporary => StatusCodes.Status503ServiceUnavailable,
        _ => StatusCodes.Status500InternalServerError,
    });
}
