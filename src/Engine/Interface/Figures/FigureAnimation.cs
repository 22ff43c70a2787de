/*
 * Turns one animation's JSON into arrays indexed by part, then answers questions about a frame
 * from them. The constructor does all the parsing, and Shows and Move only read, so the playback
 * time stays with the caller. Figure.Pose asks Move for each part, parents first, and Shows for
 * parts in a slot.
 */
using System.Text.Json;

namespace Sevens.Engine;

/// <summary>Keyframes of a cut-out figure: how its parts move and which of them are visible.</summary>
internal sealed class FigureAnimation
{
    private readonly Key[][] joints;
    private readonly int[][] shownFrom; // per part in a slot: pairs of first visible frame and first hidden frame

    public FigureAnimation(JsonElement animation, string[] parts)
    {
        Frames = animation.GetProperty("frames").GetSingle();
        joints = [.. parts.Select(_ => Array.Empty<Key>())];
        // A name missing from parts gives index -1 and throws. Parts without an entry keep an
        // empty array, which Move treats as no movement.
        foreach (var joint in animation.GetProperty("joints").EnumerateObject())
            joints[Array.IndexOf(parts, joint.Name)] = [.. joint.Value.EnumerateArray().Select(key => new Key(key))];

        shownFrom = [.. parts.Select(_ => Array.Empty<int>())];
        foreach (var slot in animation.GetProperty("slots").EnumerateObject())
        {
            var changes = slot.Value.EnumerateArray().Select(change => (Frame: change[0].GetInt32(), Part: Array.IndexOf(parts, change[1].GetString()))).ToArray();
            for (int i = 0; i < changes.Length; i++)
            {
                // Each change lasts until the next one in the slot. With A at 0, B at 10 and A at
                // 14, A gets [0, 10, 14, MaxValue] and B gets [10, 14].
                int until = i + 1 < changes.Length ? changes[i + 1].Frame : int.MaxValue;
                shownFrom[changes[i].Part] = [.. shownFrom[changes[i].Part], changes[i].Frame, until];
            }
        }
    }

    public float Frames { get; }

    /// <summary>Whether a part that belongs to a slot is visible in this frame.</summary>
    public bool Shows(int part, float frame)
    {
        int[] times = shownFrom[part];
        for (int i = 0; i < times.Length; i += 2)
        {
            if (frame >= times[i] && frame < times[i + 1])
                return true;
        }

        return false;
    }

    /// <summary>A part's transform relative to its parent.</summary>
    public Matrix3x2 Move(int part, Vector2 joint, float frame)
    {
        var keys = joints[part];
        if (keys.Length == 0)
            return Matrix3x2.Identity;
        int next = 0;
        while (next < keys.Length && keys[next].Frame <= frame)
            next++;
        // Before the first key or after the last, a and b are the same key, so its pose is held.
        var a = keys[Math.Max(0, next - 1)];
        var b = keys[Math.Min(next, keys.Length - 1)];
        float share = b.Frame > a.Frame ? (frame - a.Frame) / (b.Frame - a.Frame) : 0;
        // Eases in and out between keys: 0.25 becomes 0.15625, while 0, 0.5 and 1 stay.
        share = share * share * (3 - 2 * share);
        float degrees = float.Lerp(a.Degrees, b.Degrees, share);
        return Matrix3x2.CreateRotation(float.DegreesToRadians(degrees), joint) * Matrix3x2.CreateTranslation(Vector2.Lerp(a.Way, b.Way, share));
    }

    private readonly record struct Key(float Frame, float Degrees, Vector2 Way)
    {
        public Key(JsonElement key) : this(key[0].GetSingle(), key[1].GetSingle(), new Vector2(key[2].GetSingle(), key[3].GetSingle())) { }
    }
}
