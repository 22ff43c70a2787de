/*
 * Tests the ways out of a state: its end, its timed exits, and the transitions open from any state
 * through triggers and parameters. A script is split into requests that Ask turns into animator
 * calls, all made before the first step. Expand turns the expected text into one state name per
 * step, which also sets how many steps are run. The last test covers the check of a controller's
 * names when an animator is added.
 */
namespace Sevens.EngineTests.Animation;

public class TransitionTests
{
    /// <summary>
    /// After and Fade count in lengths of the state being left: "tired" opens the exit from "stand"
    /// at 2.5 s. Hold sets when a state ends in place of its Length, so "dive" ends at 0.6 s, and
    /// its fade of 0.5 * 0.2 = 0.1 s makes "stand" current at 0.7 s.
    /// </summary>
    private static AnimatorController Controller() => new()
    {
        Triggers = ["hit", "cheer"],
        Ints = ["State"],
        Bools = ["tired"],
        States =
        [
            new() { Name = "stand", Length = 1, Loop = true, Exits = [new() { If = "tired", To = "look", After = 2.5f }] },
            new() { Name = "walk", Length = 1, Loop = true },
            new() { Name = "look", Length = 0.4f, End = "stand", Fade = 0.5f },
            new() { Name = "wind up", Length = 0.2f, End = "kick", Fade = 0 },
            new() { Name = "kick", Tag = "kick", Length = 0.3f, End = "stand", Fade = 0 },
            new() { Name = "dive", Tag = "save", Length = 0.2f, Hold = 0.6f, End = "stand", Fade = 0.5f },
            new() { Name = "shrug", Length = 0.2f, End = AnimatorController.Back, Fade = 0 },
            new() { Name = "fall", Length = 5 },
            new() { Name = "sad", Length = 5 },
        ],
        Any =
        [
            new() { If = "hit", To = "fall" },
            new() { If = "State=11 & !tired", To = "fall" },
            new() { If = "cheer", Tag = "save", AtEnd = true, To = "sad" },
        ],
    };

    [Theory]
    // What is asked for (! sets a trigger, ? clears it), then the state after each step of 0.1 s.
    [InlineData("wind up", "wind up, kick, kick, kick, stand")]
    [InlineData("look", "look, look, look, look, look, stand")] // 0.4, then a fade of half as long
    [InlineData("dive", "dive, dive, dive, dive, dive, dive, stand")]
    [InlineData("walk; shrug", "shrug, walk, walk")]
    [InlineData("walk 0.5; shrug", "shrug, walk, walk")] // the interrupted fade to "walk" counts as completed
    [InlineData("tired", "stand x24, look")] // after two and a half rounds
    [InlineData("!hit", "fall, fall")]
    [InlineData("State 11", "fall, fall")]
    [InlineData("tired; State 11", "stand, stand")]
    [InlineData("!cheer; dive", "dive, dive, dive, dive, dive, sad")] // fires when the state ends, ahead of its own end transition
    [InlineData("!cheer", "stand, stand")]
    [InlineData("fall; !hit; stand", "fall, fall")] // a trigger waits until it can be used
    [InlineData("!hit; ?hit", "stand, stand")]
    public void Ways_open_by_time_and_parameters(string asked, string expected)
    {
        var animator = Clockwork.Start(Controller());
        // The separator includes a semicolon because state names such as "wind up" contain spaces.
        foreach (string what in asked.Split("; "))
            Ask(animator, what);

        var seen = new List<string>();
        var states = Expand(expected);
        foreach (string _ in states)
        {
            Clockwork.Steps(1);
            seen.Add(animator.StateName);
        }

        Assert.Equal(states, seen);
    }

    [Fact]
    public void While_a_state_is_left_its_own_ways_are_closed()
    {
        var animator = Clockwork.Start(Controller());
        animator.FadeTo("wind up");
        animator.FadeTo("walk", fade: 2); // 0.4 s, in which the wind-up would end

        // After three steps 0.3 s have passed, more than the 0.2 s of "wind up", and still its end
        // has not led to "kick". The fourth step completes the fade.
        Clockwork.Steps(3);
        Assert.Equal("wind up", animator.StateName);
        Clockwork.Steps(1);
        Assert.Equal("walk", animator.StateName);
    }

    [Fact]
    public void A_controller_names_all_that_it_lacks_at_once()
    {
        // Each entry breaks a rule: an unknown end state, a repeated state name, an undeclared
        // parameter, a tag that no state has, and a list that names a missing state.
        var controller = new AnimatorController
        {
            Name = "Match/dancer",
            States = [new() { Name = "stand", End = "jump" }, new() { Name = "stand" }],
            Any = [new() { To = "stand", If = "loud", Tag = "quiet" }],
            Lists = { ["free"] = new() { ["forward"] = ["stand", "walk"] } },
        };

        Game.Reset();
        // This has to come before the animator is added, since adding it triggers the check. It
        // accounts for "pass" and for "kick" on "stand" in the message.
        AnimatorController.Expect("Match/dancer", "kick", "pass", "stand");

        var error = Assert.Throws<InvalidDataException>(() => new SceneObject("dancer").Add<Animator>(it => it.Controller = controller));

        // One exception must carry all the names, so a check that stopped at the first problem
        // would fail here. States are counted from 0, so the repeated "stand" is state 1.
        foreach (string name in new[] { "Match/dancer", "\"jump\"", "state 1, \"stand\"", "\"loud\"", "\"quiet\"", "\"walk\"", "\"pass\"", "\"kick\" on \"stand\"" })
            Assert.Contains(name, error.Message);
    }

    /// <summary>
    /// The order of the cases matters: "State 11" also ends in a number and must be recognised
    /// before the fade. A fade can follow only a one-word name, as in "walk 0.5", while "wind up"
    /// falls through to the last case and is passed whole.
    /// </summary>
    private static void Ask(Animator animator, string what)
    {
        string[] words = what.Split(' ');
        if (what[0] == '!')
            animator.SetTrigger(what[1..]);
        else if (what[0] == '?')
            animator.ClearTrigger(what[1..]);
        else if (what == "tired")
            animator.SetBool("tired", true);
        else if (words[0] == "State")
            animator.SetInt("State", int.Parse(words[1]));
        else if (float.TryParse(words[^1], out float fade))
            animator.FadeTo(words[0], fade);
        else
            animator.FadeTo(what);
    }

    /// <summary>
    /// Unrolls repeats: "stand x24, look" becomes 24 times "stand" and one "look", hence 25 steps.
    /// A part without a count stands for one step.
    /// </summary>
    private static List<string> Expand(string states)
    {
        var all = new List<string>();
        foreach (string part in states.Split(", "))
        {
            string[] halves = part.Split(" x");
            all.AddRange(Enumerable.Repeat(halves[0], halves.Length > 1 ? int.Parse(halves[1]) : 1));
        }

        return all;
    }
}
