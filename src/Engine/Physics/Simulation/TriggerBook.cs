/*
 * Finds pairs of colliders that overlap where at least one is a trigger, and turns the news of a
 * pair into a listener call. Look pairs the groups, Compare narrows them down to colliders, and
 * Follow handles balls by their path instead of their final position. Hits go to the inherited
 * Note; the overrides supply the trigger-specific answers.
 */
namespace Sevens.Engine;

/// <summary>Tracks overlaps that involve a trigger and sends the trigger callbacks.</summary>
internal sealed class TriggerBook : PairBook
{
    /// <summary>Finds all overlaps after the bodies have moved. Groups are tested in creation order.</summary>
    public void Look(List<ColliderGroup> groups, float dt)
    {
        for (int i = 0; i < groups.Count; i++)
        {
            // Starting at i + 1 visits each pair of groups once and never tests a group against
            // itself. Solids against solids are left out, as no trigger is involved.
            for (int j = i + 1; j < groups.Count; j++)
            {
                var (a, b) = (groups[i], groups[j]);
                Compare(a.Triggers, b.Triggers, dt);
                Compare(a.Triggers, b.Solids, dt);
                Compare(a.Solids, b.Triggers, dt);
            }
        }
    }

    private void Compare(ColliderSet some, ColliderSet others, float dt)
    {
        if ((some.Meets & others.Layers) == 0 || !some.Reach.Overlaps(others.Reach))
            return;
        foreach (var a in some.Items)
        {
            if ((a.Meets & others.Layers) == 0)
                continue;
            foreach (var b in others.Items)
            {
                if (!a.MayMeet(b))
                    continue;
                // A ball can pass through a trigger within one step, so its path is tested. Other
                // shapes are compared where they stand now, and mere touching (a gap of 0) counts.
                if (a.IsBall)
                    Follow(a, b, dt);
                else if (b.IsBall)
                    Follow(b, a, dt);
                else if (a.Reach.Overlaps(b.Reach) && Gap.Between(a, b, out _, out _) <= 0)
                    Note(a, b, when: 0);
            }
        }
    }

    private void Follow(Collider ball, Collider other, float dt)
    {
        var path = ball.Group.Body!.Flight!.Path;
        var pace = other.Group.Pace;
        // The other collider has already moved, so its box is stretched back to where it began: at
        // 10 m/s and a dt of 0.02, by 0.2 m.
        if (path.Reach.Overlaps(other.Reach.Swept(pace * -dt)) && path.Meets(other, pace, out float when, out bool lasts))
            Note(ball, other, when, lasts);
    }

    protected override bool IsBroken(Pair pair, long round) => pair.A.Broken == round || pair.B.Broken == round;

    protected override bool Hears(ComponentClass kind) => kind.HearsTriggers;

    protected override void Call(Component listener, Pair pair, Collider own, Collider other)
    {
        var hearer = (ITriggerListener)listener;
        switch (pair.News)
        {
            case PairNews.Enter: hearer.OnTriggerEnter(other); break;
            case PairNews.Stay: hearer.OnTriggerStay(other); break;
            case PairNews.Exit: hearer.OnTriggerExit(other); break;
        }
    }
}
