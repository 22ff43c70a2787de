/*
 * Lays out two rows of effects before a fixed camera. The still ones get a Repeat, which restarts
 * them, and the moving ones hang below a Runner, which carries them in a circle so that their
 * trails are drawn.
 */
namespace Sevens.Showcase;

/// <summary>All particle effects of a match side by side, replayed every second. Effects with a trail move in circles.</summary>
internal static class EffectsScene
{
    private static readonly string[] still = ["Pass", "Fall", "Tackle", "Run", "TackleOnGround", "Hit", "HitByBall", "super_tackle_fx"];
    private static readonly string[] moving = ["super_shoot_fx", "playerTrail1", "BallTrail", "SuperShootTrail"];

    public static void Build(SceneBuilder scene)
    {
        Studio.AddLawn(scene);
        Studio.AddCamera(scene, new Vector3(0, 7, -17), new Vector3(0, 0.6f, 0.6f), 34);
        for (int i = 0; i < still.Length; i++)
        {
            // Centred on x = 0: of eight effects the first stands at (0 - 3.5) * 2.1 = -7.35, the
            // last at 7.35.
            var effect = scene.Add(still[i], new Vector3((i - (still.Length - 1) / 2f) * 2.1f, 0.3f, -2));
            EffectTemplates.Build(effect, still[i]);
            effect.Add<Repeat>();
        }

        for (int i = 0; i < moving.Length; i++)
        {
            var runner = scene.Add<Runner>(moving[i], runner => runner.Middle = new Vector3((i - (moving.Length - 1) / 2f) * 4.4f, 0.5f, 3));
            EffectTemplates.Build(new SceneObject("Effect", runner), moving[i]);
        }
    }

    private sealed class Repeat : Component
    {
        private float wait;

        protected override void OnFrame()
        {
            wait -= Time.Delta;
            // Looping effects are left alone, since they play on by themselves.
            if (wait > 0 || Object.Get<ParticleSystem>() is not { Loop: false } particles)
                return;
            wait = 1;
            particles.Play();
        }
    }

    private sealed class Runner : Component
    {
        public Vector3 Middle { get; set; }

        protected override void OnPhysicsStep()
        {
            // Six radians a second make a round in about 1.05 s.
            var (sine, cosine) = MathF.SinCos(Time.Now * 6);
            Transform.Position = Middle + new Vector3(sine, 0, cosine) * 1.5f;
            // The runner moves along (cosine, 0, -sine), the derivative of its offset. The target
            // lies the opposite way, so it looks back along its path.
            Transform.LookAt(Transform.Position - new Vector3(cosine, 0, -sine));
        }
    }
}
