/*
 * Flattens the default scene depth first into one list and derives the skeleton's arrays from it.
 * A node's index in that list is its number in parts, joints and poses alike.
 */
using SharpGLTF.Schema2;

namespace Sevens.Bake;

/// <summary>The nodes of a GLB file, parents first.</summary>
public sealed class Nodes
{
    public List<Node> InOrder { get; } = [];
    public Skeleton Skeleton { get; }

    public Nodes(ModelRoot file, Predicate<Node> isWanted)
    {
        foreach (var root in file.DefaultScene.VisualChildren)
            Collect(root, isWanted);
        Skeleton = new Skeleton
        {
            Names = InOrder.Select(node => node.Name).ToArray(),
            Parents = InOrder.Select(node => node.VisualParent == null ? -1 : InOrder.IndexOf(node.VisualParent)).ToArray(),
            Rest = InOrder.Select(node => Place(node.LocalTransform)).ToArray(),
        };
    }

    public static Pose Place(SharpGLTF.Transforms.AffineTransform at) => new(at.Translation.Mirrored(), at.Rotation.Mirrored(), at.Scale);

    /// <summary>
    /// A refused node takes its whole subtree with it, so a collected node's parent is always in
    /// the list, and only roots get parent -1.
    /// </summary>
    private void Collect(Node node, Predicate<Node> isWanted)
    {
        if (!isWanted(node))
            return;
        InOrder.Add(node);
        foreach (var child in node.VisualChildren)
            Collect(child, isWanted);
    }
}
