/*
 * Builds a grid of five equal buttons on a bare canvas and checks where each lies and how the
 * content is sized and placed, in both directions. Start is called by hand, after
 * CheckAvailableItems, because no frame runs here.
 */
namespace Sevens.Tests.Economy;

public sealed class GridTests
{
    public GridTests() => Game.Reset(new HeadlessPlatform());

    /// <summary>
    /// Two columns put the fourth button second in the second line: (200, -105) when vertical,
    /// (105, -200) when horizontal, the 5 being the second column's shift.
    /// </summary>
    [Theory]
    [InlineData(false, new[] { 0f, 0, 200, -5, 0, -100, 200, -105, 0, -200 }, 100, 310, 0, -100)]
    [InlineData(true, new[] { 0f, 0, 5, -200, 100, 0, 105, -200, 200, 0 }, -310, -100, 100, 0)]
    public void Buttons_lie_in_rows_and_columns(bool horizontal, float[] places, float width, float height, float x, float y)
    {
        var canvas = Canvas.Make("Canvas").Object;
        var template = RectTransform.Make("Button", canvas);
        var content = RectTransform.Make("Grid", canvas);
        var grid = content.Object.Add<ToolHandler>(grid =>
        {
            grid.columns = 2;
            grid.horizontal = horizontal;
            grid.goInitialPosition = false;
            grid.buttons = [.. Enumerable.Repeat(template, 5)];
        });
        grid.CheckAvailableItems();
        grid.Start();

        Assert.Equal(places, grid.instantiateButtons.SelectMany(button => new[] { button.AnchoredPosition.X, button.AnchoredPosition.Y }));
        Assert.Equal((new Vector2(width, height), new Vector2(x, y)), (content.SizeDelta, content.AnchoredPosition));
    }
}
