/*
 * Samples each animation of a GLB file at fixed steps over the nodes that Nodes collects. A node
 * with a mesh is left out together with everything below it.
 */
using SharpGLTF.Schema2;

namespace Sevens.Bake;

/// <summary>Bakes a GLB file's animations into a <see cref="ClipSet"/>, for every node that has no mesh.</summary>
public static class ClipBaker
{
    public static ClipSet Bake(string fileName)
    {
        var file = GlbFile.Read(fileName);
        var joints = new Nodes(file, node => node.Mesh == null);
        return new ClipSet
        {
            Joints = joints.Skeleton,
            Clips = file.LogicalAnimations.Select(animation => new Clip(animation.Name, animation.Duration, BakePoses(animation, joints))).ToArray(),
        };
    }

    /// <summary>
    /// Poses lie moment by moment, each in skeleton order: with 10 joints, joint 3 at moment 2 has
    /// index 23. Min keeps the last sample from passing the animation's end.
    /// </summary>
    private static Pose[] BakePoses(Animation animation, Nodes joints) =>
        Enumerable.Range(0, Clip.LastMoment(animation.Duration) + 1)
            .Select(moment => Math.Min(moment / (float)ClipSet.PosesPerSecond, animation.Duration))
            .SelectMany(time => joints.InOrder.Select(joint => Nodes.Place(joint.GetLocalTransform(animation, time)))).ToArray();
}
