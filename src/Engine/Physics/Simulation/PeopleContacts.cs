namespace Sevens.Engine;

/// <summary>
/// Contact solver for everything but free balls: keeps footballers out of each other and out of walls. Game code sets their
/// velocity in every step, so it only removes the part that would penetrate; nothing bounces or spins.
/// </summary>
internal sealed class PeopleContacts(ContactBook contacts)
{
    /// <summary>Solver iterations; several are needed for a push to pass along a row of footballers.</summary>
    private const int Rounds = 8;

    /// <summary>Fraction of an overlap resolved per step, limited to <c>FastestEscape</c> m/s.</summary>
    private const float EscapeShare = 0.5f;
    private const float FastestEscape = 5;

    private struct Press
    {
        public Collider A, B;
        public Vector3 Normal; // from B to A
        public float Parting; // least separating velocity needed; negative while there is still a gap
        public float Push;
    }

    private Press[] presses = new Press[32];
    private int count;

    /// <summary>Solves the contacts by changing velocities only; colliders do not move yet.</summary>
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
                Push(ref presses[i]); // in reverse, so that static contacts are solved last and win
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
            // Not touching yet: allow them to close the gap but no more. A near miss is no contact.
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

    /// <summary>One solver iteration for a contact. The accumulated impulse may shrink again but never becomes negative.</summary>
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
