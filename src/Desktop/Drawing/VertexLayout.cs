using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>The vertex attributes of a struct, in the order of the shader's input locations.</summary>
/// <param name="firstInput">Shader location of the first attribute.</param>
/// <param name="perInstance">The attributes advance per instance instead of per vertex.</param>
internal sealed unsafe class VertexLayout<T>(uint firstInput, bool perInstance, params VertexPart[] parts) where T : unmanaged
{
    // Field offsets are cached, because the lookup allocates.
    private readonly int[] places = Array.ConvertAll(parts, part => (int)Marshal.OffsetOf<T>(part.Field));

    /// <summary>Sets the attribute pointers for the bound vertex array and buffer.</summary>
    /// <param name="first">Index of the first buffer element to use.</param>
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

/// <param name="IsShare">Normalized: bytes 0 to 255 are read as 0 to 1.</param>
internal readonly record struct VertexPart(string Field, int Count, VertexAttribPointerType Type = VertexAttribPointerType.Float, bool IsShare = false)
{
    public static VertexPart Color(string field) => new(field, 4, VertexAttribPointerType.UnsignedByte, true);
}
