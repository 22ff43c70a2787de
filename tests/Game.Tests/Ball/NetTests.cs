/*
 * Fires 200 random shots at the goal nets and reads the vertices of the struck net after each
 * simulation step. For each shot the test notes the flat net, launches the ball, compares 40 steps
 * with that flat shape through Places and IsBorder, then stops the ball and expects the flat shape
 * back. One match serves all shots, so a shot begins with the nets as the one before left them.
 */
namespace Sevens.Tests.Balls;

public class NetTests
{
    private const int Shots = 200;

    [Fact]
    public void Nets_catch_every_shot_and_hang_flat_again()
    {
        var match = TestMatch.WithoutPeople();
        var nets = Scenes.FindAll<NetCloth>();
        var dice = new Dice(5);

        for (int shot = 0; shot < Shots; shot++)
        {
            // Even shots give -1 and odd ones 1, so the ends alternate; multiplying an X by it
            // makes outward positive at both ends.
            int end = shot % 2 * 2 - 1;
            var net = nets.Single(net => MathF.Sign(net.Transform.Position.X) == end).Object.Get<MeshRenderer>()!;
            var flat = Places(net);
            var from = new Vector3(end * dice.Float(58, 68), dice.Float(0.3f, 3.5f), dice.Float(-5, 5));
            var to = new Vector3(end * 71.5f, dice.Float(0.4f, 3.6f), dice.Float(-6, 6));
            match.Ball.SetState<BallState_Loose>(null);
            match.Ball.SetPosition(from);
            match.Ball.SetVelocity(Vector3.Normalize(to - from) * dice.Float(25, 60));

            float deepest = 0;
            for (int step = 0; step < 40; step++)
            {
                match.Steps(1);
                var now = Places(net);
                for (int i = 0; i < now.Length; i++)
                {
                    float depth = (now[i].X - flat[i].X) * end;
                    Assert.True(depth >= 0, "A net bulges towards the pitch.");
                    Assert.True(depth == 0 || !IsBorder(i), "A net comes off its frame.");
                    deepest = MathF.Max(deepest, depth);
                }
            }

            Assert.True(deepest > 0.05f, $"The shot from {from} to {to} did not move the net.");
            Assert.InRange(match.Ball.Transform.Position.X * end, 60, 73);
            // No step runs between stopping the ball and reading the net, so StopBall itself has
            // to flatten the cloth.
            match.Ball.StopBall();
            Assert.Equal(flat, Places(net));
        }
    }

    private static Vector3[] Places(MeshRenderer net) => Array.ConvertAll(net.Mesh!.Vertices, vertex => net.Transform.ToWorld(vertex.Position));

    // 12 rows of 26.
    private static bool IsBorder(int node) => node % 26 is 0 or 25 || node / 26 is 0 or 11;
}
