namespace Sevens.EngineTests.Bodies;

/// <summary>Who hears of a touch, when, and in which order: it decides between a clean tackle and a foul.</summary>
public class ContactTests
{
    private readonly List<string> log = [];

    public ContactTests()
    {
        Game.Reset();
        Physics.Gravity = Vector3.Zero;
    }

    private string Said()
    {
        string said = string.Join(", ", log);
        log.Clear();
        return said;
    }

    public static TheoryData<string, Action<RigidBody, Collider>, string> Ends => new()
    {
        { "moved apart", (ball, wall) => ball.Transform.Position = new Vector3(-5, 0, 0), "ball parts from wall" },
        { "switched off", (ball, wall) => wall.Enabled = false, "ball parts from wall" },
        { "off and on again", (ball, wall) => (wall.Enabled, wall.Enabled) = (false, true), "ball parts from wall" },
        { "hidden", (ball, wall) => wall.Object.Active = false, "ball parts from wall" },
        { "made a trigger", (ball, wall) => wall.IsTrigger = true, "ball parts from wall" },
        { "made kinematic", (ball, wall) => ball.IsKinematic = true, "ball parts from wall" },
        { "ignored", (ball, wall) => Physics.Ignore(wall, ball.Object.Get<Collider>()!, true), "ball parts from wall" },
        { "other layer", (ball, wall) => wall.Object.Layer = 5, "ball parts from wall" },
        { "destroyed", (ball, wall) => wall.Object.Destroy(), "" },
    };

    [Theory]
    [MemberData(nameof(Ends))]
    public void A_contact_ends_in_the_step_after(string how, Action<RigidBody, Collider> end, string said)
    {
        Physics.SetLayers(0, 5, false);
        var wall = Yard.Box("wall", Vector3.Zero, Vector3.One);
        var ball = Yard.Ball(new Vector3(-0.75f, 0, 0), new Vector3(5, 0, 0));
        Recorder.On(ball, log, stays: true);
        Yard.Steps(2);
        Assert.Equal("ball hits wall, ball touches wall", Said());

        end(ball, wall);
        Assert.Empty(log);
        Yard.Steps(1);

        Assert.True(said == Said(), how);
    }
}
