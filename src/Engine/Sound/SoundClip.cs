using System.Buffers;
using System.Buffers.Binary;

namespace Sevens.Engine;

/// <summary>An Ogg Vorbis sound file. Its length is read without decoding, so that timing is the same without an audio device.</summary>
public sealed class SoundClip
{
    /// <summary>Maximum size of an Ogg page in bytes; the last page starts within this distance of the file's end.</summary>
    private const int LongestPage = 65307;

    private SoundClip[]? languages;

    private SoundClip(string name) => Name = name;

    public string Name { get; }

    /// <summary>Duration in seconds; 0 for a missing or invalid file.</summary>
    public float Length => Heard.SampleRate == 0 ? 0 : (float)((double)Heard.SampleCount / Heard.SampleRate);

    /// <summary>True for a voice line that exists in several languages.</summary>
    public bool IsSpoken => languages != null;

    /// <summary>
    /// The clip to play: this one, or for a voice line ("voice/{lang}/win1") the localized one. Every language but Spanish uses
    /// English.
    /// </summary>
    internal SoundClip Heard => languages == null ? this : languages[Texts.Language == "es" ? 1 : 0];

    internal string FileName { get; private init; } = "";
    internal int SampleRate { get; private init; }
    internal long SampleCount { get; private init; }

    /// <summary>Loads a clip. A missing one is logged once and replaced by a silent clip of length 0.</summary>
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

    // The Vorbis identification header holds "vorbis", a version, the channel count and the sample rate.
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

    // The last Ogg page holds the total sample count. The buffer is pooled, because clips are loaded during a match.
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
