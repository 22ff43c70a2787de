namespace Sevens.Economy;

/// <summary>Shows the captain in the coach's place of a yes/no pop-up, so that the question does not cover what he is trying on.</summary>
public sealed class Mirror : Component
{
    private const float Height = 1160, AsideFromMiddle = 720, AboveEdge = 30;

    public SceneObject coach = null!;
    public RawImage glass = null!;

    private FigureView? figure;

    public static void AddTo(MenuPiece popUp, SceneObject coach)
    {
        var place = RectTransform.Make("mirror", coach.Parent!).Pin(0.5f, 0, AsideFromMiddle, AboveEdge, Height * FigureView.PictureShape, Height);
        place.SiblingIndex = coach.Transform.SiblingIndex;
        popUp.Root.Add<Mirror>(mirror =>
        {
            mirror.coach = coach;
            mirror.glass = place.Object.Add<RawImage>(static glass => glass.CatchesPointer = false);
        });
    }

    /// <param name="shown">Null brings the coach back.</param>
    public void Show(FigureView? shown)
    {
        figure?.picture.Enabled = true;
        figure = shown;
        coach.Active = shown == null;
        glass.Texture = shown?.picture.Texture;
        figure?.picture.Enabled = false;
    }

    protected override void OnDisabled() => Show(null);

    protected override void OnLateFrame() => glass.Texture = figure?.picture.Texture;
}
