/*
 * Replays staged duels in a match built by SoccerIngame. Defender counts down and, when the time
 * is up, clears the pitch, gives one man the ball at the origin and lets an opponent attack him.
 * SendAside moves carrier and defender away too, so both are placed after it.
 */
namespace Sevens.Showcase;

/// <summary>
/// Every three seconds somebody goes for the carrier in another way: a slide from ahead and from behind, a tackle, a push.
/// tools/picture "Show Duels" --from 0,2.2,-7 --to 0,0.8,0 --fov 32 --at 1.2,1.4,1.6,1.8
/// </summary>
internal static class DuelScene
{
    public static void Build(SceneBuilder scene)
    {
        SoccerIngame.Build(scene);
        scene.Add<Defender>("Defender");
    }

    private sealed class Defender : Component
    {
        private const float Every = 3;

        /// <summary>
        /// The first duel comes after one second, the later ones at intervals of Every.
        /// </summary>
        private float wait = 1;
        private int count;

        protected override void OnFrame()
        {
            wait -= Time.Delta;
            if (wait > 0)
                return;
            wait = Every;
            var game = SimpleGameManager.Instance;
            // Comes before SendAside, which disables whatever state is current then.
            if (game.CurrentState is not GameManagerState_PlayOn)
                game.SetState<GameManagerState_PlayOn>(null);
            EmptyMatch.SendAside(game);
            EmptyMatch.GiveBall(game, game.players[0][5], Vector3.Zero);
            Attack(game.players[1][2], count++ % 4);
        }

        private static void Attack(GamePlayer defender, int way)
        {
            // The carrier faces +X, so a positive distance is ahead of him. Way 0 starts at 3.5
            // and faces -1, way 3 at -1.2 and faces 1: both look at him.
            float from = way switch { 0 => 3.5f, 1 => -3.5f, 2 => 1.9f, _ => -1.2f };
            defender.Transform.Position = new Vector3(from, 0, 0);
            defender.facingDirection = new Vector3(-MathF.Sign(from), 0, 0);
            defender.LookAlong(defender.facingDirection);
            if (way < 2)
            {
                defender.rb.Velocity = 7 * defender.facingDirection;
                defender.SetState<GamePlayerState_SlideTackling>(null);
            }
            else if (way == 2)
            {
                defender.SetState<GamePlayerState_Tackle>(null);
            }
            else
            {
                defender.TryToPushHit();
            }
        }
    }
}
