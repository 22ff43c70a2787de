using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;

namespace Sevens.Service;

/// <summary>Carries requests to a server. Whatever is not a well-formed answer of that very server becomes error -2.</summary>
public sealed class ServerClient : IBackendService, IDisposable
{
    private const int LargestAnswer = 4 * 1024 * 1024;

    private readonly HttpClient http;
    private readonly Action<string> log;

    /// <param name="log">Is told why a call got no answer, from any thread.</param>
    public ServerClient(ServerAddress address, Action<string>? log = null)
    {
        this.log = log ?? (_ => { });
        var origin = new Uri(address.Origin);
        var handler = new SocketsHttpHandler
        {
            AllowAutoRedirect = false, // a redirect would carry the secret to whomever it names
            UseCookies = false,
            UseProxy = !origin.IsLoopback, // plain HTTP must not leave this machine
            PooledConnectionLifetime = TimeSpan.FromMinutes(5), // a home server's name may point elsewhere tomorrow
        };
        if (address.Fingerprint is { } pinned)
        {
            handler.SslOptions.RemoteCertificateValidationCallback = (_, certificate, _, _) =>
                pinned.Equals(certificate?.GetCertHashString(HashAlgorithmName.SHA256), StringComparison.OrdinalIgnoreCase);
        }

        http = new HttpClient(handler) { BaseAddress = origin, MaxResponseContentBufferSize = LargestAnswer };
    }

    public async Task<Reply> Send(IRequest request, string? session, CancellationToken cancel = default)
    {
        // Checked here too: the JSON writer would silently replace half a surrogate pair.
        if (!Wire.IsWellFormed(request))
            return Wire.BadText;
        byte[] json = Wire.Write(request);
        if (json.Length > Wire.LargestRequest)
            return Wire.TooLarge; // the server would hang up in the middle, which looks like a passing error
        var operation = Operation.Of(request);
        try
        {
            using var message = new HttpRequestMessage(HttpMethod.Post, Wire.Route + operation.Name) { Content = new ByteArrayContent(json) };
            message.Content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
            if (session != null)
                message.Headers.Authorization = new AuthenticationHeaderValue("Bearer", Uri.EscapeDataString(session));
            using var response = await http.SendAsync(message, cancel).ConfigureAwait(false);
            byte[] body = await response.Content.ReadAsByteArrayAsync(cancel).ConfigureAwait(false);
            bool succeeded = response.StatusCode == HttpStatusCode.OK;
            if (response.Headers.Contains(Wire.Header) && Wire.Read(body, succeeded ? operation.Answer : typeof(ServiceError)) is { } record)
                return succeeded ? new Reply(record, null) : (ServiceError)record;
            log($"{operation.Name}: the answer (status {(int)response.StatusCode}) is not from a Sevens server.");
        }
        catch (Exception fault) when (fault is HttpRequestException or OperationCanceledException or IOException)
        {
            log($"{operation.Name} did not reach the server: {fault.GetBaseException().Message}");
        }

        return ServiceError.NoConnection;
    }

    public void Dispose() => http.Dispose();
}
