/*
 * Detects trigger overlaps once per physics step and reports them as enter, stay and exit.
 * PhysicsWorld calls FindOverlaps after all motion, then DecideEvents, and SendCallbacks only
 * after raising the step number. Between groups, Compare rejects by layer and bounds before the
 * exact tests, and TestBallPath covers balls. Overlaps are passed to the inherited Record.
 */
namespace Sevens.Engine;

/// <summary>Tracks overlaps that involve a trigger and sends the trigger callbacks.</summary>
internal sealed class TriggerTracker : PairTracker
{
    /// <summary>Finds all overlaps after the bodies have moved. Groups are tested in creation order.</summary>
    public void FindOverlaps(List<ColliderGroup> groups, float dt)
    {
        for (int i = 0; i < groups.Count; i++)
        {
            // PhysicsWorld puts the static group first, so static colliders are tested against
            // bodies but never against each other.
            for (int j = i + 1; j < groups.Count; j++)
            {
                var a = groups[i];
                var b = groups[j];
                Compare(a.Triggers, b.Triggers, dt);
                Compare(a.Triggers, b.Solids, dt);
                Compare(a.Solids, b.Triggers, dt);
            }
        }
    }

    private void Compare(ColliderSet first, ColliderSet second, float dt)
    {
        if ((first.CollisionMask & second.Layers) == 0 || !first.WorldBounds.Overlaps(second.WorldBounds))
            return;
        foreach (var a in first.Items)
        {
            // Repeats the layer test for the single collider, whose mask may miss layers that the
            // whole set's mask reaches, and so saves the inner loop.
            if ((a.CollisionMask & second.Layers) == 0)
                continue;
            foreach (var b in second.Items)
            {
                if (!a.MayCollideWith(b))
                    continue;
                // If both are balls, the first one's path is tested and the second is treated as a
                // collider moving at its group's velocity.
                if (a.IsBall)
                    TestBallPath(a, b, dt);
                else if (b.IsBall)
                    TestBallPath(b, a, dt);
                else if (a.WorldBounds.Overlaps(b.WorldBounds) && NarrowPhase.Distance(a, b, out _, out _) <= 0)
                    Record(a, b, time: 0);
            }
        }
    }

    private void TestBallPath(Collider ball, Collider other, float dt)
    {
        // Needs a ball whose group has a body with a ball solver; PhysicsWorld runs that solver
        // earlier in the same step.
        var path = ball.Group.Body!.BallSolver!.Path;
        var velocity = other.Group.Velocity;
        if (path.WorldBounds.Overlaps(other.WorldBounds.Swept(velocity * -dt)) && path.Touches(other, velocity, out float time, out bool lasts))
            Record(ball, other, time, lasts);
    }

    /// <summary>
    /// True only for the step in which either collider was disabled. A callback that disables one
    /// does so under the next step's number, since the counter has already advanced.
    /// </summary>
    protected override bool WasEndedByCode(Pair pair, long step) => pair.A.DisabledInStep == step || pair.B.DisabledInStep == step;

    protected override bool IsListener(ComponentClass type) => type.ListensToTriggers;

    protected override void Call(Component listener, Pair pair, Collider own, Collider other)
    {
        // Throws unless the listener implements ITriggerListener, so a type flagged
        // ListensToTriggers must implement it.
        var target = (ITriggerListener)listener;
        switch (pair.Event)
        {
            case PairEvent.Enter: target.OnTriggerEnter(other); break;
            case PairEvent.Stay: target.OnTriggerStay(other); break;
            case PairEvent.Exit: target.OnTriggerExit(other); break;
        }
    }
}
