namespace Sevens.Service;

/// <summary>The one way into a backend. <see cref="BackendRules"/> answers in this process, <see cref="ServerClient"/> asks a server.</summary>
public interface IBackendService
{
    /// <summary>Never throws: every failure is a <see cref="ServiceError"/>. A cancelled call may still take effect.</summary>
    /// <param name="session">From a log-in. It names the caller; no request does.</param>
    Task<Reply> Send(IRequest request, string? session, CancellationToken cancel = default);
}

/// <summary>A request record. Its class name without "Request" is the name of the operation.</summary>
public interface IRequest;

/// <summary>A request whose success is a <typeparamref name="TAnswer"/>.</summary>
public interface IRequest<TAnswer> : IRequest where TAnswer : class;

/// <summary>A request that proves who the caller is. It needs no session, and a server limits how often one address may try.</summary>
public interface ILogInRequest;

/// <summary>Either the answer record of a request or an error.</summary>
public sealed record Reply(object? Answer, ServiceError? Error)
{
    public static implicit operator Reply(ServiceError error) => new(null, error);
}

/// <summary>The answer of a request that only succeeds or fails.</summary>
public sealed record Done;
