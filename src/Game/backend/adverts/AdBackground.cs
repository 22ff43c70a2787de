namespace Sevens.Backend;

/// <summary>The template "UI/AdBackground": hides the game while an advert plays, and keeps all input from it.</summary>
public sealed class AdBackground : Component
{
    public const string Path = "UI/AdBackground";

    /// <summary>Over menus, pop-ups, the pause and the focus ball; under the curtain between scenes.</summary>
    public const int Order = 2900;

    public static void Register() => Resources.RegisterTemplate(Path, root =>
    {
        root.Add<AdBackground>();
        var ground = RectTransform.Make("ground", Canvas.Make("canvas", Order, root).Object).Fill();
        ground.Object.Add<Image>(image =>
        {
            image.Color = Style.Color("ink");
            image.CatchesPointer = true;
        });
    });

    protected override void OnEnabled() => Controls.Capture(this);
}
