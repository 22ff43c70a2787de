/*
 * Builds a full match and plays it through the controls of player 0, as a person would. Stick
 * waits half a second, then once hides the other footballers and gives one man the ball, and after
 * that writes the stick position frame by frame. From second four on it also activates two
 * power-ups and holds the run button.
 */
namespace Sevens.Showcase;

/// <summary>A footballer with the ball at his feet, alone, who runs in a circle and stops now and then. After four seconds he gets power-ups.</summary>
internal static class DribblingScene
{
    public static void Build(SceneBuilder scene)
    {
        SoccerIngame.Build(scene);
        scene.Add<Stick>("Stick");
    }

    private sealed class Stick : Component
    {
        private bool hasBegun;

        protected override void OnFrame()
        {
            if (Time.Now < 0.5f)
                return;
            if (!hasBegun)
                Begin(SimpleGameManager.Instance.players[0][5]);
            // The stick turns by 1.5 radians a second, once round in about 4.2 s. At 3.5 s, 3.5 %
            // 4 is not below 3, so push is 0 and he stops.
            float angle = Time.Now * 1.5f;
            float push = Time.Now % 4 < 3 ? 1 : 0;
            Controls.Player(0).Tilt("Move Horizontal", MathF.Cos(angle) * push);
            Controls.Player(0).Tilt("Move Vertical", MathF.Sin(angle) * push);
            if (Time.Now < 4)
                return;
            var powerUps = SimpleGameManager.Instance.powerupsManager!;
            powerUps.ActivatePowerUp<PowerUp_Tackle>(0);
            powerUps.ActivatePowerUp<PowerUp_Speed>(0);
            Controls.Player(0).Press("run", true);
        }

        private void Begin(GamePlayer carrier)
        {
            hasBegun = true;
            EmptyMatch.LeaveAlone(carrier.manager, carrier);
            EmptyMatch.GiveBall(carrier.manager, carrier, new Vector3(0, 0, -5));
        }
    }
}
