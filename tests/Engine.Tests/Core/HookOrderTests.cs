/*
 * Pins down when the engine calls a component's lifecycle hooks, by comparing a written log with
 * an expected line. Recorder components append their label and the hook's name to the shared
 * static list, and Log or LogWithParents joins it to one string. xUnit makes a new instance for
 * each test, so the constructor resets the game and empties the list beforehand; tests clear the
 * list again where hooks of the setup would be in the way.
 */
namespace Sevens.EngineTests.Core;

/// <summary>The order of lifecycle hooks, which most game code depends on.</summary>
public class HookOrderTests
{
    /// <summary>
    /// Static so that the nested Recorder can write to it without a reference to the test. This
    /// works as long as the tests of this class run one after another, which is xUnit's rule within
    /// a class.
    /// </summary>
    private static readonly List<string> log = [];

    public HookOrderTests()
    {
        Game.Reset();
        log.Clear();
    }

    [Fact]
    public void A_scene_is_created_then_enabled_then_begins()
    {
        Scenes.Register("scene", scene =>
        {
            var a = scene.Add("a");
            a.Add<Recorder>(it => it.Label = "a");
            new SceneObject("b", a).Add<Recorder>(it =>
            {
                it.Label = "b";
                // A disabled component is still created but gets no further hook, so b appears
                // once in the expected line.
                it.Enabled = false;
            });
            scene.Add("c").Add<Recorder>(it => it.Label = "c");
            log.Add("built");
        });
        Scenes.Load("scene");

        Game.AdvanceStep();

        // Each phase runs through the objects before the next phase begins, which is why a and c
        // alternate.
        Assert.Equal("built, a created, b created, c created, a enabled, c enabled, a first, c first, a step, c step, a frame, c frame, a late, c late", Log());
    }

    [Fact]
    public void A_copy_comes_to_life_before_it_can_be_placed_unless_it_gets_a_parent()
    {
        var original = new Template("man", root => root.Add<Recorder>(it => it.Label = "man"));
        var team = new SceneObject("team");
        log.Clear();

        // Without a parent argument the copy is created and enabled inside Clone, so SetParent
        // comes too late for OnCreated to see the team.
        original.Clone().Transform.SetParent(team.Transform);
        Assert.Equal("man created below nothing, man enabled", LogWithParents());
        log.Clear();
        var second = original.Clone(team);

        Assert.Equal("man created below team, man enabled", LogWithParents());
        Assert.Equal("man(Clone)", second.Name);
    }

    [Fact]
    public void Showing_and_hiding_run_their_hooks_inside_the_call()
    {
        // Under a hidden parent even OnCreated waits; the first showing brings it, the second only
        // enables.
        var parent = new SceneObject("parent") { Active = false };
        new SceneObject("child", parent).Add<Recorder>(it => it.Label = "x");
        Assert.Equal("", Log());

        parent.Active = true;
        parent.Active = false;
        parent.Active = true;

        Assert.Equal("x created, x enabled, x disabled, x enabled", Log());
    }

