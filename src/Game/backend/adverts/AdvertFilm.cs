namespace Sevens.Backend;

/// <summary>
/// Eight seconds for one of the stadium's boards, in real time; its look is "content/Screens/advert.json".
/// "Back", a click on the skip button or a change of scene ends it early.
/// </summary>
public sealed class AdvertFilm : Component
{
    public const float Seconds = 8;

    // "Models/boards" has 2 x 8 boards. The first is the game's own and the last the stadium's name.
    private const int Columns = 2, Rows = 8;

    private const float SecondsToArrive = 0.5f;

    private Film film = null!;
    private Transform board = null!, rays = null!;
    private Label secondsLeft = null!;
    private Image progress = null!;
    private Action<bool>? closed;
    private int shownSeconds;

    /// <param name="closed">Called once, with whether the film ran to its end.</param>
    public static void Play(bool rewards, Action<bool> closed)
    {
        var canvas = Canvas.Make("Advert", AdBackground.Order + 1).Object;
        var screen = ScreenLayout.Build("advert", canvas);
        screen.Find<Label>("skip text").Key = rewards ? "advert/skip reward" : "menu/skip";

        int number = Chance.Show.Int(1, Columns * Rows - 1);
        screen.Place("picture").Add<RawImage>(picture =>
        {
            picture.Texture = Resources.Need<Texture>("Models/boards");
            picture.Part = new Rect((number % Columns + 0.002f) / Columns, (number / Columns + 0.01f) / Rows, 0.996f / Columns, 0.98f / Rows);
        });
        screen.Find<Figure>("coach").RealTime = true;

        var advert = canvas.Add<AdvertFilm>(it =>
        {
            it.closed = closed;
            it.film = canvas.Add<Film>(film => film.Length = Seconds);
            it.board = screen.FindPlace("board");
            it.rays = screen.FindPlace("rays");
            it.secondsLeft = screen.Find<Label>("seconds");
            it.progress = screen.Find<Image>("progress");
        });
        screen.Place("skip").Add<SkipButton>(button => button.film = advert);
        advert.film.Ended += _ => advert.Close(watched: true);
        advert.film.Play();
        advert.Animate();
    }

    protected override void OnFrame()
    {
        Animate();
        if (Controls.BackWhileCaptured)
            Close(watched: false);
    }

    protected override void OnDestroyed() => Close(watched: false);

    private void Animate()
    {
        float now = film.Now, arrived = Math.Min(now / SecondsToArrive, 1);
        board.LocalScale = new Vector3(MathF.Sin(arrived * 1.9f) / MathF.Sin(1.9f) + 0.025f * MathF.Sin(now * 5));
        board.LocalEulerAngles = new Vector3(0, 0, 2.5f * MathF.Sin(now * 1.7f));
        rays.LocalEulerAngles = new Vector3(0, 0, -12 * now);
        progress.Fill = now / Seconds;
        int left = (int)MathF.Ceiling(Seconds - now);
        if (left != shownSeconds)
            secondsLeft.Text = $"{shownSeconds = left}";
    }

    private void Close(bool watched)
    {
        var tell = closed;
        closed = null;
        tell?.Invoke(watched);
        Object.Destroy();
    }

    // Not a Button: that would take the focus from the screen beneath.
    private sealed class SkipButton : Component, IPointerListener
    {
        public AdvertFilm film = null!;

        public void OnPointerDown(Touch touch) => film.Close(watched: false);
    }
}
