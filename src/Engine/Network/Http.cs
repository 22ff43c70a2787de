namespace Sevens.Engine;

/// <summary>
/// Asks servers for something. The answer comes in a later frame, never inside the call that asked, and not at all when
/// the component that wanted it is gone.
/// </summary>
public static class Http
{
    private static readonly GameSlot<RequestRunner> runner = new(() => new RequestRunner());

    /// <summary>Answers in place of the network: what it says arrives as late as it says. Without a window nobody else answers.</summary>
    public static Func<Request, HttpReply>? StandIn { get => runner.Value.StandIn; set => runner.Value.StandIn = value; }

    /// <param name="done">Called once, at the start of a later frame, whether it went well or not.</param>
    /// <param name="owner">When it is destroyed, the request ends in silence.</param>
    /// <param name="timeout">In real seconds, the pause included; without it the request waits as long as it takes.</param>
    public static Request Get(string address, Action<Request>? done = null, Component? owner = null, float? timeout = null, IReadOnlyDictionary<string, string>? headers = null) =>
        runner.Value.Send(new Request(address, null, headers, done, owner, timeout));

    /// <param name="body">A form, unless the headers name another "Content-Type".</param>
    /// <inheritdoc cref="Get"/>
    public static Request Post(string address, byte[] body, Action<Request>? done = null, Component? owner = null, float? timeout = null, IReadOnlyDictionary<string, string>? headers = null) =>
        runner.Value.Send(new Request(address, body, headers, done, owner, timeout));
}
