/*
 * Checks where a singleton comes from: one in the scene is taken first, otherwise a new object is
 * made, and after Game.Quit no more are made.
 */
namespace Sevens.Tests.App;

public class SingletonTests
{
    public SingletonTests() => Game.Reset();

    [Fact]
    public void The_one_in_the_scene_is_preferred_to_a_new_one()
    {
        var own = new SceneObject("own").Add<Purse>();

        Assert.Same(own, Purse.Instance);
    }

    [Fact]
    public void A_new_one_is_made_whenever_there_is_none_until_the_program_ends()
    {
        var made = Purse.Instance;
        Assert.Equal("(singleton) Purse", made.Object.Name);
        Assert.Same(made, Purse.Instance);

        made.Object.Destroy();
        var next = Purse.Instance;
        Assert.NotSame(made, next);

        // Quitting leaves the living instance available; only its destruction makes Instance null.
        Game.Quit();
        Assert.Same(next, Purse.Instance);
        next.Object.Destroy();
        Assert.Null(Purse.Instance);
    }

    private sealed class Purse : Singleton<Purse>;
}
