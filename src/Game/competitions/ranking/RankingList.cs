namespace Sevens.Competitions;

/// <summary>The scrolling table of the ranking screen. Until a table has come it says that it is loading, or missing.</summary>
public sealed class RankingList : Component
{
    private const float RowStep = 82, Margin = 10, ScrollSeconds = 0.35f;

    /// <summary>Share of the whole way that one press of up or down scrolls.</summary>
    private const float ScrollStep = 0.0385f;

    public ScrollView RankingScrollView = null!;
    public SceneObject RankingListObjPrefab = null!;
    public RectTransform thumb = null!;
    public Label notice = null!;

    public readonly List<rankingListObject> rankingObjects = [];

    private Tween? scroll;
    private float scrollTarget;

    private float Height => ((RectTransform)Transform).Size.Y;

    /// <summary>Canvas units of the rows that do not fit the window.</summary>
    private float Hidden => Math.Max(1, RankingScrollView.Content!.Size.Y - Height);

    /// <summary>Makes the list of a screen's "window", whose "row" is the template.</summary>
    public static RankingList AddTo(ScreenLayout screen)
    {
        var window = screen.FindPlace("window");
        var row = ScreenLayout.FindPlace(window.Object, "row").Object;
        row.Active = false;
        window.Object.Add<Image>(static image => image.Color = Color.Clear); // catches the mouse wheel between the rows
        window.Object.Add<Mask>();
        var view = window.Object.Add<ScrollView>(made => made.Content = RectTransform.Make("Content", window.Object).Pin(0.5f, 1, 0, 0, window.Size.X, 0));
        return window.Object.Add<RankingList>(list =>
        {
            list.RankingScrollView = view;
            list.RankingListObjPrefab = row;
            list.thumb = screen.FindPlace("thumb");
            ScrollBar.AddTo(list.thumb, view);
            list.notice = screen.Find<Label>("notice");
        });
    }

    public void Show(WorldRankingData table, countriesMenuManager countries)
    {
        rankingObjects.ForEach(row => row.Object.Destroy());
        rankingObjects.Clear();
        notice.Object.Active = table.countryRanking == null;
        notice.Key = "ranking/missing";
        if (table.countryRanking is not { } points)
            return;

        var content = RankingScrollView.Content!;
        content.Size = content.Size with { Y = table.sortedCountries.Count * RowStep + Margin };
        foreach (var (place, id) in table.sortedCountries.Index())
        {
            var row = RankingListObjPrefab.Clone(content.Object);
            var size = ((RectTransform)row.Transform).Size;
            ((RectTransform)row.Transform).Pin(0.5f, 1, 0, -Margin - place * RowStep, size.X, size.Y);
            row.Active = true;
            rankingObjects.Add(row.Add<rankingListObject>());
            rankingObjects[place].Show(countries.selectByID(id), place, points[id], points[table.sortedCountries[0]]);
        }
    }

    /// <summary>Highlights a country's row and scrolls it to the middle.</summary>
    public void FocusCountry(ScriptableCountry country)
    {
        foreach (var (place, row) in rankingObjects.Index())
        {
            row.Highlight(row.CountryID == country.ID);
            if (row.CountryID == country.ID)
                ScrollTo(1 - ((place + 0.5f) * RowStep - Height / 2) / Hidden);
        }
    }

    /// <param name="direction">1 is down.</param>
    public void Step(int direction) => ScrollBy(-direction * ScrollStep);

    public void Page(int direction) => ScrollBy(-direction * MathF.Floor(Height / RowStep) * RowStep / Hidden);

    // Quick presses add up: each starts from where the last one is heading.
    private void ScrollBy(float share) => ScrollTo((scroll is { IsRunning: true } ? scrollTarget : RankingScrollView.VerticalPosition) + share);

    private void ScrollTo(float position)
    {
        scroll?.Stop();
        scrollTarget = Math.Clamp(position, 0, 1);
        scroll = Tweens.Scroll(RankingScrollView, new Vector2(0, scrollTarget), ScrollSeconds);
    }

    protected override void OnLateFrame()
    {
        float way = ((RectTransform)thumb.Parent!).Size.Y - thumb.Size.Y;
        thumb.AnchoredPosition = new Vector2(0, (RankingScrollView.VerticalPosition - 0.5f) * way);
    }
}
