using Sevens.Desktop;

namespace Sevens.Measure;

/// <summary>
/// Decodes textures and renders every frame like the desktop platform, but on <see cref="SilentGraphics"/>, so that only CPU time
/// is measured.
/// </summary>
internal sealed class DrawingPlatform : HeadlessPlatform
{
    public const double FrameSeconds = 1 / 60.0;

    private readonly FrameDrawer drawer = new(SilentGraphics.Make());

    /// <summary>Begins a new game on this platform, with a scene open.</summary>
    public static void Open(string scene)
    {
        Game.Reset(new DrawingPlatform { ScreenSize = new Vector2(1280, 720) });
        Football.Register();
        App.GlobalFlags.SetFlag(App.GlobalFlags.flagtype.showedSurpriseOrCoins, ""); // no welcome pop-up
        var load = Scenes.Load(scene);
        RunUntil(() => load.Done && !Menus.MenuInput.IsBlocked);
    }

    public static void RunUntil(Func<bool> happened)
    {
        for (float limit = Time.RealNow + 60; !happened(); Game.AdvanceFrame(FrameSeconds))
        {
            if (Time.RealNow > limit)
                throw new TimeoutException("The game has not got there within a minute.");
        }
    }

    public override void Draw() => drawer.Draw(ScreenSize);

    public override void DrawOffScreen(Camera camera) => drawer.DrawOffScreen(camera);

    public override byte[]? ReadPicture(ResourceFile file) => PictureFile.Read(file);
}
