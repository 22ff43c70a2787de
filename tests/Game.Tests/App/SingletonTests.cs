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
    public void A_new_one_is_made_once_and_none_after_it_was_destroyed()
    {
        var made = Purse.Instance;
        Assert.Equal("(singleton) Purse", made.Object.Name);
        Assert.Same(made, Purse.Instance);

        made.Object.Destroy();
        Game.AdvanceStep();

        Assert.Null(Purse.Instance);
    }

    private sealed class Purse : Singleton<Purse>;
}
