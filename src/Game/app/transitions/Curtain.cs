namespace Sevens.App;

/// <summary>
/// Builds the templates of <see cref="transitionVideo"/>: a red curtain with the loading screen or the badge on it, at normal and
/// double speed.
/// </summary>
internal static class Curtain
{
    private const int Order = 3000; // canvas order: above everything, including the focus ball

    public static void Register()
    {
        Scenes.Register("Empty Scene", static scene => scene.Add<Camera>("Camera", camera => camera.Background = Color.Black));
        Resources.RegisterTemplate("UI/TransitionVideo", static root => Build(root, seconds: 0.5f));
        Resources.RegisterTemplate("UI/FastTransitionVideo", static root => Build(root, seconds: 0.25f));
    }

    private static void Build(SceneObject root, float seconds)
    {
        var canvas = Canvas.Make("Canvas", Order, root).Object;
        var curtain = RectTransform.Make("Curtain", canvas).Fill().Object;
        ScreenLayout.Build("transition", curtain); // the curtain's edges; the loading screen's background fills the rest
        var ground = ScreenLayout.Build("loading", curtain);
        var badge = new SceneObject("Badge", curtain);
        ((RectTransform)badge.Transform).Size = new Vector2(420);
        badge.Add<Image>(image => image.Sprite = Resources.Need<Sprite>("Logo/badge"));
        root.Add<transitionVideo>(transition =>
        {
            transition.seconds = seconds;
            transition.curtain = (RectTransform)curtain.Transform;
            transition.badge = badge;
            transition.loadingPanel = [Place(ground, "logo"), ground.Find<Label>("menu/loading").Object];
            transition.progressBackground = Place(ground, "menu/loading track");
            transition.progressBar = ground.Find<Image>("menu/loading");
            BarBall.AddTo(transition.progressBar);
            transition.instructions = [Place(ground, "tip coach"), Place(ground, "tip")];
            transition.instructionsText = transition.instructions[1].GetBelow<Label>(hidden: true)!;
        });
    }

    private static SceneObject Place(ScreenLayout screen, string name) => screen.Place(name);
}
