namespace Sevens.Showcase;

/// <summary>One footballer who turns on the spot.</summary>
internal static class FootballerScene
{
    public static void Build(SceneBuilder scene)
    {
        Studio.AddLawn(scene);
        Studio.AddCamera(scene, new Vector3(0, 1.5f, -8), new Vector3(0, 1.05f, 0), 18);
        ShowMan.Add(scene.Add("Place"), "Brasil", 5, 0, default, 180, isNear: true).Object.Add<Turntable>();
    }

    /// <summary>Once round in eight seconds.</summary>
    private sealed class Turntable : Component
    {
        protected override void OnFrame() => Transform.EulerAngles = new Vector3(0, 180 + 45 * Time.Now, 0);
    }
}
