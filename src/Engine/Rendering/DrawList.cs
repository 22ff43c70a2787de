/*
 * Turns running renderers into the draw calls of one view. GatherFor splits a camera's mesh
 * surfaces into opaque and see-through, lets flat renderers write their quads and lists the
 * crowds, while GatherCasters collects only opaque mesh surfaces for the shadow pass. Both clear
 * the lists first, so a result must be used before the next gathering. Skinned meshes take their
 * matrix offsets from the shared FrameBones, whose Begin must have run earlier in the frame.
 */
using System.Runtime.InteropServices;

namespace Sevens.Engine;

/// <summary>
/// The culled and sorted draw calls of one camera or of the shadow pass. Rebuilt for every view in every frame, without GPU
/// access or allocations.
/// </summary>
internal sealed class DrawList(FrameBones bones)
{
    // Culling margin in metres for skinned meshes, which reach beyond their rest-pose bounds.
    private static readonly Vector3 limbMargin = new(1.5f);

    private readonly List<SurfaceDraw> solid = new(1024);
    private readonly List<SurfaceDraw> seeThrough = new(256);

    /// <summary>
    /// A window onto the list's own storage, valid only until the next gathering, which overwrites
    /// the entries and may move them.
    /// </summary>
    public ReadOnlySpan<SurfaceDraw> Solid => CollectionsMarshal.AsSpan(solid);
    public ReadOnlySpan<SurfaceDraw> SeeThrough => CollectionsMarshal.AsSpan(seeThrough);
    public List<Crowd> Crowds { get; } = [];
    public FlatList Flat { get; } = new();
    public bool IsEmpty => solid.Count + seeThrough.Count + Crowds.Count + Flat.BatchCount == 0;

    public void GatherFor(Camera camera, in View view)
    {
        Clear();
        foreach (var component in Game.Current.Objects.OfKind(typeof(Renderer)))
        {
            // Shifting brings the layer's bit to the lowest place: with mask 8, layer 3 gives 8 >>
            // 3 & 1 = 1 and is drawn, layer 2 gives 0.
            if (!component.IsRunning || (camera.Layers >> component.Object.Layer & 1) == 0)
                continue;
            if (component is MeshRenderer mesh)
                Add(mesh, view.Frustum, view.Eye);
            else if (component is FlatRenderer flat)
                flat.AddQuads(Flat, view);
            else if (component is Crowd crowd)
                Crowds.Add(crowd);
        }

        SortBackToFront();
        Flat.Sort();
    }

    /// <summary>Collects the shadow casters inside the sun's frustum.</summary>
    public void GatherCasters(Camera camera, in Frustum sun)
    {
        Clear();
        foreach (var component in Game.Current.Objects.OfKind(typeof(MeshRenderer)))
        {
            if (component.IsRunning && (camera.Layers >> component.Object.Layer & 1) != 0)
                AddCaster((MeshRenderer)component, sun);
        }
    }

    private void Clear()
    {
        solid.Clear();
        seeThrough.Clear();
        Crowds.Clear();
        Flat.Clear();
    }

    private void Add(MeshRenderer renderer, in Frustum frustum, Vector3 eye)
    {
        if (!IsVisible(frustum, renderer, out var mesh, out var place))
            return;
        // Requested only after culling, so a mesh outside the view takes no block of matrices. A
        // later view in the same frame gets the cached offset.
        int bonesAt = mesh.Joints.Length > 0 ? bones.Of(renderer, mesh) : -1;
        float distance = Vector3.DistanceSquared(place.Translation, eye);
        var materials = renderer.SharedMaterials;
        for (int i = 0; i < Math.Min(materials.Length, mesh.Groups.Length); i++)
        {
            // An empty material slot fails the pattern and is skipped. Cut-out surfaces go with
            // the blended ones and are therefore sorted too.
            if (materials[i] is { IsUnseen: false } material)
                (material.IsCutOut || material.IsSeeThrough ? seeThrough : solid).Add(new SurfaceDraw(mesh, i, material, place, bonesAt, renderer.Order, distance));
        }
    }

    private void AddCaster(MeshRenderer renderer, in Frustum sun)
    {
        if (!IsVisible(sun, renderer, out var mesh, out var place))
            return;
        int bonesAt = mesh.Joints.Length > 0 ? bones.Of(renderer, mesh) : -1;
        var materials = renderer.SharedMaterials;
        for (int i = 0; i < Math.Min(materials.Length, mesh.Groups.Length); i++)
        {
            // Order and distance can be 0 because the solid list is not sorted.
            if (materials[i] is { CastsShadow: true, IsCutOut: false, IsSeeThrough: false, IsUnseen: false } material)
                solid.Add(new SurfaceDraw(mesh, i, material, place, bonesAt, 0, 0));
        }
    }

    private static bool IsVisible(in Frustum frustum, MeshRenderer renderer, out Mesh mesh, out Matrix4x4 place)
    {
        // Still null when the mesh is missing, so callers must check the result before using it.
        mesh = renderer.Mesh!;
        place = default;
        if (renderer.Mesh == null)
            return false;
        bool bends = mesh.Joints.Length > 0;
        // Has to be the transform that FrameBones.Of multiplies into the matrices; otherwise
        // culling would test a place where the mesh is not drawn.
        place = (bends && renderer.Animator != null ? renderer.Animator.Transform : renderer.Transform).Drawn;
        var room = bends ? new Bounds(mesh.Bounds.Min - limbMargin, mesh.Bounds.Max + limbMargin) : mesh.Bounds;
        return frustum.Intersects(TransformBounds(room, place));
    }

    private static Bounds TransformBounds(in Bounds box, in Matrix4x4 place)
    {
        Vector3 middle = Vector3.Transform(box.Center, place), half = box.Size / 2;
        // Adds up how far each rotated and scaled half axis reaches along the world axes. A cube
        // with half size 1, turned 45 degrees about y, reaches 0.71 + 0.71 = 1.41 along x, so the
        // new box encloses the old one but can be larger.
        var reach = Vector3.Abs(new Vector3(place.M11, place.M12, place.M13)) * half.X
            + Vector3.Abs(new Vector3(place.M21, place.M22, place.M23)) * half.Y
            + Vector3.Abs(new Vector3(place.M31, place.M32, place.M33)) * half.Z;
        return new Bounds(middle - reach, middle + reach);
    }

    // A stable sort: clothing layers are equally distant and must keep their order.
    private void SortBackToFront()
    {
        var draws = CollectionsMarshal.AsSpan(seeThrough);
        for (int i = 1; i < draws.Length; i++)
        {
            var draw = draws[i];
            int to = i;
            // Lower order goes first, then the greater distance. Both comparisons are strict, so
            // equal draws do not pass each other: distances 4, 9, 9 of one order become 9, 9, 4
            // with the two nines as they were.
            while (to > 0 && (draw.Order != draws[to - 1].Order ? draw.Order < draws[to - 1].Order : draw.Distance > draws[to - 1].Distance))
            {
                draws[to] = draws[to - 1];
                to--;
            }

            draws[to] = draw;
        }
    }
}

/// <summary>One draw call: a mesh group with its material and world matrix.</summary>
/// <param name="BonesAt">Offset of its skinning matrices in <see cref="FrameBones"/>; -1 for a rigid mesh.</param>
internal readonly record struct SurfaceDraw(Mesh Mesh, int Group, Material Material, Matrix4x4 Place, int BonesAt, int Order, float Distance);