    [Fact]
    public void What_is_destroyed_is_gone_at_once_and_ends_with_the_frame()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent);
        var recorder = child.Add<Recorder>(it => it.Label = "x");
        Game.AdvanceStep();
        log.Clear();

        child.Destroy();

        Assert.False(recorder.Exists());
        Assert.Equal(0, parent.Transform.ChildCount);
        Assert.Equal("parent", child.Parent!.Name);
        Assert.Null(Scenes.Find<Recorder>());
        Assert.Equal("", Log());
        Game.AdvanceStep();
        Assert.Equal("x disabled, x destroyed", Log());
    }

    [Theory]
    // the hook in which a component is enabled -> the callbacks it gets in that frame
    [InlineData("step", "x enabled, x first, x frame, x late")]
    [InlineData("frame", "x enabled, x first, x late")]
    [InlineData("late", "x enabled, x first")]
    public void Who_is_enabled_in_a_pass_joins_the_next_one(string when, string expected)
    {
        var sleeper = new SceneObject("x").Add<Recorder>(it =>
        {
            it.Label = "x";
            it.Enabled = false;
        });
        var waker = new SceneObject("waker").Add<Recorder>(it =>
        {
            it.Label = "waker";
            it.When = when;
            it.Do = () => sleeper.Enabled = true;
        });
        log.Clear();

        Game.AdvanceStep();

        // The waker's lines are dropped. With "step" the sleeper wakes too late for the step pass
        // but gets first, frame and late in the same frame.
        Assert.Equal(expected, string.Join(", ", log.Where(line => line.StartsWith("x ", StringComparison.Ordinal))));
        Assert.True(waker.IsRunning);
    }

    [Fact]
    public void A_failing_hook_harms_nobody_else()
    {
        new SceneObject("bad").Add<Recorder>(it =>
        {
            it.Label = "bad";
            it.When = "frame";
            // The bad object comes first in the pass, so its exception would keep good from its
            // frame hook if the engine let it through.
            it.Do = () => throw new InvalidOperationException("oops");
        });
        new SceneObject("good").Add<Recorder>(it => it.Label = "good");
        log.Clear();

        Game.AdvanceStep();

        Assert.Contains("good frame", log);
        Assert.Contains(((HeadlessPlatform)Game.Current.Platform).LogLines, line => line.Contains("bad (Recorder)") && line.Contains("oops"));
    }

    [Fact]
    public void Kept_objects_outlive_their_scene_and_scenes_can_stand_side_by_side()
    {
        Scenes.Register("first", scene =>
        {
            scene.Add("goes").Add<Recorder>(it => it.Label = "goes");
            scene.Add("stays").Add<Recorder>(it =>
            {
                it.Label = "stays";
                // The object is kept from its first frame on, before the later Load clears its
                // scene.
                it.When = "first";
                it.Do = () => it.Object.KeepAcrossScenes();
            });
        });
        Scenes.Register("second", scene => scene.Add("new").Add<Recorder>(it => it.Label = "new"));
        Scenes.Load("first");
        Game.AdvanceStep();
        var added = Scenes.Add("second");
        Game.AdvanceStep();
        Assert.True(added.Done);
        Assert.Equal(["first", "second"], Scenes.Open.Select(scene => scene.Name));

        Scenes.Load("second");
        // An unregistered name must not displace the pending load of the scene second.
        Scenes.Load("nowhere");
        log.Clear();
        Game.AdvanceStep();

        var found = new List<Recorder>();
        Scenes.FindAll(found);
        // A single "new" shows that Load replaced the scene added before instead of standing
        // beside it.
        Assert.Equal(["stays", "new"], found.Select(it => it.Label));
        Assert.Contains("goes destroyed", log);
    }

    private static string Log() => string.Join(", ", log.Select(line => line.Split(" below")[0]));

    private static string LogWithParents() => string.Join(", ", log);

    private sealed class Recorder : Component
    {
        public string Label = "";
        public string When = "";
        public Action? Do;

        protected override void OnCreated() => Note("created" + (Label == "man" ? " below " + (Object.Parent?.Name ?? "nothing") : ""));
        protected override void OnEnabled() => Note("enabled");
        protected override void OnDisabled() => Note("disabled");
        protected override void OnFirstFrame() => Note("first");
        protected override void OnPhysicsStep() => Note("step");
        protected override void OnFrame() => Note("frame");
        protected override void OnLateFrame() => Note("late");
        protected override void OnDestroyed() => Note("destroyed");

        private void Note(string hook)
        {
            log.Add($"{Label} {hook}");
            // The line is logged before Do runs, so hooks that Do sets off appear after it and a
            // throwing Do still leaves its entry. An empty When matches no hook.
            if (hook == When)
                Do?.Invoke();
        }
    }
}
