using System.Runtime.InteropServices;

namespace Sevens.Engine;

/// <summary>Triangles in groups: group i is drawn with the renderer's material slot i.</summary>
public sealed class Mesh
{
    public required string Name { get; init; }
    public required MeshVertex[] Vertices { get; init; }
    public required int[] Indices { get; init; }
    public required MeshGroup[] Groups { get; init; }

    /// <summary>Which nodes bend it, at most 32; empty for what stays stiff.</summary>
    public Joint[] Joints { get; init; } = [];

    public required Bounds Bounds { get; init; }

    /// <summary>Grows whenever somebody changed the vertices, so that they are uploaded again.</summary>
    public int Version { get; set; }

    internal static Mesh Read(BinaryReader reader) => new()
    {
        Name = reader.ReadString(),
        Vertices = reader.ReadArray<MeshVertex>(),
        Indices = reader.ReadArray<int>(),
        Groups = reader.ReadArray<MeshGroup>(),
        Joints = reader.ReadArray<Joint>(),
        Bounds = reader.ReadArray<Bounds>()[0],
    };

    internal void Write(BinaryWriter writer)
    {
        writer.Write(Name);
        writer.WriteArray(Vertices);
        writer.WriteArray(Indices);
        writer.WriteArray(Groups);
        writer.WriteArray(Joints);
        writer.WriteArray([Bounds]);
    }
}

/// <summary>Colours are as seen on the screen. Joints count within <see cref="Mesh.Joints"/>; their weights add up to 255.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct MeshVertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector2 Uv;
    public uint Color;
    public uint Joints;
    public uint Weights;
}

public readonly record struct MeshGroup(int Start, int Count);

/// <param name="Node">Its number in the model's <see cref="Skeleton"/>.</param>
/// <param name="FromMesh">From the mesh's place at rest into that node.</param>
public readonly record struct Joint(int Node, Matrix4x4 FromMesh);
