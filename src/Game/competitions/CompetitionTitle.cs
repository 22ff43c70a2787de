namespace Sevens.Competitions;

/// <summary>The heading of a league, cup or tour screen.</summary>
internal sealed class CompetitionTitle : Component
{
    /// <summary>Text key and icon. Asked every frame, since the league screens share one heading.</summary>
    private Func<(string Key, Sprite Icon)?> choose = null!;

    private Image icon = null!;
    private Label title = null!;

    /// <param name="choose">Null keeps the heading, as while it slides out.</param>
    public static void AddTo(MenuPiece piece, Func<(string Key, Sprite Icon)?> choose)
    {
        piece.Canvas.PlaneDistance /= 2; // above the rays and confetti of the champion's boards
        piece.Layout("competition_title");
        piece.Root.Add<CompetitionTitle>(it =>
        {
            it.choose = choose;
            it.icon = piece.Find<Image>("icon");
            it.title = piece.Find<Label>("title");
        });
    }

    public static void AddTo(MenuPiece piece, string key, Sprite icon) => AddTo(piece, () => (key, icon));

    protected override void OnLateFrame()
    {
        if (choose() is var (key, sprite) && key != title.Key)
        {
            title.Key = key;
            icon.Sprite = sprite;
        }
    }
}
