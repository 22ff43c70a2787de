using System.Runtime.InteropServices;

namespace Sevens.Engine;

/// <summary>
/// Draws thousands of spectators and seats with GPU instancing. Call <see cref="Fill"/> once; afterwards only
/// <see cref="Excitement"/> changes. All use the material in slot 0.
/// </summary>
public sealed class Crowd : Renderer
{
    private const float SectionSize = 12;

    private Mesh[] figures = [];
    private CrowdMember[] members = [];
    private Section[] sections = [];

    /// <summary>Excitement of neutral (x), home (y) and away (z) fans: 0 sits still, 1 jumps.</summary>
    public Vector3 Excitement { get; set; } = new(0, 0.15f, 0.15f);

    /// <summary>Distance in metres up to which outlines are drawn, if the material has them.</summary>
    public float OutlineReach { get; set; } = float.MaxValue;

    /// <param name="meshes">The meshes that <see cref="CrowdMember.Figure"/> indexes.</param>
    public void Fill(Mesh[] meshes, IEnumerable<CrowdMember> people)
    {
        figures = meshes;
        members = people.OrderBy(static member => member.Figure).ThenBy(static member => SectionOf(member.Place)).ToArray();
        var made = new List<Section>();
        for (int start = 0, end; start < members.Length; start = end)
        {
            end = start;
            Vector3 low = members[start].Place, high = low;
            while (end < members.Length && members[end].Figure == members[start].Figure && SectionOf(members[end].Place) == SectionOf(members[start].Place))
            {
                low = Vector3.Min(low, members[end].Place);
                high = Vector3.Max(high, members[end].Place);
                end++;
            }

            var room = meshes[members[start].Figure].Bounds;
            float around = Math.Max(room.Size.X, room.Size.Z);
            made.Add(new Section(members[start].Figure, start, end - start, new Bounds(low - new Vector3(around, 0.5f, around), high + new Vector3(around, room.Max.Y + 1, around))));
        }

        sections = made.ToArray();
    }

    internal Mesh[] Figures => figures;

    /// <summary>Frustum-culls by section and copies the visible instances, sorted by mesh, counting them per mesh.</summary>
    /// <param name="reach">Maximum distance from the camera, in metres.</param>
    internal int CopyVisible(in Frustum frustum, Vector3 eye, float reach, CrowdMember[] into, Span<int> perFigure)
    {
        int count = 0;
        foreach (ref readonly var section in sections.AsSpan())
        {
            if (!frustum.Intersects(section.Room) || DistanceTo(section.Room, eye) > reach || count + section.Count > into.Length)
                continue;
            Array.Copy(members, section.Start, into, count, section.Count);
            count += section.Count;
            perFigure[section.Figure] += section.Count;
        }

        return count;
    }

    private static float DistanceTo(in Bounds room, Vector3 eye) => Vector3.Distance(Vector3.Clamp(eye, room.Min, room.Max), eye);

    private static (int, int) SectionOf(Vector3 place) => ((int)MathF.Floor(place.X / SectionSize), (int)MathF.Floor(place.Z / SectionSize));

    private readonly record struct Section(int Figure, int Start, int Count, Bounds Room);
}

/// <summary>One instance of a <see cref="Crowd"/>, in the layout of the GPU's instance buffer.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct CrowdMember
{
    public Vector3 Place;

    /// <summary>Degrees; 0 looks along z.</summary>
    public float Yaw;

    public float Scale;

    /// <summary>Allegiance: 0 neutral, 1 home, 2 away.</summary>
    public float Side;

    /// <summary>Index of the mesh.</summary>
    public int Figure;

    public uint TeamColor, Skin, Hair, Trousers;
}
