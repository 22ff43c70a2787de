namespace Sevens.Showcase;

/// <summary>
/// A carrier runs over the centre spot and does something else with the ball every two seconds. From beside the spot it is seen best:
/// tools/picture "Show Kicks" --from 0,2.2,-7 --to 0,0.8,0 --fov 32 --at 1.6,1.7,1.8,1.9
/// </summary>
internal static class KickScene
{
    public static void Build(SceneBuilder scene)
    {
        SoccerIngame.Build(scene);
        scene.Add<Person>("Person");
    }

    private sealed class Person : Component
    {
        /// <summary>Buttons, and a turn of the stick.</summary>
        private static readonly string[] actions = ["pass", "shot", "lob", "jump", "turn"];

        private const float Every = 2;
        private const float StartsAt = 1;
        private const float PressesAfter = 0.6f;

        private int shown = -1;

        protected override void OnFrame()
        {
            if (Time.Now < StartsAt)
                return;
            int number = (int)((Time.Now - StartsAt) / Every);
            if (number != shown)
            {
                shown = number;
                var game = SimpleGameManager.Instance;
                game.easyMobileControllers = true;
                EmptyMatch.SendAside(game);
                EmptyMatch.GiveBall(game, game.players[0][5], new Vector3(-2.5f, 0, 0));
            }

            string action = actions[number % actions.Length];
            float since = (Time.Now - StartsAt) % Every - PressesAfter;
            var person = Controls.Player(0);
            person.Tilt("Move Horizontal", action == "turn" && since > 0 ? -1 : 1);
            if (action != "turn")
                person.Press(action, since is > 0 and < 0.05f);
        }
    }
}
