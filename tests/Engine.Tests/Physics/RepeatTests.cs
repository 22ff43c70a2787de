/*
 * Runs a lively match scene to check that physics repeats itself exactly and stops allocating once
 * it has run for a while. Play resets the game, seeds the chance, builds pitch, men and ball and
 * folds all that happens into one number. The allocation test uses the scene that Play leaves
 * behind and drives physics alone.
 */
namespace Sevens.EngineTests.Bodies;

/// <summary>Physics is deterministic, and a steady-state step does not allocate.</summary>
public class RepeatTests
{
    [Fact]
    public void The_same_start_gives_the_same_places_and_events()
    {
        Assert.Equal(Play(3000), Play(3000));
    }

    [Fact]
    public void A_steady_step_allocates_nothing()
    {
        Play(1000);
        // The first 300 steps may still allocate, for instance when a buffer grows; they only show
        // up in the message. The second 300 must be free of it.
        long first = BytesOf(300), then = BytesOf(300);

        Assert.True(then == 0, $"{first} bytes, then {then}");
    }

    /// <summary>
    /// Needs a game that Play has set up. It counts the current thread only and calls the physics
    /// step directly, so that the rest of the game step does not count.
    /// </summary>
    private static long BytesOf(int steps)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < steps; i++)
            Game.Current.Physics.Step(Time.Step);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>Footballers chase a ball that is shot about. Returns a checksum of the ball's positions and all callbacks.</summary>
    private static long Play(int steps)
    {
        Game.Reset();
        // The shots are drawn from Chance, so without a fixed seed two runs would differ from the
        // first shot on.
        Chance.Seed(7);
        Yard.Floor(bounciness: 0.6f);
        for (int side = -1; side <= 1; side += 2)
        {
            Yard.Box("goal", new Vector3(side * 15, 1, 0), new Vector3(2, 3, 8), isTrigger: true);
            Yard.Box("wall", new Vector3(side * 17, 5, 0), new Vector3(1, 10, 30));
            Yard.Box("wall", new Vector3(0, 5, side * 12), new Vector3(40, 10, 1));
        }

        var men = Enumerable.Range(0, 8).Select(i => Yard.Man("man", new Vector3(i * 3 - 12, 0.05f, i % 3 * 3), Vector3.Zero)).ToList();
        var ball = Yard.Ball(new Vector3(0, 3, 0), Vector3.Zero, bounciness: 0.6f);
        var witness = ball.Object.Add<Witness>();
        foreach (var man in men)
            man.Object.Add<Witness>();

        for (int i = 0; i < steps; i++)
        {
            // A new shot every 2 seconds, beginning with the first step, keeps the ball from
            // coming to rest.
            if (i % 50 == 0)
                ball.Velocity = new Vector3(Chance.Float(-40, 40), Chance.Float(0, 5), Chance.Float(-10, 10));
            foreach (var man in men)
                man.Velocity = (ball.Transform.Position - man.Transform.Position).Flat().Normalized() * 7;
            Game.AdvanceStep();
            // The position goes in after every step, so even a small drift that causes no other
            // callback changes the sum.
            witness.Add(ball.Transform.Position.GetHashCode());
        }

        return Witness.Sum.Value;
    }

    private sealed class Witness : Component, ITriggerListener, ICollisionListener
    {
        /// <summary>
        /// Shared by the witnesses of the ball and the men. Play never clears it, so equal results
        /// rely on the slot starting afresh with each Game.Reset.
        /// </summary>
        public static readonly GameSlot<long> Sum = new();

        /// <summary>
        /// Multiplying first makes the order count: from 0, the events 1 and 2 give 33, but 2 and 1
        /// give 63.
        /// </summary>
        public void Add(long what) => Sum.Value = Sum.Value * 31 + what;

        void ITriggerListener.OnTriggerEnter(Collider other) => Add(1);
        void ITriggerListener.OnTriggerExit(Collider other) => Add(2);
        void ICollisionListener.OnCollisionEnter(in Contact contact) => Add(contact.Arrival.GetHashCode());
        void ICollisionListener.OnCollisionExit(in Contact contact) => Add(3);
    }
}
