namespace Sevens.EngineTests.Animation;

public class FadeTests
{
    private static AnimatorController Controller() => new()
    {
        States =
        [
            new() { Name = "stand", Length = 2, Loop = true },
            new() { Name = "walk", Length = 1, Loop = true },
            new() { Name = "kick", Length = 0.4f },
        ],
    };

    [Theory]
    // Steps of 0.1 s; "stand" takes 2 s, so a fade of 0.1 away from it takes 0.2. Each line: what is done, then state and progress after it.
    [InlineData("walk", "walk 0")]
    [InlineData("walk;1", "walk 0.1")]
    [InlineData("walk 0.1", "stand 0")]
    [InlineData("walk 0.1;1", "stand 0.05")]
    [InlineData("walk 0.1;2", "walk 0.2")] // its time ran during the fade
    [InlineData("walk 0.1;1;walk 0.1;1", "walk 0.2")] // requested again: no restart
    [InlineData("walk 0.1;1;walk", "walk 0.1")] // requested without a fade: current at once, and keeps its time
    [InlineData("walk 0.1;1;walk 0 0.5", "walk 0.5")]
    [InlineData("walk 0.1;1;kick 0.5", "walk 0.1")] // the old fade completes first
    [InlineData("walk 0.1;1;kick 0.5;5", "kick 1.25")] // the fade takes 0.5 s, half the length of "walk"
    [InlineData("walk 0.1;1;stand;5", "stand 0.3")] // back to the current one: the fade is dropped
    [InlineData("walk;3;walk", "walk 0.3")]
    [InlineData("walk;3;walk 0 1.5", "walk 1.5")]
    [InlineData("walk;3;walk 0.1 0.7;1", "walk 0.8")]
    [InlineData("kick;2;kick", "kick 0.5")]
    [InlineData("kick;4;kick", "kick 0")] // a one-shot that has run out starts again
    [InlineData("walk 0 2.5", "walk 2.5")]
    [InlineData("jump;1", "stand 0.05")] // an unknown state is ignored
    public void A_state_is_current_when_its_fade_has_ended(string done, string expected)
    {
        var animator = Clockwork.Start(Controller());

        foreach (string part in done.Split(';'))
            Clockwork.Do(animator, part);

        Assert.Equal(expected, FormattableString.Invariant($"{animator.StateName} {animator.Progress:0.##}"));
    }
}
