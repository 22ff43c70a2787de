namespace Sevens.Appearance;

/// <summary>
/// Skins the part of long beards and plaits below the chin to the chest bone, more so further down. Otherwise they would clip
/// into the shirt when the head bends forward.
/// </summary>
internal static class HangingHair
{
    // Heights in metres, relative to the top of the head.
    private const float Chin = -0.52f, Chest = -0.8f;

    /// <summary>Maximum skin weight of the chest. At 1, the tips would cover the mouth when the chin rests on the chest.</summary>
    private const float MostOfChest = 0.7f;

    // Joint indices in the skinned mesh.
    private const int Head = 0, Torso = 1;

    private static readonly GameSlot<Dictionary<Mesh, Mesh>> made = new(() => []);

    public static bool Is(Mesh piece) => piece.Bounds.Min.Y < Chin - 0.03f;

    /// <summary>A cached copy of the mesh, skinned to the head and chest bones.</summary>
    public static Mesh Soften(Mesh piece)
    {
        if (made.Value.TryGetValue(piece, out var known))
            return known;
        var body = Resources.Need<ClipSet>("Models/footballer").Joints;
        int head = body.IndexOf("rig:HeadTop_End"), torso = body.IndexOf("rig:Spine2");
        Matrix4x4.Invert(PlaceOf(torso, body), out var intoTorso);
        var soft = piece.Copy();
        for (int i = 0; i < soft.Vertices.Length; i++)
        {
            ref var vertex = ref soft.Vertices[i];
            uint low = (uint)(255 * MostOfChest * Math.Clamp((Chin - vertex.Position.Y) / (Chin - Chest), 0, 1));
            vertex.Joints = Head | Torso << 8;
            vertex.Weights = 255 - low | low << 8;
        }

        return made.Value[piece] = new Mesh
        {
            Name = piece.Name, Vertices = soft.Vertices, Indices = piece.Indices, Groups = piece.Groups,
            Joints = [new Joint(head, Matrix4x4.Identity), new Joint(torso, PlaceOf(head, body) * intoTorso)],
            Bounds = new Bounds(piece.Bounds.Min + Vector3.UnitY, piece.Bounds.Max + 2 * Vector3.UnitY), // culling bounds of a skinned mesh are relative to the feet
        };
    }

    private static Matrix4x4 PlaceOf(int joint, Skeleton body)
    {
        var place = Matrix4x4.Identity;
        for (; body.Parents[joint] >= 0; joint = body.Parents[joint])
            place *= Matrix4x4.CreateFromQuaternion(body.Rest[joint].Rotation) * Matrix4x4.CreateTranslation(body.Rest[joint].Position);
        return place;
    }
}
