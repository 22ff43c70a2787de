namespace Sevens.Showcase;

/// <summary>A goal scene seen through one of the camera filters.</summary>
internal static class FilterScene
{
    public static void Build<T>(SceneBuilder scene) where T : CameraFilter, new()
    {
        MatchMoment.BuildGoal(scene, "EstadioMediodia");
        scene.Scene.Roots.Find(root => root.Get<Camera>() != null)!.Add<T>();
    }
}
