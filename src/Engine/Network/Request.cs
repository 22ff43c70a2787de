using System.Text;

namespace Sevens.Engine;

/// <summary>A pending or finished <see cref="Http"/> request. A coroutine can wait for it.</summary>
public sealed class Request
{
    private readonly Action<Request>? done;
    private readonly Component? owner;
    private readonly double endsAt;
    private Texture? picture;

    internal Request(string address, byte[]? sent, IReadOnlyDictionary<string, string>? headers, Action<Request>? done, Component? owner, float? timeout)
    {
        Address = address;
        Sent = sent;
        Headers = headers ?? new Dictionary<string, string>();
        this.done = done;
        this.owner = owner;
        endsAt = timeout is { } seconds ? Game.Current.Clock.RealNow + seconds : double.PositiveInfinity;
    }

    public string Address { get; }

    /// <summary>The body that was posted.</summary>
    public byte[]? Sent { get; }

    public IReadOnlyDictionary<string, string> Headers { get; }

    public bool IsDone { get; private set; }

    /// <summary>HTTP status code; 0 until a server has answered.</summary>
    public int Status { get; private set; }

    public byte[] Data { get; private set; } = [];
    public string Body => Encoding.UTF8.GetString(Data);

    /// <summary>Why it failed: no connection, a timeout, or a status of 400 or above (which may still have a body). Null on success.</summary>
    public string? Error { get; private set; }

    /// <summary>The response as a texture, if it is a PNG or JPG image.</summary>
    public Texture? Picture => picture ??= ReadPicture();

    internal bool IsWanted => !IsDone && owner is null or { IsAlive: true };
    internal bool IsLate => Game.Current.Clock.RealNow + Clock.Tolerance >= endsAt;

    internal void Finish(HttpReply reply)
    {
        Status = reply.Status;
        Data = reply.Data;
        IsDone = true;
        Error = reply.Error ?? Status switch
        {
            0 => "The server cannot be reached.",
            >= 400 => $"The server answered with status {Status}.",
            _ => null,
        };
        done?.Invoke(this);
    }

    // Decode now, inside the try: downloaded data may have a valid header and still be corrupt.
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
