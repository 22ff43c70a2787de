namespace Sevens.Economy;

/// <summary>The window on a card of the kit room: a footballer who wears or performs the item, or a ball. It saves nothing.</summary>
public sealed class LockerPreview : Component
{
    /// <summary>Size of a cheering footballer, so that his spread arms fit into the window.</summary>
    private const float CheerSize = 0.75f;

    public FigureView figure = null!;

    /// <summary>A large picture for balls, and a small one in the corner for what is hard to see on the footballer.</summary>
    public Image ball = null!, closeUp = null!;

    public static LockerPreview AddTo(SceneObject card)
    {
        var window = ScreenLayout.FindPlace(card, "window").Object;
        window.Add<Mask>();
        return window.Add<LockerPreview>(preview =>
        {
            preview.figure = FigureView.AddTo(ScreenLayout.FindPlace(window, "footballer"), turn: -10, isCaptain: false);
            preview.ball = ScreenLayout.Find<Image>(window, "ball");
            preview.closeUp = ScreenLayout.Find<Image>(window, "close-up");
        });
    }

    /// <summary>The captain in a rare shirt, without what he wears over it.</summary>
    public void ShowJersey(ScriptableCountry country, int kit, string pose)
    {
        ShowCaptain(country, kit, pose);
        figure.dresser.AssignItem(0, "torso", -1, -1, "", save: -1);
    }

    private void ShowCaptain(ScriptableCountry country, int kit, string pose)
    {
        figure.Object.Active = true;
        figure.picture.Transform.LocalScale = Vector3.One;
        ball.Object.Active = false;
        closeUp.Object.Active = false;
        figure.Hold(pose);
        figure.dresser.initialSetupCustom(country, 0, kit, 0);
    }

    /// <summary>The captain tries an item on, over what he wears.</summary>
    /// <param name="entry">-1 for the regular item.</param>
    public void ShowItem(Shelf shelf, int entry, ScriptableCountry country, int kit, string pose)
    {
        var picture = ItemId.Picture(shelf.ItemIdOf(entry));
        if (shelf.Row == LockerDataContainer.lockerBallID)
        {
            figure.Object.Active = false;
            ball.Object.Active = true;
            closeUp.Object.Active = false;
            ball.Sprite = picture;
            return;
        }

        ShowCaptain(country, kit, pose);
        if (shelf.Row == LockerDataContainer.lockerCheersID)
        {
            figure.picture.Transform.LocalScale = new Vector3(CheerSize);
            return;
        }

        figure.dresser.AssignItem(0, shelf.ItemKind!, shelf.NumberOf(entry), -1, "", save: -1);
        closeUp.Object.Active = picture != null;
        closeUp.Sprite = picture;
    }
}
