namespace Sevens.Engine;

/// <summary>
/// Keeps people out of each other and out of walls. They get their velocity anew in every step,
/// so it is enough to take from it what would bring them into somebody; nobody bounces or turns.
/// </summary>
internal sealed class PeopleContacts(ContactBook contacts)
{
    /// <summary>How often all pushes are gone through: one passes on to the next man, and to the one behind him.</summary>
    private const int Rounds = 8;

    /// <summary>Those who overlap lose this share of it in each step, but never part faster than that.</summary>
    private const float EscapeShare = 0.5f;
    private const float FastestEscape = 5;

    private struct Press
    {
        public Collider A, B;
        public Vector3 Normal; // from B to A
        public float Parting; // the velocity away from each other that keeps them apart, negative while there is room
        public float Push;
    }

    private Press[] presses = new Press[32];
    private int count;

    /// <summary>Changes only how people go through this step: their colliders stay where they are.</summary>
    public void Part(List<ColliderGroup> groups, float dt)
    {
        count = 0;
        for (int i = 0; i < groups.Count; i++)
        {
            for (int j = i + 1; j < groups.Count; j++)
                Compare(groups[i], groups[j], dt);
        }

        for (int round = 0; round < Rounds; round++)
        {
            for (int i = count - 1; i >= 0; i--)
                Push(ref presses[i]); // what stands still was looked at first, so it has the last word
        }

        foreach (ref var press in presses.AsSpan(0, count))
        {
            press.A.Group.TakePace();
            press.B.Group.TakePace();
        }
    }

    private void Compare(ColliderGroup some, ColliderGroup others, float dt)
    {
        if ((some.Solids.Meets & others.Solids.Layers) == 0 || some.Flies || others.Flies || !(some.IsFree || others.IsFree))
            return;
        var pace = some.Pace - others.Pace;
        if (!some.Solids.Reach.Swept(pace * dt).Overlaps(others.Solids.Reach))
            return;
        foreach (var a in some.Solids.Items)
        {
            var path = a.Reach.Swept(pace * dt);
            foreach (var b in others.Solids.Items)
            {
                if (a.MayMeet(b) && path.Overlaps(b.Reach))
                    Look(a, b, pace, dt);
            }
        }
    }

    private void Look(Collider a, Collider b, Vector3 pace, float dt)
    {
        float gap = Gap.Between(a, b, out var normal, out var point);
        float parting = MathF.Min(-gap * EscapeShare / dt, FastestEscape);
        if (gap > 0)
        {
            // They may come as near as they are when they touch. Who runs past closely touches nobody.
            float time = dt;
            if (!Gap.Closes(a, b, pace, ref time, out normal))
                return;
            parting = Vector3.Dot(pace, normal) * time / dt;
        }

        contacts.Touch(a, b, point, normal);
        if (count == presses.Length)
            Array.Resize(ref presses, count * 2);
        presses[count++] = new Press { A = a, B = b, Normal = normal, Parting = parting };
    }

    /// <summary>Takes back what an earlier round pushed too much, as others have pushed since.</summary>
    private static void Push(ref Press press)
    {
        ColliderGroup a = press.A.Group, b = press.B.Group;
        float lightness = Vector3.Dot(press.Normal * press.Normal, a.Lightness + b.Lightness);
        if (lightness == 0)
            return;
        float missing = press.Parting - Vector3.Dot(a.Pace - b.Pace, press.Normal);
        float push = MathF.Max(0, press.Push + missing / lightness);
        var change = press.Normal * (push - press.Push);
        press.Push = push;
        a.Pace += change * a.Lightness;
        b.Pace -= change * b.Lightness;
    }
}
