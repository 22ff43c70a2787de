/*
 * Keeps one set of GPU buffers per mesh, stored on the mesh itself in OnDevice, so that Find needs
 * no lookup table. Find calls Send for a mesh without buffers from this cache and refreshes the
 * vertices when the version differs. Send also registers the buffers with copies, which refers to
 * the mesh only weakly, so Sweep can delete them after the mesh is collected.
 */
using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>The GPU buffers of meshes. A mesh is uploaded when first drawn, and again when its version changes.</summary>
internal sealed class DeviceMeshes(GL gl)
{
    public static readonly VertexLayout<MeshVertex> Layout = new(0, false, new(nameof(MeshVertex.Position), 3), new(nameof(MeshVertex.Normal), 3),
        new(nameof(MeshVertex.Uv), 2), VertexPart.Color(nameof(MeshVertex.Color)),
        new(nameof(MeshVertex.Joints), 4, VertexAttribPointerType.UnsignedByte), VertexPart.Color(nameof(MeshVertex.Weights)));

    private readonly DeviceCopies<Mesh, DeviceMesh> copies = new(copy =>
    {
        gl.DeleteVertexArray(copy.Array);
        gl.DeleteBuffer(copy.Vertices);
        gl.DeleteBuffer(copy.Indices);
    });

    public DeviceMesh Find(Mesh mesh)
    {
        // Buffers made by another DeviceMeshes are not used here; the mesh gets new ones, which
        // replace them in OnDevice.
        if (mesh.OnDevice is not DeviceMesh found || found.Home != this)
            mesh.OnDevice = found = Send(mesh);
        // Only vertices are sent again; the index buffer keeps what Send uploaded. A mesh just
        // sent skips this, as Send already recorded its version.
        if (found.Version != mesh.Version)
        {
            found.Version = mesh.Version;
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, found.Vertices);
            gl.BufferData<MeshVertex>(BufferTargetARB.ArrayBuffer, mesh.Vertices, BufferUsageARB.StreamDraw);
        }

        return found;
    }

    /// <summary>Deletes the buffers of meshes that were garbage-collected.</summary>
    public void Sweep() => copies.Sweep();

    private DeviceMesh Send(Mesh mesh)
    {
        var made = new DeviceMesh(this, gl.GenVertexArray(), gl.GenBuffer(), gl.GenBuffer()) { Version = mesh.Version };
        copies.Add(mesh, made);
        gl.BindVertexArray(made.Array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, made.Vertices);
        gl.BufferData<MeshVertex>(BufferTargetARB.ArrayBuffer, mesh.Vertices, BufferUsageARB.StaticDraw);
        // The vertex array records this binding, so it must be bound first.
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, made.Indices);
        gl.BufferData<int>(BufferTargetARB.ElementArrayBuffer, mesh.Indices, BufferUsageARB.StaticDraw);
        Layout.Describe(gl);
        return made;
    }
}

/// <summary>The GPU buffers of one <see cref="Mesh"/>.</summary>
internal sealed record DeviceMesh(DeviceMeshes Home, uint Array, uint Vertices, uint Indices)
{
    /// <summary>The mesh version that was last uploaded.</summary>
    public int Version { get; set; }
}
