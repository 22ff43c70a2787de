namespace Sevens.Competitions;

/// <summary>The heading of a league, cup or tour screen. Its plate is as wide as its text.</summary>
internal sealed class CompetitionTitle : Component
{
    /// <summary>Units of the plate to the left and right of the text.</summary>
    private const float Padding = 164;

    private const float WidestText = 900;

    /// <summary>Text key and icon. Asked every frame, since the league screens share one heading.</summary>
    private Func<(string Key, Sprite Icon)?> choose = null!;

    private RectTransform plate = null!;
    private Image icon = null!;
    private Label title = null!;

    /// <param name="choose">Null keeps the heading, as while it slides out.</param>
    public static void AddTo(MenuPiece piece, Func<(string Key, Sprite Icon)?> choose)
    {
        piece.Canvas.PlaneDistance /= 2; // above the rays and confetti of the champion's boards
        piece.Layout("competition_title");
        var heading = piece.Root.Add<CompetitionTitle>(it =>
            (it.choose, it.plate, it.icon, it.title) = (choose, (RectTransform)piece.Place("plate").Transform, piece.Find<Image>("icon"), piece.Find<Label>("title")));
        heading.plate.Pin(0, 1, 64, -46, Padding, 84);
        ((RectTransform)heading.icon.Transform).Pin(0, 0.5f, 21, 2, 82, 82);
        ((RectTransform)heading.title.Transform).Pin(0, 0.5f, 118, 0, WidestText, 80);
    }

    public static void AddTo(MenuPiece piece, string key, Sprite icon) => AddTo(piece, () => (key, icon));

    protected override void OnLateFrame()
    {
        if (choose() is var (key, sprite) && key != title.Key)
            (title.Key, icon.Sprite) = (key, sprite);
        float width = title.TextSize.X + Padding;
        if (width != plate.SizeDelta.X)
            plate.SizeDelta = plate.SizeDelta with { X = width };
    }
}
