namespace Sevens.Engine;

/// <summary>
/// Asynchronous HTTP requests. The callback runs in a later frame, never inside the call, and not at all if its owner was
/// destroyed.
/// </summary>
public static class Http
{
    private static readonly GameSlot<RequestRunner> runner = new(() => new RequestRunner());

    /// <summary>A fake server that answers in place of the network, after the reply's delay. Without one, every headless request fails.</summary>
    public static Func<Request, HttpReply>? StandIn { get => runner.Value.StandIn; set => runner.Value.StandIn = value; }

    /// <param name="done">Called once at the start of a later frame, on success or failure.</param>
    /// <param name="owner">If it is destroyed, the request is cancelled without a callback.</param>
    /// <param name="timeout">In real seconds, so it also runs while paused; null waits forever.</param>
    public static Request Get(string address, Action<Request>? done = null, Component? owner = null, float? timeout = null, IReadOnlyDictionary<string, string>? headers = null) =>
        runner.Value.Send(new Request(address, null, headers, done, owner, timeout));

    /// <param name="body">Sent as a URL-encoded form, unless the headers set another "Content-Type".</param>
    /// <inheritdoc cref="Get"/>
    public static Request Post(string address, byte[] body, Action<Request>? done = null, Component? owner = null, float? timeout = null, IReadOnlyDictionary<string, string>? headers = null) =>
        runner.Value.Send(new Request(address, body, headers, done, owner, timeout));
}
