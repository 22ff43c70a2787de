/*
 * Checks where rectangles end up on the screen: pinned to corners, stacked in groups, moved
 * between parents and scrolled. The constructor resets the game and makes an empty canvas, and
 * each test builds its own tree on it. Positions are read straight after a change, mostly with no
 * frame in between, so the layout has to notice by itself that it is out of date.
 */
namespace Sevens.EngineTests;

public sealed class LayoutTests
{
    private readonly SceneObject screen;

    public LayoutTests()
    {
        Game.Reset();
        screen = Canvas.Make("Screen").Object;
    }

    /// <summary>
    /// The expected pixels follow from a scale that is the smaller of width / 1920 and height /
    /// 1080. For 1024 by 768 that is 0.533, not 0.711, so 100 units become 53.3 pixels: 1024 - 53.3
    /// = 970.7 and 768 - 53.3 = 714.7.
    /// </summary>
    [Theory]
    // screen -> pixels of a thing 100 units left of and below the upper right corner
    [InlineData(1920, 1080, 1820, 980)]
    [InlineData(1280, 720, 1213.333f, 653.333f)]
    [InlineData(1024, 768, 970.667f, 714.667f)] // 4:3 has more room above and below
    [InlineData(2560, 1080, 2460, 980)] // ultra-wide to the sides
    public void Corners_stay_in_the_corners_of_every_screen(float width, float height, float x, float y)
    {
        var badge = new SceneObject("Badge", screen).Place().Pin(1, 1, -100, -100);
        _ = badge.Position; // caches the layout for the old screen size
        ((HeadlessPlatform)Game.Current.Platform).ScreenSize = new Vector2(width, height);
        Game.AdvanceFrame(0.02);

        Assert.Equal(new Vector3(x, y, 0), badge.Position, (a, b) => Vector3.Distance(a, b) < 0.01f);
    }

    [Fact]
    public void Rows_stand_right_at_once_and_close_up_when_one_is_hidden_or_destroyed()
    {
        var table = Flat.Box(screen, "Table", 0, 0, 300, 500);
        table.Add<VerticalGroup>(group => group.Spacing = new Vector2(0, 10));
        var rows = Enumerable.Range(0, 5).Select(i => Flat.Box(table, $"Row {i}", height: 50)).ToArray();
        // Rows are stacked from the top at 500. Four rows of 50 with gaps of 10 stand above the
        // last one, and its lower edge is another 50 down: 210.
        Assert.Equal(500 - 4 * 60 - 50, rows[4].Transform.Position.Y);

        rows[1].Active = false;
        rows[2].Destroy();
        // Neither a hidden nor a destroyed row keeps its gap, so two rows are left above: 500 -
        // 120 - 50 = 330.
        Assert.Equal(500 - 2 * 60 - 50, rows[4].Transform.Position.Y);

        rows[1].Active = true;
        rows[0].Place().Size = new Vector2(100, 80);
        // Row 0 now takes 80 + 10, rows 1 and 3 take 60 each: 500 - 90 - 120 - 50 = 240.
        Assert.Equal(500 - 90 - 2 * 60 - 50, rows[4].Transform.Position.Y);
    }

    [Fact]
    public void A_group_that_fits_its_content_moves_what_stands_below_it()
    {
        var page = Flat.Box(screen, "Page", 0, 0, 300, 1000);
        page.Add<VerticalGroup>();
        var list = Flat.Box(page, "List", width: 300);
        list.Add<VerticalGroup>(group => group.FitsContent = true);
        var last = Flat.Box(page, "Below", height: 10);
        // The empty list has no height, so the last box hangs right under the top: 1000 - 10.
        Assert.Equal(990, last.Transform.Position.Y);

        Flat.Box(list, "Row", height: 70);
        Flat.Box(list, "Row", height: 30);
        // The rows make the inner list 70 + 30 high, and the outer group must follow although none
        // of its own children was touched: 1000 - 100 - 10.
        Assert.Equal(890, last.Transform.Position.Y);
    }

    [Fact]
    public void A_copy_keeps_its_place_and_a_child_that_moves_over_keeps_its_pixels()
    {
        var menu = Flat.Box(screen, "Menu", 200, 100, 400, 400);
        menu.Transform.LocalScale = new Vector3(0.5f);
        var row = Flat.Box(menu, "Row", 20, 30);
        var copy = row.Clone(menu);
        Assert.Equal(row.Transform.Position, copy.Transform.Position);

        var before = row.Transform.Position;
        row.Transform.SetParent(screen.Transform);
        Assert.Equal(before, row.Transform.Position);
        // The screen does not have the menu's scale of 0.5, so the row must take it over to keep
        // its size.
        Assert.Equal(new Vector3(0.5f), row.Transform.Scale);
    }

    [Theory]
    // content size, scroll offset -> the clamped scroll position
    [InlineData(300, 1000, -1e8f, 1)]
    [InlineData(300, 1000, 1e8f, 0)]
    [InlineData(300, 1000, 200, 0.714f)]
    [InlineData(300, -1000, -1e8f, 1)] // rows that were laid out upwards
    [InlineData(300, 100, 5000, 1)] // content that fits stays at the top
    public void A_list_pushed_out_of_sight_settles_at_the_nearest_end(float width, float height, float push, float position)
    {
        var view = Flat.Box(screen, "View", 100, 100, 300, 300);
        var content = Flat.Box(view, "Content", 0, 0, width, height).Place();
        content.Pivot = new Vector2(0.5f);
        var scroll = view.Add<ScrollView>(list => list.Content = content);
        scroll.VerticalPosition = 1;

        // Position 1 is the top and 0 the bottom. Content of 1000 in a view of 300 can travel 700,
        // so a push of 200 from the top gives 1 - 200 / 700 = 0.714.
        content.LocalPosition += new Vector3(0, push, 0);

        Assert.Equal(position, scroll.VerticalPosition, 0.001f);
        scroll.VerticalPosition = 0.5f;
        // Content that fits has nowhere to go, so even a position set by code falls back to 1.
        Assert.Equal(height > 300 || height < -300 ? 0.5f : 1, scroll.VerticalPosition, 0.001f);
    }
}
