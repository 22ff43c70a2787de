using System.Text;

namespace Sevens.Engine;

/// <summary>Something asked of a server by <see cref="Http"/>. A routine can wait for it.</summary>
public sealed class Request
{
    private readonly Action<Request>? done;
    private readonly Component? owner;
    private readonly double endsAt;
    private Texture? picture;

    internal Request(string address, byte[]? sent, IReadOnlyDictionary<string, string>? headers, Action<Request>? done, Component? owner, float? timeout)
    {
        (Address, Sent, Headers, this.done, this.owner) = (address, sent, headers ?? new Dictionary<string, string>(), done, owner);
        endsAt = timeout is { } seconds ? Game.Current.Clock.RealNow + seconds : double.PositiveInfinity;
    }

    public string Address { get; }

    /// <summary>The body that was posted.</summary>
    public byte[]? Sent { get; }

    public IReadOnlyDictionary<string, string> Headers { get; }

    public bool IsDone { get; private set; }

    /// <summary>0 until a server has answered.</summary>
    public int Status { get; private set; }

    public byte[] Data { get; private set; } = [];
    public string Body => Encoding.UTF8.GetString(Data);

    /// <summary>Why it failed: no connection, too late, or a status of 400 and above, which may have a body all the same.</summary>
    public string? Error { get; private set; }

    /// <summary>What came, when it is a PNG or JPG picture.</summary>
    public Texture? Picture => picture ??= ReadPicture();

    internal bool IsWanted => !IsDone && owner is null or { IsAlive: true };
    internal bool IsLate => Game.Current.Clock.RealNow + Clock.Tolerance >= endsAt;

    /// <summary>Nobody is called back.</summary>
    public void Abort() => (IsDone, Error) = (true, Error ?? "Aborted.");

    internal void Finish(HttpReply reply)
    {
        (Status, Data, IsDone) = (reply.Status, reply.Data, true);
        Error = reply.Error ?? Status switch
        {
            0 => "The server cannot be reached.",
            >= 400 => $"The server answered with status {Status}.",
            _ => null,
        };
        done?.Invoke(this);
    }

    // Read at once: what a stranger's server sends may look like a picture and be none.
    private Texture? ReadPicture()
    {
        try
        {
            var texture = Texture.Load(new ResourceFile("Downloaded picture", "") { Data = Data });
            texture.Prepare();
            return texture;
        }
        catch (Exception exception)
        {
            Log.Warning($"A downloaded picture cannot be read: {exception.Message}");
            return null;
        }
    }
}
