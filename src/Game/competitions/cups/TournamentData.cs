namespace Sevens.Competitions;

/// <summary>
/// A cup as its file stores it. The bracket lists its entries stage by stage, then the champion. Entries 2j and 2j + 1 of a stage
/// meet, and the winner becomes entry j of the next stage. Team 0 is the player, so his entry is always the first of its stage.
/// </summary>
public sealed class TournamentData : TeamRoster
{
    /// <summary>An empty entry, goals not yet played, or no shoot-out.</summary>
    public const int None = -1;

    private const int MostRandomGoals = 4;

    /// <summary>The current stage, from 0. After the final it equals the number of stages.</summary>
    public int matchInstance;

    /// <summary>Three numbers per entry: team, goals, penalties. The champion's entry has only its team.</summary>
    public int[] tournament = [];

    // ---- one entry per team; of the player only country, name and ids are filled

    public string?[] countrys = [], userName = [], hublineId = [], fbID = [], steamID = [], qorID = [];
    public int[] shirtNumber = [], Ball = [], Snickers = [], Cheer = [], Accessory = [], hair1 = [], hair2 = [];
    public string?[] extraHair = [];
    public int[] head = [], leg = [], legType = [], torso = [], torsoType = [], hand = [], handType = [], stadium = [], colorHair = [], colorSkin = [];

    /// <summary>The rivals' levels when it began; empty in files of older versions.</summary>
    public int[] lvl = [];

    protected override string?[] Countries => countrys;

    /// <summary>Entries in the current stage: 1 once there is a champion.</summary>
    public int StageSize => countrys.Length >> matchInstance;

    /// <summary>The first entry of the current stage.</summary>
    public int StageStart => 2 * (countrys.Length - StageSize);

    public bool IsPlayerIn => TeamAt(StageStart) == 0;

    public bool HasMatchToPlay => IsPlayerIn && StageSize > 1;

    /// <summary>Text key of the current stage's name.</summary>
    public string StageKey => StageSize switch { <= 2 => "cup/final", 4 => "cup/semi-final", _ => "cup/quarter-final" };

    /// <param name="teams">A power of two.</param>
    public static TournamentData Create(int teams, PlayerInfoAux[] rivals)
    {
        var cup = new TournamentData { tournament = new int[6 * teams - 5] };
        cup.SetTeams(teams, rivals);
        Array.Fill(cup.tournament, None);
        for (int team = 0; team < teams; team++)
            cup.tournament[3 * team] = team;
        return cup;
    }

    /// <exception cref="FormatException">The text is not a cup of that many teams.</exception>
    public static TournamentData Parse(string json, int teams)
    {
        var cup = JsonRecord.Read<TournamentData>(json);
        cup.CheckColumns(teams);
        Require(cup.tournament?.Length == 6 * teams - 5, $"\"tournament\" must have {6 * teams - 5} numbers.");
        Require(cup.matchInstance >= 0 && cup.matchInstance <= int.Log2(teams), $"There is no stage {cup.matchInstance}.");
        Require(Enumerable.Range(0, cup.StageStart + cup.StageSize).All(entry => cup.TeamAt(entry) >= 0 && cup.TeamAt(entry) < teams), "The bracket has a gap or an unknown team.");
        Require(cup.TeamAt(0) == 0, "The bracket must begin with the player.");
        return cup;
    }

    public int TeamAt(int entry) => tournament[3 * entry];

    public int GoalsAt(int entry) => tournament[3 * entry + 1];

    public int PenaltiesAt(int entry) => tournament[3 * entry + 2];

    /// <summary>The entry belongs to a finished stage, and its team did not move on.</summary>
    public bool HasLost(int entry) => entry < StageStart && TeamAt(countrys.Length + entry / 2) != TeamAt(entry);

    /// <summary>Finishes the current stage with the player's result and random results for the other pairs.</summary>
    public void PlayStage(int ownGoals, int rivalGoals, int ownPenalties, int rivalPenalties)
    {
        Decide(StageStart, ownGoals, rivalGoals, ownPenalties, rivalPenalties);
        for (int first = StageStart + 2; first < StageStart + StageSize; first += 2)
            Decide(first, Chance.Int(0, MostRandomGoals + 1), Chance.Int(0, MostRandomGoals + 1), 5, Chance.Int(3, 5));
        matchInstance++;
    }

    /// <summary>The penalties count only when the goals are level; level penalties favour the first entry.</summary>
    private void Decide(int first, int goals, int otherGoals, int penalties, int otherPenalties)
    {
        int second = first + 1;
        if (goals != otherGoals)
            penalties = otherPenalties = None;
        tournament[3 * first + 1] = goals;
        tournament[3 * first + 2] = penalties;
        tournament[3 * second + 1] = otherGoals;
        tournament[3 * second + 2] = otherPenalties;
        int winner = TeamAt(otherGoals > goals || otherPenalties > penalties ? second : first), next = countrys.Length + first / 2;
        tournament[3 * next] = winner;
        Log.Info($"Cup stage {matchInstance}: team {winner} moves on to entry {next}");
    }
}
