/*
 * Tests clips that animate properties of objects and call actions at set times. NewPopUp builds a
 * small flat tree whose names and components match what the clips in Controller address. Each test
 * then requests a state, runs steps of 0.1 s, and reads the properties or the actions that
 * Listener has heard.
 */
namespace Sevens.EngineTests.Animation;

public class PropertyClipTests
{
    /// <summary>
    /// States without a Length last as long as their clip. Before its first key and after its last
    /// one a property keeps that key's value: at 0.3 s y is -100 + 400 * 0.75 = 200, scale is half
    /// way from 1 to 3, and alpha has stayed at 1 since 0.2 s.
    /// </summary>
    private static AnimatorController Controller() => new()
    {
        States =
        [
            new() { Name = "rest" },
            new()
            {
                Name = "in",
                End = "rest",
                Fade = 0,
                Properties = new PropertyClip("slide in", 0.4f, Ease.Linear)
                    .Move("panel", (0, new(0, -100)), (0.4f, new(0, 300)))
                    .Scale("panel", (0.2f, 1), (0.4f, 3))
                    .Fade("panel", (0, 0), (0.2f, 1))
                    .Color("panel", (0, Color.Black), (0.4f, Color.White))
                    .Show("panel/star", (0, false), (0.3f, true))
                    .Call<Listener>(0, it => it.Heard.Add("begins"))
                    .Call<Listener>(0.15f, it => it.Heard.Add("half"))
                    .Call<Listener>(0.4f, it => it.Heard.Add("ends")),
            },
            new() { Name = "away", Length = 1, Loop = true, Properties = new PropertyClip("away", 1).Move("panel", (0, new(1000, 300))) },
            new() { Name = "pulse", Loop = true, Properties = new PropertyClip("pulse", 0.3f).Call<Listener>(0.1f, it => it.Heard.Add("beat")) },
        ],
    };

    /// <summary>
    /// The panel needs its CanvasGroup for the alpha and its Image for the colour, and the listener
    /// sits on the animator's own object, where the actions find it.
    /// </summary>
    private static (Animator Animator, RectTransform Panel, Listener Listener) NewPopUp()
    {
        Game.Reset();
        Time.Step = 0.1f;
        var popUp = new SceneObject("pop-up", flat: true);
        var panel = new SceneObject("panel", popUp);
        panel.Add<CanvasGroup>();
        panel.Add<Image>();
        _ = new SceneObject("star", panel);
        var listener = popUp.Add<Listener>();
        return (popUp.Add<Animator>(it => it.Controller = Controller()), (RectTransform)panel.Transform, listener);
    }

    /// <summary>
    /// An action fires in the step that reaches or passes its time, so the one at 0.15 s is heard
    /// in the second step. "rest" animates nothing, so the final values remain.
    /// </summary>
    [Theory]
    // After this many steps of 0.1 s: y, scale, alpha, red, whether the star is shown, the events fired.
    [InlineData(1, 0, 1, 0.5f, 0.25f, false, "begins")]
    [InlineData(2, 100, 1, 1, 0.5f, false, "begins half")]
    [InlineData(3, 200, 2, 1, 0.75f, true, "begins half")]
    [InlineData(4, 300, 3, 1, 1, true, "begins half ends")] // the state was left in this frame, but its clip still plays to the end
    [InlineData(9, 300, 3, 1, 1, true, "begins half ends")]
    public void A_pop_up_slides_in(int steps, float height, float size, float opacity, float red, bool star, string heard)
    {
        var (animator, panel, listener) = NewPopUp();
        animator.FadeTo("in");

        Clockwork.Steps(steps);

        // Rounding to three digits lets the tuples be compared exactly despite floating-point
        // error.
        var seen = (panel.AnchoredPosition.Y, panel.LocalScale.X, panel.Object.Get<CanvasGroup>()!.Alpha, panel.Object.Get<Image>()!.Color.R);
        Assert.Equal((height, size, opacity, red), (Round(seen.Y), Round(seen.X), Round(seen.Alpha), Round(seen.R)));
        Assert.Equal((star, heard), (panel.ChildAt(0).Object.Active, string.Join(" ", listener.Heard)));
    }

    [Fact]
    public void A_fade_blends_places()
    {
        var (animator, panel, _) = NewPopUp();
        animator.FadeTo("in");
        Clockwork.Steps(2);
        // Half the 0.4 s of "in" makes a fade of two steps. The old clip runs on meanwhile: after
        // one step it is at (0, 200), and half way from there to (1000, 300) is (500, 250).
        animator.FadeTo("away", 0.5f);

        Clockwork.Steps(1);
        Assert.Equal(new Vector2(500, 250), panel.AnchoredPosition, (a, b) => Vector2.Distance(a, b) < 0.01f);
        Clockwork.Steps(1);
        Assert.Equal(new Vector2(1000, 300), panel.AnchoredPosition);
    }

    [Fact]
    public void Actions_of_loops_come_again()
    {
        var (animator, _, listener) = NewPopUp();
        animator.FadeTo("pulse");

        // Nine steps are three rounds of 0.3 s, with beats at 0.1, 0.4 and 0.7 s.
        Clockwork.Steps(9);

        Assert.Equal(["beat", "beat", "beat"], listener.Heard);
    }

    private static float Round(float value) => MathF.Round(value, 3);

    private sealed class Listener : Component
    {
        public List<string> Heard = [];
    }
}
