namespace Sevens.Simulate;

/// <summary>One match's statistics, printed as a line of JSON.</summary>
public sealed class Report
{
    public ulong Seed { get; init; }

    // The final score.
    public int Home { get; set; }
    public int Away { get; set; }
    public Dictionary<string, Phase> Phases { get; } = [];
    public int Passes { get; set; }
    public int PassesArrived { get; set; }
    public int Shots { get; set; }
    public int ShotsOnTarget { get; set; }
    public int Saves { get; set; }

    /// <summary>Goals that the beaten goalkeeper touched last.</summary>
    public int KeeperOwnGoals { get; set; }

    // Only of a scripted person: his passes to a chosen team-mate, those with an opponent within 3 m, and his changes of
    // footballer.
    public int AimedPasses { get; set; }
    public int AimedPassesArrived { get; set; }
    public int PressedPasses { get; set; }
    public int PressedPassesArrived { get; set; }
    public int Changes { get; set; }
    public int ChangesToBest { get; set; }

    public int Tackles { get; set; }
    public int Fouls { get; set; }
    public int Corners { get; set; }
    public int ThrowIns { get; set; }
    public int GoalKicks { get; set; }
    public int Penalties { get; set; }
    public int KickOffs { get; set; }

    /// <summary>Kick-offs whose receiver kept the ball and shot within 7 s.</summary>
    public int SoloRuns { get; set; }

    /// <summary>Metres from the last shot to the middle of the goal, for each goal that came from a shot.</summary>
    public List<double> GoalDistances { get; } = [];

    public double GameSeconds { get; set; }
    public double CpuSeconds { get; set; }

    /// <summary>Game seconds per CPU second.</summary>
    public double Speed { get; set; }

    public long BytesPerStep { get; set; }

    /// <summary>Hash of all positions in every step and of all event names, for checking determinism.</summary>
    public string Hash { get; set; } = "";

    /// <summary>A match phase exceeded its timeout.</summary>
    public bool Stuck { get; set; }

    /// <summary>Logged errors and NaN positions, each listed once.</summary>
    public HashSet<string> Faults { get; } = [];

    public sealed class Phase
    {
        public int Visits { get; set; }

        /// <summary>The longest visit, in game seconds.</summary>
        public double Longest { get; set; }
    }
}
