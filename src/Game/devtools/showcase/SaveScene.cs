/*
 * Lets a timer in Shooter run through a table of ten shots on the pitch that SoccerIngame builds.
 * Each time it passes the goalkeeper of side 1 to EmptyMatch, puts him and the ball in place,
 * launches the ball and only then switches him to his automatic defence.
 */
namespace Sevens.Showcase;

/// <summary>A goalkeeper alone in front of the right goal. Every three seconds another shot comes, one for each kind of save.</summary>
internal static class SaveScene
{
    public static void Build(SceneBuilder scene)
    {
        SoccerIngame.Build(scene);
        scene.Add<Shooter>("Shooter");
    }

    private sealed class Shooter : Component
    {
        private const float Pause = 3;

        // Start x and z; target z and height on the goal line; speed.
        private static readonly (float X, float Z, float ToZ, float Height, float Speed)[] shots =
        [
            (48, 2, 3.5f, 2.4f, 32), (48, -2, -3.5f, 1.2f, 32), (48, 3, 3.6f, 0.3f, 30), (50, 0, -4.8f, 0.3f, 31), (48, 2, 0.2f, 2.6f, 31),
            (48, -1, 0, 1.6f, 32), (49, 0, 0.3f, 0.3f, 30), (59, 1, 2, 1, 33), (48, 4, -5.6f, 3.2f, 36), (52, -5, 2.6f, 1.1f, 24),
        ];

        private float wait = 1;
        private int count;

        protected override void OnFrame()
        {
            var game = SimpleGameManager.Instance;
            wait -= Time.Delta;
            if (wait > 0)
                return;
            wait = Pause;
            EmptyMatch.LeaveAlone(game, game.players[1][0]);
            // The count runs on and wraps around the table, so the eleventh shot is the first one
            // again.
            Shoot(game, shots[count++ % shots.Length]);
        }

        private static void Shoot(SimpleGameManager game, (float X, float Z, float ToZ, float Height, float Speed) shot)
        {
            var ball = game.ball;
            var keeper = game.players[1][0];
            var from = new Vector3(shot.X, 0.2f, shot.Z);
            // He starts a little to the ball's side: a shot from z = 4 puts him at z = 0.6.
            keeper.Transform.Position = new Vector3(65, 0, 0.15f * shot.Z);
            ball.StopBall();
            ball.SetPosition(from);
            ball.LastPlayerTouched = game.players[0][6];
            ball.SetState<BallState_Loose>(FSMData.Flight(isShot: true));
            ball.SetGravity(false);
            var way = new Vector3(68.5f, shot.Height, shot.ToZ) - from;
            float seconds = way.Length() / (shot.Speed * 0.92f);
            // Solves height = v * t + g * t * t / 2 for the upward speed v, with t reckoned at 92
            // % of the shot's speed. The first shot has 20.67 to go, so t is 20.67 / 29.44 = 0.70
            // s. Without the gravity term the ball would arrive too low.
            ball.SetVelocity(way.Flat().Normalized() * shot.Speed + Vector3.UnitY * (way.Y / seconds - ball.GetCurrentGravity() * seconds / 2));
            keeper.SetState<GamePlayerState_AutoDefenseGoalKeeper>(null);
        }
    }
}
