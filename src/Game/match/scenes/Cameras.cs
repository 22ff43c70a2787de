/*
 * Turns a JSON dictionary of named plans into camera objects under one parent, and returns the
 * CameraManager that lists them. AddTo creates the manager first, then one object per plan with a
 * Camera, a SoundListener and, if the plan follows, a CameraFollow on the ball. After the loop it
 * looks up the camera tagged "MainCamera" and adds its body and behaviour, so the JSON must hold
 * that key.
 */
namespace Sevens.Match;

/// <summary>
/// Builds the match cameras from "content/Match/cameras.json". The first is the main camera; the others start inactive.
/// </summary>
internal static class Cameras
{
    /// <param name="ball">The default target of the follow cameras.</param>
    public static CameraManager AddTo(SceneObject parent, Transform ball)
    {
        var manager = parent.Add<CameraManager>();
        foreach (var (tag, plan) in JsonRecord.Read<Dictionary<string, Plan>>(Resources.Need<TextFile>("Match/cameras").Text, "Match/cameras", strict: true))
        {
            // The count is 0 only for the first entry, because its camera is added further down.
            var made = new SceneObject(tag, parent) { Tag = tag, Active = manager.Cameras.Count == 0 };
            // A follow camera's position is an offset from the ball: with the ball at (0, 0.2, 0),
            // an offset of (0, 10, -20) starts it at (0, 10.2, -20).
            made.Transform.LocalPosition = plan.follows ? plan.at + ball.Position : plan.at;
            made.Transform.LocalEulerAngles = new Vector3(plan.turn, 0);
            manager.CamerasTags.Add(tag);
            manager.Cameras.Add(made.Add<Camera>(camera =>
            {
                camera.FieldOfView = plan.fieldOfView;
                // Clearing one bit hides the Marker layer alone; uint.MaxValue keeps all 32 bits
                // set.
                camera.Layers = plan.hidesMarkers ? ~(1u << Layers.Marker) : uint.MaxValue;
            }));
            manager.NavegableCameras.Add(true);
            made.Add<SoundListener>();
            if (plan.follows)
            {
                made.Add<CameraFollow>(follow =>
                {
                    follow.target = ball;
                    follow.offset = plan.at;
                    follow.rotation = new Vector3(plan.turn, 0);
                    // A plan that leaves out reach or keepsUp keeps the component's own default.
                    follow.reach = plan.reach ?? follow.reach;
                    follow.smoothSpeed = plan.keepsUp ?? follow.smoothSpeed;
                });
            }
        }

        var main = manager.GetCamera("MainCamera")!.Object;
        main.Add<RigidBody>(body => body.UseGravity = false);
        main.Add<GameCamera1>();
        Tuning.Apply("MainCamera", main);
        return manager;
    }

    private sealed class Plan
    {
        public bool follows { get; set; }
        public bool hidesMarkers { get; set; }
        public Vector3 at { get; set; }
        public Vector2 turn { get; set; }
        public Vector2? reach { get; set; }
        public float? keepsUp { get; set; }
        public float fieldOfView { get; set; }
    }
}
