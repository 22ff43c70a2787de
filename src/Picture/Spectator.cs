using Sevens.Match;

namespace Sevens.Picture;

/// <summary>The free camera of "--from": replaces the scene's cameras and hides the UI.</summary>
public sealed class Spectator(Vector3 place, Options options)
{
    private readonly List<Camera> cameras = [];
    private readonly List<Canvas> canvases = [];
    private Camera? own;

    /// <summary>Call before each screenshot, because the scene may have added cameras or been replaced.</summary>
    /// <returns>False if "--follow" was given and no match is running.</returns>
    public bool Look()
    {
        if (options.Follow != "" && Scenes.Find<SimpleGameManager>() == null)
            return false;
        if (!own.Exists())
            own = Stand();
        Scenes.FindAll(cameras);
        foreach (var camera in cameras)
            camera.Enabled = camera.Target != null || camera == own;
        Scenes.FindAll(canvases);
        foreach (var canvas in canvases)
            (canvas.Object.Get<CanvasGroup>() ?? canvas.Object.Add<CanvasGroup>()).Alpha = 0;
        own.Transform.Position = place + Followed();
        return true;
    }

    private Camera Stand()
    {
        var spectator = new SceneObject("Spectator") { Transform = { Position = place } };
        spectator.Transform.LookAt(options.To);
        return spectator.Add<Camera>(camera => camera.FieldOfView = options.FieldOfView);
    }

    private Vector3 Followed()
    {
        if (options.Follow == "")
            return Vector3.Zero;
        var game = SimpleGameManager.Instance;
        Component one = options.Follow == "ball" ? game.ball : game.players[int.Parse(options.Follow) / 7][int.Parse(options.Follow) % 7];
        return one.Transform.Position.Flat();
    }
}
