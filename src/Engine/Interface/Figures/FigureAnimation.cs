using System.Text.Json;

namespace Sevens.Engine;

/// <summary>How the parts of a flat figure move over some frames, and which of them are shown.</summary>
internal sealed class FigureAnimation
{
    private readonly Key[][] joints;
    private readonly int[][] shownFrom; // for each part in a slot: pairs of the frame at which it comes and the one at which it goes

    public FigureAnimation(JsonElement animation, string[] parts)
    {
        Frames = animation.GetProperty("frames").GetSingle();
        joints = [.. parts.Select(_ => Array.Empty<Key>())];
        foreach (var joint in animation.GetProperty("joints").EnumerateObject())
            joints[Array.IndexOf(parts, joint.Name)] = [.. joint.Value.EnumerateArray().Select(key => new Key(key))];

        shownFrom = [.. parts.Select(_ => Array.Empty<int>())];
        foreach (var slot in animation.GetProperty("slots").EnumerateObject())
        {
            var changes = slot.Value.EnumerateArray().Select(change => (Frame: change[0].GetInt32(), Part: Array.IndexOf(parts, change[1].GetString()))).ToArray();
            for (int i = 0; i < changes.Length; i++)
            {
                int until = i + 1 < changes.Length ? changes[i + 1].Frame : int.MaxValue;
                shownFrom[changes[i].Part] = [.. shownFrom[changes[i].Part], changes[i].Frame, until];
            }
        }
    }

    public float Frames { get; }

    /// <summary>For a part in a slot: whether it is the one to be seen.</summary>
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

    /// <summary>How a part is moved against the one that it hangs on.</summary>
    public Matrix3x2 Move(int part, Vector2 joint, float frame)
    {
        var keys = joints[part];
        if (keys.Length == 0)
            return Matrix3x2.Identity;
        int next = 0;
        while (next < keys.Length && keys[next].Frame <= frame)
            next++;
        var (a, b) = (keys[Math.Max(0, next - 1)], keys[Math.Min(next, keys.Length - 1)]);
        float share = b.Frame > a.Frame ? (frame - a.Frame) / (b.Frame - a.Frame) : 0;
        share = share * share * (3 - 2 * share);
        float degrees = float.Lerp(a.Degrees, b.Degrees, share);
        return Matrix3x2.CreateRotation(float.DegreesToRadians(degrees), joint) * Matrix3x2.CreateTranslation(Vector2.Lerp(a.Way, b.Way, share));
    }

    private readonly record struct Key(float Frame, float Degrees, Vector2 Way)
    {
        public Key(JsonElement key) : this(key[0].GetSingle(), key[1].GetSingle(), new Vector2(key[2].GetSingle(), key[3].GetSingle())) { }
    }
}
