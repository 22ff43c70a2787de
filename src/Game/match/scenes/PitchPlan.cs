namespace Sevens.Match;

/// <summary>Where everything on the pitch stands that the rules ask for, as "content/Match/pitch.json" has it.</summary>
public sealed class PitchPlan
{
    public Dictionary<string, Vector3> markers = [];
    public Dictionary<string, Box> boxes = [];

    /// <summary>The near left and the far right one.</summary>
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

    /// <summary>What the same thing is called at the left end.</summary>
    public static string Twin(string name) => name.Replace("Right", "Left").Replace("right", "left").Replace('0', '1');

    public class Box
    {
        public Vector3 at;
        public Vector3 size;

        /// <summary>Its own and those of its twins: what stands off the middle also stands on the other side of it.</summary>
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

        /// <summary>The object's place; the volume itself lies where the box says.</summary>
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
