namespace Sevens.App;

/// <summary>A splash film under the main camera that leads to the next scene.</summary>
public sealed class SplashManager : ScreenManager
{
    /// <summary>The film loops until the first player presses "Options".</summary>
    public bool onPress;

    public string nextScreen = "";

    protected override void OnFirstFrame() => Scenes.FindByTag("MainCamera")!.GetBelow<Film>()!.Ended += OnFilmEnded;

    protected override void OnFrame()
    {
        if (!onPress || !Controls.Player(0).Pressed("Options"))
            return;
        Log.Info("Options to start");
        Scenes.Load(nextScreen);
    }

    private void OnFilmEnded(Film vp)
    {
        if (onPress)
            vp.Play();
        else
            Scenes.Load(nextScreen);
    }
}
