/*
 * Lines the coaches up in two rows of four, the first four in the upper row. Mood and column both
 * follow from i % 4, so the two coaches in a column play the same animation.
 */
namespace Sevens.Showcase;

/// <summary>The eight coach figures in the 3D world, playing different animations.</summary>
internal static class CoachScene
{
    private static readonly string[] moods = ["idle", "talk", "cheer", "sad"];

    public static void Build(SceneBuilder scene)
    {
        scene.Add<Camera>("Camera", camera => camera.FieldOfView = 30).Transform.LocalPosition = new Vector3(0, 1, -9);
        for (int i = 0; i < 8; i++)
        {
            var coach = scene.Add<Figure>($"Coach {i + 1}", figure => figure.Shape = Resources.Need<FigureShape>($"Coaches/coach_0{i + 1}"));
            coach.Transform.LocalPosition = new Vector3(i % 4 * 2 - 3, i < 4 ? 2.1f : 0, 0);
            coach.Get<Figure>()!.Play(moods[i % 4]);
            coach.Add<FigureRenderer>();
        }
    }
}
