/*
 * Send starts a request and adds it to a list; Look, posted to the main thread again while the
 * list is not empty, hands out the replies. Fetch runs in a background task and only returns a
 * reply, so it does not touch the list. A request leaves the list once it has its reply, is late
 * or is no longer wanted.
 */
namespace Sevens.Engine;

/// <summary>Polls pending HTTP requests once per frame, in the order they were sent.</summary>
internal sealed class RequestRunner
{
    /// <summary>
    /// No timeout here, because Request.IsLate decides it by the game's clock and Look then cancels
    /// the request.
    /// </summary>
    private static readonly Lazy<HttpClient> client = new(() => new HttpClient { Timeout = Timeout.InfiniteTimeSpan });

    private readonly List<OpenRequest> open = [];
    private bool looksAgain;

    public Func<Request, HttpReply>? StandIn { get; set; }

    public Request Send(Request request)
    {
        var cancel = new CancellationTokenSource();
        var reply = StandIn != null ? Task.FromResult(StandIn(request))
            : Game.Current.Platform.IsHeadless ? Task.FromResult(new HttpReply(0))
            : Task.Run(() => Fetch(request, cancel.Token));
        open.Add(new OpenRequest(request, reply, cancel, Game.Current.Clock.RealNow - Clock.Tolerance));
        LookAgain();
        return request;
    }

    private void LookAgain()
    {
        // Keeps at most one Look pending, however many requests are sent before it runs.
        if (looksAgain)
            return;
        looksAgain = true;
        Game.Current.MainThread.PostAfter(1, Look);
    }

    private void Look()
    {
        // Reset before the callbacks run, so that a Send from one of them can post the next Look.
        looksAgain = false;
        // A copy, because callbacks may send requests and so add to the list.
        foreach (var it in open.ToArray())
        {
            if (it.Request.IsWanted && !it.HasArrived && !it.Request.IsLate)
                continue;
            open.Remove(it);
            if (!it.HasArrived)
                it.Cancel.Cancel();
            // A reply that has arrived wins over a timeout noticed in the same pass.
            if (it.Request.IsWanted)
                Finish(it.Request, it.HasArrived ? it.Reply.Result : new HttpReply(0, [], "The server takes too long."));
        }

        if (open.Count > 0)
            LookAgain();
    }

    /// <summary>
    /// Catches what a callback throws, so that the remaining requests are still handled.
    /// </summary>
    private static void Finish(Request request, HttpReply reply)
    {
        try
        {
            request.Finish(reply);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, "Answer of a request"); // do not log the URL: it may contain a secret
        }
    }

    /// <summary>
    /// Failures and cancellation become a reply with status 0, so reading the task's Result does
    /// not throw.
    /// </summary>
    private static async Task<HttpReply> Fetch(Request request, CancellationToken cancel)
    {
        try
        {
            using var message = new HttpRequestMessage(request.Sent == null ? HttpMethod.Get : HttpMethod.Post, request.Address);
            if (request.Sent != null)
            {
                message.Content = new ByteArrayContent(request.Sent);
                message.Content.Headers.TryAddWithoutValidation("Content-Type", request.Headers.GetValueOrDefault("Content-Type", "application/x-www-form-urlencoded"));
            }

            foreach (var (name, value) in request.Headers)
                message.Headers.TryAddWithoutValidation(name, value);
            using var answer = await client.Value.SendAsync(message, cancel).ConfigureAwait(false);
            return new HttpReply((int)answer.StatusCode, await answer.Content.ReadAsByteArrayAsync(cancel).ConfigureAwait(false));
        }
        catch (Exception exception)
        {
            return new HttpReply(0, [], exception.Message);
        }
    }

    private sealed record OpenRequest(Request Request, Task<HttpReply> Reply, CancellationTokenSource Cancel, double SentAt)
    {
        /// <summary>
        /// Result is read only after completion, so it does not block the frame.
        /// </summary>
        public bool HasArrived => Reply.IsCompleted && Game.Current.Clock.RealNow >= SentAt + Reply.Result.After;
    }
}
