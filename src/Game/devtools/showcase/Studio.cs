/*
 * Gives showcase scenes a common floor at y = 0 and a camera. AddCamera also adds the shirt number
 * renderer, so a scene with dressed footballers gets it along with the view.
 */
namespace Sevens.Showcase;

/// <summary>Basic props of showcase scenes: a large lawn, a camera and the shirt number renderer.</summary>
internal static class Studio
{
    public static void AddLawn(SceneBuilder scene) => scene.Add<MeshRenderer>("Lawn", lawn =>
    {
        const float far = 800;
        lawn.Mesh = new MeshBuilder().Face(new Vector3(-far, 0, -far), new Vector3(far, 0, -far), new Vector3(far, 0, far), new Vector3(-far, 0, far), Color.White).Finish("Lawn");
        lawn.Materials = [new Material { Color = Color.Parse("#54a838"), CastsShadow = false }];
    });

    public static void AddCamera(SceneBuilder scene, Vector3 from, Vector3 to, float fieldOfView)
    {
        var camera = scene.Add<Camera>("Camera", camera => camera.FieldOfView = fieldOfView);
        camera.Transform.LocalPosition = from;
        // The position must be set before this, since the direction to the target depends on it.
        camera.Transform.LookAt(to);
        CameraTshirtNumber.AddTo(scene);
    }
}
