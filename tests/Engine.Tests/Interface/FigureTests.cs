/*
 * Checks the timing and drawing of animated figures and films. The constructor resets the game and
 * makes a canvas, Coach puts a figure with a loaded shape on it, and the timing tests advance in
 * frames of 0.02 s before they read the state.
 */
namespace Sevens.EngineTests;

public sealed class FigureTests
{
    private readonly SceneObject screen;

    public FigureTests()
    {
        Game.Reset();
        screen = Canvas.Make("Screen").Object;
    }

    [Theory]
    // "cheer" takes 32 frames of 1/30 s. Speed, loops, time scale, real time -> after 2 s: seconds, is it over
    [InlineData(1, true, 1, false, 2, true)]
    [InlineData(0.25f, false, 1, false, 0.5f, false)]
    [InlineData(1, false, 0, false, 0, false)]
    [InlineData(1, false, 0, true, 2, true)]
    public void Coaches_keep_game_time_or_real_time(float speed, bool loops, float scale, bool realTime, float seconds, bool isOver)
    {
        var coach = Coach();
        coach.Speed = speed;
        coach.RealTime = realTime;
        Time.Scale = scale;
        coach.Play("cheer", loops);
        for (int i = 0; i < 100; i++)
            Game.AdvanceFrame(0.02);

        Assert.Equal(32 / 30f, coach.AnimationLength);
        Assert.Equal(seconds, coach.AnimationTime, 0.001f);
        // The first case has passed its 1.07 s once, so it is over although it loops, and its time
        // runs on to 2 without wrapping.
        Assert.Equal(isOver, coach.IsCompleted);
    }

    [Fact]
    public void A_coach_shows_one_mouth_and_stays_in_his_rectangle()
    {
        var coach = Coach();
        // An unknown name falls back to idle.
        coach.Play("nothing of that name");
        Assert.Equal("idle", coach.Animation);

        var vertices = Game.Current.Interface.Paint().Vertices;
        // Each drawn part takes 6 vertices, and 17 - 1 - 1 - 3 = 12 parts are left.
        Assert.Equal(12 * 6, vertices.Count); // of 17 parts, only one of two pairs of eyes, two pairs of brows and four mouths is drawn
        Assert.All(vertices, vertex => Assert.InRange(vertex.Position.X, 100, 480));
    }

    [Fact]
    public void A_film_tells_its_end_once_and_can_be_shown_again()
    {
        var log = new List<float>();
        var film = new SceneObject("Logo").Add<Film>(film => film.Length = 0.5f);
        film.Ended += film => log.Add(film.Now);
        film.Play();
        Time.Scale = 0;
        for (int i = 0; i < 30; i++)
            Game.AdvanceFrame(0.02);
        // 0.6 s of real time pass at scale 0, but Now stops at the length of 0.5.
        Assert.Equal([0.5f], log);

        film.Play();
        Game.AdvanceFrame(0.02);
        // Playing again starts from 0, so one frame gives 0.02.
        Assert.Equal((true, 0.02f), (film.IsPlaying, film.Now));
    }

    private Figure Coach() => Flat.Box(screen, "Coach", 100, 100, 380, 480).Add<Figure>(figure => figure.Shape = Resources.Need<FigureShape>("Coaches/coach_01"));
}
