using Sevens.Match;

namespace Sevens.Picture;

/// <summary>Looks at a scene from a place of his own.</summary>
public sealed class Spectator(Vector3 place, Wishes wishes)
{
    private readonly List<Camera> cameras = [];
    private Camera? own;

    /// <summary>Call before each picture: the scene may have put up cameras or given way to another one.</summary>
    public void Look()
    {
        if (!own.Exists())
            own = Stand();
        Scenes.FindAll(cameras);
        foreach (var camera in cameras)
            camera.Enabled = camera.Target != null || camera == own;
        own.Transform.Position = place + Followed();
    }

    private Camera Stand()
    {
        var spectator = new SceneObject("Spectator") { Transform = { Position = place } };
        spectator.Transform.LookAt(wishes.To);
        return spectator.Add<Camera>(camera => camera.FieldOfView = wishes.FieldOfView);
    }

    private Vector3 Followed()
    {
        if (wishes.Follow == "")
            return Vector3.Zero;
        var game = SimpleGameManager.Instance;
        Component one = wishes.Follow == "ball" ? game.ball : game.players[int.Parse(wishes.Follow) / 7][int.Parse(wishes.Follow) % 7];
        return one.Transform.Position.Flat();
    }
}
