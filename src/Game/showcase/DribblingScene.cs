/*
 * Takes over the scene that SoccerIngame builds, strips it down to one dribbling player and steers
 * him by feeding the first player's controls, so that he moves through the game's own input and
 * dribbling states. Begin runs once, after half a second; OnFrame then sets the stick each frame.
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
        private GamePlayer? carrier;

        protected override void OnFrame()
        {
            if (Time.Now < 0.5f)
                return;
            carrier ??= Begin(SimpleGameManager.Instance);
            float angle = Time.Now * 1.5f;
            // Full tilt for three seconds, then none for one. The angle runs on meanwhile, at 1.5
            // radians a second or a full turn in about 4.2 seconds, so he sets off in a new
            // direction.
            float push = Time.Now % 4 < 3 ? 1 : 0;
            Controls.Player(0).Tilt("Move Horizontal", MathF.Cos(angle) * push);
            Controls.Player(0).Tilt("Move Vertical", MathF.Sin(angle) * push);
            if (Time.Now < 4)
                return;
            // From the fourth second on, these calls repeat each frame.
            var powerUps = SimpleGameManager.Instance.powerupsManager!;
            powerUps.ActivatePowerUp<PowerUp_Tackle>(0);
            powerUps.ActivatePowerUp<PowerUp_Speed>(0);
            Controls.Player(0).Press("run", true);
        }

        private static GamePlayer Begin(SimpleGameManager game)
        {
            game.CurrentState!.Enabled = false;
            game.referee!.Object.Active = false;
            Controls.InPlay = true;
            var carrier = game.players[0][5];
            foreach (var player in game.players.SelectMany(side => side))
                player.Object.Active = player == carrier;
            carrier.SetPlayerInput(new Input_Human(0, carrier.team, game));
            carrier.Transform.Position = new Vector3(0, 0, -5);
            game.ball.SetPosition(new Vector3(0.5f, 0.2f, -5));
            game.ball.SetState<BallState_Dribbling>(new FSMData(carrier));
            carrier.SetState<GamePlayerState_Dribbling>(null);
            return carrier;
        }
    }
}
