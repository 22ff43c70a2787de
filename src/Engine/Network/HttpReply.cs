using System.Text;

namespace Sevens.Engine;

/// <summary>An HTTP response.</summary>
/// <param name="Status">0 when the server could not be reached.</param>
/// <param name="After">Simulated latency in real seconds.</param>
public sealed record HttpReply(int Status, byte[] Data, string? Error = null, float After = 0)
{
    public HttpReply(int status, string body = "", float after = 0) : this(status, Encoding.UTF8.GetBytes(body), null, after) { }
}
