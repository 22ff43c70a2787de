using System.Runtime.InteropServices;

namespace Sevens.Engine;

/// <summary>An indexed triangle mesh in groups (submeshes); group i is drawn with the renderer's material slot i.</summary>
public sealed class Mesh
{
    public required string Name { get; init; }
    public required MeshVertex[] Vertices { get; init; }
    public required int[] Indices { get; init; }
    public required MeshGroup[] Groups { get; init; }

    /// <summary>The skinning joints, at most 32; empty for a rigid mesh.</summary>
    public Joint[] Joints { get; init; } = [];

    public required Bounds Bounds { get; set; }

    /// <summary>Increment it after changing vertices, so that they are uploaded to the GPU again.</summary>
    public int Version { get; set; }

    /// <summary>The renderer's GPU buffers for this mesh.</summary>
    internal object? OnDevice { get; set; }

    /// <summary>A copy with its own vertex array, so that deforming one goal net leaves the other unchanged.</summary>
    public Mesh Copy() => new() { Name = Name, Vertices = [.. Vertices], Indices = Indices, Groups = Groups, Joints = Joints, Bounds = Bounds };

    /// <summary>Recomputes bounds and normals after vertices have moved, and marks the mesh for upload.</summary>
    public void Recompute()
    {
        var vertices = Vertices.AsSpan();
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (ref var vertex in vertices)
        {
            vertex.Normal = Vector3.Zero;
            (low, high) = (Vector3.Min(low, vertex.Position), Vector3.Max(high, vertex.Position));
        }

        for (int i = 0; i < Indices.Length; i += 3)
        {
            ref var a = ref vertices[Indices[i]];
            ref var b = ref vertices[Indices[i + 1]];
            ref var c = ref vertices[Indices[i + 2]];
            var normal = Vector3.Cross(c.Position - a.Position, b.Position - a.Position);
            a.Normal += normal;
            b.Normal += normal;
            c.Normal += normal;
        }

        foreach (ref var vertex in vertices)
            vertex.Normal = vertex.Normal.Normalized();
        Bounds = new Bounds(low, high);
        Version++;
    }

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

/// <summary>
/// A mesh vertex. The colour is sRGB. <c>Joints</c> packs four indices into <see cref="Mesh.Joints"/>; their four weights add up
/// to 255.
/// </summary>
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

/// <param name="Node">Index in the model's <see cref="Skeleton"/>.</param>
/// <param name="FromMesh">Inverse bind matrix: from mesh space at rest to the node's space.</param>
public readonly record struct Joint(int Node, Matrix4x4 FromMesh);
