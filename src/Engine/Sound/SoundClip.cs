using System.Buffers;
using System.Buffers.Binary;

namespace Sevens.Engine;

/// <summary>A sound file. Its length is known without decoding it, so that games without loudspeakers keep the same time.</summary>
public sealed class SoundClip
{
    /// <summary>The last page of a file is never further from its end.</summary>
    private const int LongestPage = 65307;

    private SoundClip[]? languages;

    private SoundClip(string name) => Name = name;

    public string Name { get; }

    /// <summary>In seconds. 0 when there is nothing to hear.</summary>
    public float Length => Heard.SampleRate == 0 ? 0 : (float)((double)Heard.SampleCount / Heard.SampleRate);

    /// <summary>A line that exists in several languages.</summary>
    public bool IsSpoken => languages != null;

    /// <summary>This clip, or for a spoken line ("voice/{lang}/win1") the one in the player's language. Whoever does not speak Spanish hears English.</summary>
    internal SoundClip Heard => languages == null ? this : languages[Texts.Language == "es" ? 1 : 0];

    internal string FileName { get; private init; } = "";
    internal int SampleRate { get; private init; }
    internal long SampleCount { get; private init; }

    /// <summary>The clip of that path. A missing one is silent and over at once; the log names it.</summary>
    public static SoundClip Find(string path)
    {
        if (Resources.Load<SoundClip>(path) is { } clip)
            return clip;
        Log.Once($"The sound \"{path}\" is missing.");
        return new SoundClip(path);
    }

    public static SoundClip Load(ResourceFile file)
    {
        if (file.Path.Contains("{lang}"))
            return new SoundClip(file.Path) { languages = [Find(file.Path.Replace("{lang}", "en")), Find(file.Path.Replace("{lang}", "es"))] };

        using var stream = new FileStream(file.FileName, FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
        if (ReadSampleRate(stream) is { } rate && ReadSampleCount(stream) is { } count)
            return new SoundClip(file.Path) { FileName = file.FileName, SampleRate = rate, SampleCount = count };
        Log.Error($"The sound \"{file.Path}\" is no Ogg Vorbis file; it stays silent.");
        return new SoundClip(file.Path);
    }

    // The first packet says how the sound was taken: "vorbis", a version, the number of channels, the rate.
    private static int? ReadSampleRate(Stream stream)
    {
        Span<byte> start = stackalloc byte[128];
        start = start[..stream.ReadAtLeast(start, start.Length, throwOnEndOfStream: false)];
        int packet = start.IndexOf("\u0001vorbis"u8);
        if (!start.StartsWith("OggS"u8) || packet < 0 || start.Length < packet + 16)
            return null;
        int rate = BinaryPrimitives.ReadInt32LittleEndian(start[(packet + 12)..]);
        return rate > 0 ? rate : null;
    }

    // The last page says how many samples there are up to its end. Clips are met one by one during a match: they share the memory for it.
    private static long? ReadSampleCount(Stream stream)
    {
        byte[] shared = ArrayPool<byte>.Shared.Rent(LongestPage);
        var end = shared.AsSpan(0, (int)Math.Min(stream.Length, LongestPage));
        stream.Seek(-end.Length, SeekOrigin.End);
        stream.ReadExactly(end);
        int page = end.LastIndexOf("OggS"u8);
        long count = page < 0 || end.Length < page + 14 ? -1 : BinaryPrimitives.ReadInt64LittleEndian(end[(page + 6)..]);
        ArrayPool<byte>.Shared.Return(shared);
        return count >= 0 ? count : null;
    }
}
