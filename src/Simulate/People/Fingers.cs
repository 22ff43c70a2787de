namespace Sevens.Simulate;

/// <summary>Two hands on the keyboard: eight directions and buttons. Times are in physics steps of 0.04 game seconds.</summary>
public sealed class Fingers
{
    /// <summary>Component of a direction from which its key is pressed: a sector of 45 degrees for each of the eight.</summary>
    private const float Sector = 0.38f;

    private readonly HashSet<Key> down = [];
    private readonly Dictionary<Key, int> releases = [];
    private int step;

    public bool IsHeld(Key key) => down.Contains(key);

    /// <summary>A press with a set length is under way.</summary>
    public bool IsPressing(Key key) => releases.ContainsKey(key);

    public void Hold(Key key, bool held)
    {
        if (held && down.Add(key))
            Controls.Devices.KeyDown(key);
        else if (!held && down.Remove(key))
            Controls.Devices.KeyUp(key);
    }

    /// <summary>Presses a key for so many steps.</summary>
    public void Press(Key key, int steps = 1)
    {
        if (IsPressing(key))
            return;
        Hold(key, true);
        releases[key] = step + Math.Max(1, steps);
    }

    /// <summary>Presses for so many game seconds.</summary>
    public void PressFor(Key key, float seconds) => Press(key, (int)(seconds / Time.Step));

    /// <summary>Holds the direction keys that come nearest to the way.</summary>
    public void Steer(Vector3 way)
    {
        way = way.Flat().Normalized();
        Steer(Sign(way.X), Sign(way.Z));

        static int Sign(float part) => MathF.Abs(part) > Sector ? MathF.Sign(part) : 0;
    }

    /// <param name="x">-1 left, 1 right.</param>
    /// <param name="z">-1 down, 1 up the screen.</param>
    public void Steer(int x, int z)
    {
        Hold(Key.D, x > 0);
        Hold(Key.A, x < 0);
        Hold(Key.W, z > 0);
        Hold(Key.S, z < 0);
    }

    /// <summary>Call once per physics step: ends the presses that are over.</summary>
    public void Tick()
    {
        step++;
        foreach (var (key, end) in releases.ToList())
        {
            if (step < end)
                continue;
            releases.Remove(key);
            Hold(key, false);
        }
    }
}
