/*
 * Checks which control gets the focus, either by pressing keys and reading Focus.Current or by
 * asking Focus.Neighbour directly. xUnit makes a new instance for each case, so the constructor
 * resets the game and lays out the same nine buttons before it, one blocked and one hidden. Tests
 * that need other controls add a second canvas and switch the grid off or block it.
 */
namespace Sevens.EngineTests;

public sealed class FocusTests
{
    private readonly SceneObject screen;
    private readonly Button[] grid; // numbered like a telephone: 0 at the upper left, three in a row

    public FocusTests()
    {
        Game.Reset();
        screen = Canvas.Make("Screen").Object;
        // Button 5 has column 5 % 3 = 2 and row 5 / 3 = 1, so its corner is at 340, 280; y grows
        // upwards, hence the minus.
        grid = [.. Enumerable.Range(0, 9).Select(i => Flat.Button(screen, $"{i}", 100 + i % 3 * 120, 400 - i / 3 * 120))];
        grid[4].Interactable = false;
        grid[7].Object.Active = false;
    }

    /// <summary>
    /// From button 1 the buttons 3 and 5 are equally far away in the row below; the second case
    /// pins the choice to 3.
    /// </summary>
    [Theory]
    // walk from button 0; 4 in the middle is blocked, 7 below it hidden
    [InlineData("right right", "1 2")]
    [InlineData("right down", "1 3")] // no way straight down: the nearest below
    [InlineData("down right", "3 5")] // over the blocked one
    [InlineData("down down right left", "3 6 8 6")]
    [InlineData("left up", "0 0")] // nothing there: the focus stays
    public void The_focus_walks_over_a_grid(string presses, string expected)
    {
        Focus.Current = grid[0];
        var way = new List<string>();
        foreach (string press in presses.Split(' '))
        {
            Tap(Enum.Parse<Key>(press, ignoreCase: true));
            way.Add(Focus.Current!.Object.Name);
        }

        Assert.Equal(expected, string.Join(' ', way));
    }

    [Fact]
    public void Rows_that_are_shifted_against_each_other_are_no_neighbours_to_the_side()
    {
        screen.Active = false;
        var menu = Canvas.Make("Menu").Object;
        // Row 3 begins at 34 and row 2 at 56, yet this shift of 22 must not make row 3 the left
        // neighbour.
        var column = Enumerable.Range(0, 4).Select(i => Flat.Button(menu, $"{i}", 100 - i * 22, 500 - i * 110, 560, 92)).ToArray();
        var pack = Flat.Button(menu, "Pack", 1500, 700);

        Assert.Same(pack, Focus.Neighbour(column[2], Direction.Right));
        Assert.Same(column[1], Focus.Neighbour(column[2], Direction.Up));
        Assert.Null(Focus.Neighbour(column[2], Direction.Left));
    }

    [Fact]
    public void Links_win_while_they_are_shown_and_a_hidden_control_still_leads_on()
    {
        grid[0].Right = grid[8];
        Assert.Same(grid[8], Focus.Neighbour(grid[0], Direction.Right));
        grid[8].Object.Active = false;
        Assert.Same(grid[1], Focus.Neighbour(grid[0], Direction.Right));

        grid[0].Object.Active = false;
        Assert.Same(grid[1], Focus.Neighbour(grid[0], Direction.Right));
    }

    [Fact]
    public void Below_a_blocked_screen_only_the_pop_up_takes_the_focus()
    {
        screen.Add<CanvasGroup>().Interactable = false;
        var yes = Flat.Button(Canvas.Make("Pop-up", order: 6).Object, "Yes", 1000, 1000);

        Assert.Same(yes, Focus.Neighbour(grid[0], Direction.Right));
        Assert.Null(Focus.Neighbour(yes, Direction.Left));
    }

    [Fact]
    public void The_game_can_keep_the_focus_to_itself()
    {
        Focus.OwnNavigation = false;
        Focus.Current = grid[0];
        Tap(Key.Right);
        // The point lies inside button 2 (340 to 440 across, 400 to 500 up), so a click that moved
        // the focus would show.
        Flat.Click(400, 450);
        Assert.Same(grid[0], Focus.Current);

        grid[0].Object.Destroy();
        Assert.Null(Focus.Current);
    }

    private static void Tap(Key key)
    {
        // One frame sees the key down and the next sees it up, so that "right right" counts as two
        // presses.
        Controls.Devices.KeyDown(key);
        Game.AdvanceFrame(0.02);
        Controls.Devices.KeyUp(key);
        Game.AdvanceFrame(0.02);
    }
}
