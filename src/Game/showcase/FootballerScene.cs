/*
 * Puts a single footballer model, turned to a yaw of 160 degrees and animated by its controller,
 * before a camera whose narrow view of 20 degrees makes up for the distance.
 */
namespace Sevens.Showcase;

/// <summary>One footballer who turns on the spot.</summary>
internal static class FootballerScene
{
    public static void Build(SceneBuilder scene)
    {
        scene.Add<Camera>("Camera", camera => camera.FieldOfView = 20).Transform.LocalPosition = new Vector3(0, 1.2f, -8);
        var man = scene.Add("Footballer");
        man.Transform.EulerAngles = new Vector3(0, 160, 0);
        man.Add<Animator>(animator => animator.Controller = Resources.Need<AnimatorController>("Match/footballer"));
        Resources.Need<Model>("Models/footballer").AddTo(man, Material.Person);
    }
}
