namespace Sevens.Showcase;

/// <summary>A moment of a match as the picture filters of the options show it.</summary>
internal static class FilterScene
{
    public static void Build<T>(SceneBuilder scene) where T : CameraFilter, new()
    {
        MatchMoment.BuildGoal(scene, "EstadioMediodia");
        scene.Scene.Roots.Find(root => root.Get<Camera>() != null)!.Add<T>();
    }
}
