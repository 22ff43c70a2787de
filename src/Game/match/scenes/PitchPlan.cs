namespace Sevens.Match;

/// <summary>The pitch's geometry, read from "content/Match/pitch.json".</summary>
public sealed class PitchPlan
{
    public Dictionary<string, Vector3> markers = [];
    public Dictionary<string, Box> boxes = [];

    /// <summary>The near left and far right corners of the pitch.</summary>
    public Vector3[] corners = [];

    public Goal goal = new();
    public Volume[] volumes = [];
    public Box net = new();
    public Box[] yard = [];
    public Box halfwayBarrier = new();
    public Box penaltyArea = new();
    public Vector2[][] CornerPositions = [];
    public Vector2[][] PenaltyPositions = [];

    public static PitchPlan Read() => JsonRecord.Read<PitchPlan>(Resources.Need<TextFile>("Match/pitch").Text, "Match/pitch", strict: true);

    /// <summary>The name of an object's mirrored copy at the left end.</summary>
    public static string Twin(string name) => name.Replace("Right", "Left").Replace("right", "left").Replace('0', '1');

    public class Box
    {
        public Vector3 at;
        public Vector3 size;

        /// <summary>The box's position and its mirror images in x and z.</summary>
        public IEnumerable<Vector3> Places()
        {
            for (int x = at.X == 0 ? 1 : -1; x <= 1; x += 2)
            {
                for (int z = at.Z == 0 ? 1 : -1; z <= 1; z += 2)
                    yield return at * new Vector3(x, 1, z);
            }
        }
    }

    /// <summary>A trigger around the pitch.</summary>
    public sealed class Volume : Box
    {
        public string layer = "";

        /// <summary>Position of the trigger's object, if it differs from the centre of its box.</summary>
        public Vector3? stands;
    }

    public sealed class Goal
    {
        public float line;
        public float halfWidth;
        public float height;
        public float postRadius;
    }
}
