/*
 * Puts the ball model at the camera's height, five units in front of it, with nothing else around.
 */
namespace Sevens.Showcase;

internal static class BallScene
{
    public static void Build(SceneBuilder scene)
    {
        scene.Add<Camera>("Camera", camera => camera.FieldOfView = 30).Transform.LocalPosition = new Vector3(0, 1, -5);
        var ball = scene.Add("Ball", new Vector3(0, 1, 0));
        Resources.Need<Model>("Models/ball").AddTo(ball, Material.Person);
    }
}
