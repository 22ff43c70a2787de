/*
 * Checks what the interface hands over for drawing: the order of the canvases, what is left out,
 * and that repeated frames allocate nothing. The tests build images under canvases, call
 * Interface.Paint and look at the vertices and batches of the picture it returns. An image makes
 * one quad of six vertices, and the helper Paint hides a number in its colour by which the quad is
 * recognised.
 */
namespace Sevens.EngineTests;

public sealed class PaintTests
{
    private readonly SceneObject screen;

    public PaintTests()
    {
        Game.Reset();
        screen = Canvas.Make("Screen", order: 1).Object;
    }

    [Fact]
    public void Canvases_are_drawn_by_order_then_plane_then_place_in_the_tree()
    {
        var menu = new SceneObject("Menu");
        string[] expected = ["backdrop", "far", "near", "later", "pop-up", "pop-up over it"];
        // The canvases are made in another order than they must be drawn in, so the order of
        // creation cannot pass by chance. The number given to Paint is the index of the expected
        // name.
        Paint(Canvas.Make("c", 7), 5);
        Paint(Canvas.Make("b", 6), 4);
        var backdrop = Canvas.Make("room", 9);
        backdrop.IsBackdrop = true;
        Paint(backdrop, 0);
        // These three share order 0: the far one comes first for its plane distance although it
        // was made last, the other two keep their order in the tree.
        Canvas near = Canvas.Make("near", 0, menu), later = Canvas.Make("later", 0, menu), far = Canvas.Make("far", 0, menu);
        far.PlaneDistance = 200;
        Paint(near, 2);
        Paint(later, 3);
        Paint(far, 1);

        var picture = Game.Current.Interface.Paint();

        // The lowest byte of the colour is red, which holds the number: 5 / 255 comes back as 5.
        Assert.Equal(expected, picture.Vertices.Chunk(6).Select(quad => expected[quad[0].Color & 255]));
        Assert.Equal(1, picture.Behind);
    }

    [Fact]
    public void Nothing_is_drawn_that_cannot_be_seen()
    {
        var window = Flat.Box(screen, "Window", 100, 100, 200, 200);
        window.Add<Mask>();
        Flat.Box(window, "inside", 0, 0).Add<Image>();
        // The window is 200 high, so a box that starts at 200 lies just above it and is masked
        // away.
        Flat.Box(window, "scrolled away", 0, 200).Add<Image>();
        Flat.Box(screen, "beside the screen", 3000, 0).Add<Image>();
        Flat.Box(screen, "hidden").Add<Image>().Object.Active = false;
        Flat.Box(screen, "faded").Add<Image>().Object.Add<CanvasGroup>().Alpha = 0;

        var batch = Assert.Single(Game.Current.Interface.Paint().Batches);
        Assert.Equal((6, new Rect(100, 100, 200, 200)), (batch.Count, batch.Area));
    }

    [Fact]
    public void A_still_screen_costs_no_memory()
    {
        for (int i = 0; i < 20; i++)
        {
            var button = Flat.Button(screen, "Button", i * 50, i * 40);
            button.Look = Style.Look("button");
            button.Face = button.Object.Get<Image>();
            var label = Flat.Box(button.Object, "Label").Add<Label>();
            label.Text = $"Number {i}, <sprite=pad_a>";
            label.Effect = Style.TextEffect("on match");
        }

        // The first frames may fill caches and grow buffers; only what comes after them is
        // measured.
        for (int i = 0; i < 10; i++)
            Frame();
        // The counter adds up what this thread has ever allocated, so a garbage collection in
        // between does not lower it.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            Frame();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        static void Frame()
        {
            Game.AdvanceFrame(0.01);
            Game.Current.Interface.Paint();
        }
    }

    private static void Paint(Canvas canvas, int number) => Flat.Box(canvas.Object, "area").Add<Image>().Color = new Color(number / 255f, 0, 0);
}
