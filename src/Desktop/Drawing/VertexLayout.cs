using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>Where the parts of a vertex lie in a buffer, in the order of the shader's inputs.</summary>
/// <param name="firstInput">Number of the first one in the shader.</param>
/// <param name="perInstance">It moves on with every figure, not with every corner.</param>
internal sealed unsafe class VertexLayout<T>(uint firstInput, bool perInstance, params VertexPart[] parts) where T : unmanaged
{
    // Finding places by name makes garbage, so it is done once.
    private readonly int[] places = Array.ConvertAll(parts, part => (int)Marshal.OffsetOf<T>(part.Field));

    /// <summary>For the bound vertex array and buffer.</summary>
    /// <param name="first">Elements before it are left out.</param>
    public void Describe(GL gl, int first = 0)
    {
        for (int i = 0; i < parts.Length; i++)
        {
            uint input = firstInput + (uint)i;
            var (_, count, type, isShare) = parts[i];
            gl.VertexAttribPointer(input, count, type, isShare, (uint)sizeof(T), (void*)(first * sizeof(T) + places[i]));
            gl.VertexAttribDivisor(input, perInstance ? 1u : 0);
            gl.EnableVertexAttribArray(input);
        }
    }
}

/// <param name="IsShare">Bytes from 0 to 255 mean 0 to 1.</param>
internal readonly record struct VertexPart(string Field, int Count, VertexAttribPointerType Type = VertexAttribPointerType.Float, bool IsShare = false)
{
    public static VertexPart Color(string field) => new(field, 4, VertexAttribPointerType.UnsignedByte, true);
}
