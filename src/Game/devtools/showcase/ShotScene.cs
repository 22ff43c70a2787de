/*
 * Uses a timer in Shooter to fire the ball about 0.5 s after the start and then every 2 s, with
 * the counter choosing start, target, flight time and super shot. EmptyMatch is called before each
 * shot, and player 6 of side 0 counts as the last to touch the ball.
 */
namespace Sevens.Showcase;

/// <summary>An empty pitch on which one shot after another flies into the right goal, every other one a super shot: trail, squash, shadow and net.</summary>
internal static class ShotScene
{
    public static void Build(SceneBuilder scene)
    {
        SoccerIngame.Build(scene);
        scene.Add<Shooter>("Shooter");
    }

    private sealed class Shooter : Component
    {
        private const float Pause = 2;

        private float wait = 0.5f;
        private int shots;

        protected override void OnFrame()
        {
            wait -= Time.Delta;
            if (wait > 0)
                return;
            wait = Pause;
            EmptyMatch.LeaveAlone(SimpleGameManager.Instance, null);
            Shoot(SimpleGameManager.Instance.ball, SimpleGameManager.Instance.players[0][6]);
        }

        private void Shoot(Ball ball, GamePlayer shooter)
        {
            // The start moves through z = 6, 2, -2 and -6 and the target through three places, so
            // the pattern repeats after 12 shots.
            var from = new Vector3(50, 0.2f, 6 - 4 * (shots % 4));
            var way = new Vector3(71.5f, 1 + shots % 3, 4 - 3 * (shots % 3)) - from;
            float seconds = 0.7f - 0.1f * (shots % 4);
            ball.StopBall();
            ball.SetPosition(from);
            ball.SetLastPlayerTouchOnly(shooter);
            ball.SetState<BallState_Loose>(FSMData.Flight(isShot: true));
            ball.wasSuperShoot = shots % 2 == 1;
            ball.SetGravity(false);
            // Spreads the way over the chosen time and adds the upward speed that gravity takes
            // away meanwhile. The first shot has 21.5 to go along x in 0.7 s, which makes 30.7 per
            // second.
            ball.SetVelocity(way / seconds - new Vector3(0, ball.GetCurrentGravity() * seconds / 2, 0));
            shots++;
        }
    }
}
