/*
 * Checks which references Clone redirects and which it shares. The test wires one Twig on the root
 * to a component and a transform inside the tree and to an object outside it, clones the tree,
 * then compares by identity, since a reference that still led to the old twig would otherwise look
 * right.
 */
namespace Sevens.EngineTests.Core;

public class CloneTests
{
    [Fact]
    public void References_inside_the_tree_follow_the_copy_and_all_else_is_shared()
    {
        Game.Reset();
        var outside = new SceneObject("outside");
        var tree = new SceneObject("tree");
        var branch = new SceneObject("branch", tree) { Tag = "leafy" };
        branch.Transform.LocalPosition = new Vector3(1, 2, 3);
        var twig = branch.Add<Twig>();
        tree.Add<Twig>(it =>
        {
            it.Neighbour = twig;
            it.Place = branch.Transform;
            it.Stranger = outside;
            it.Speed = 3;
            it.All.Add(twig);
            it.Touch();
        });

        var copy = tree.Clone();

        var copied = copy.Get<Twig>()!;
        var copiedTwig = copy.Child("branch")!.Get<Twig>();
        Assert.Same(copiedTwig, copied.Neighbour);
        Assert.Same(copiedTwig, Assert.Single(copied.All));
        Assert.Same(copiedTwig!.Transform, copied.Place);
        Assert.Same(outside, copied.Stranger);
        // Touch ran once on the source, yet the copy counts 0: the private field touches starts
        // afresh, while Speed, the branch's position and its Tag come along.
        Assert.Equal((3, 0, new Vector3(1, 2, 3), "leafy"), (copied.Speed, copied.Touches, copied.Place!.LocalPosition, copied.Place.Object.Tag));
    }

    private sealed class Twig : Component
    {
        private int touches;

        public Twig? Neighbour;
        public Transform? Place;
        public SceneObject? Stranger;
        public List<Twig> All = [];

        public float Speed { get; set; }
        public int Touches => touches;

        public void Touch() => touches++;
    }
}
