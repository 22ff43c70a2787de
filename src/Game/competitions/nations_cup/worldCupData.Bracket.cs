namespace Sevens.Competitions;

// The knockout rounds. Each match owns two slots, the even one for its upper team: 0 to 15 the round of 16, 16 to 23 the quarter-finals,
// 24 to 27 the semi-finals, 28 and 29 the final. So the winner of slot s moves on to slot 16 + s / 2.
public sealed partial class worldCupData
{
    public const int Slots = 30, QuarterFinalSlot = 16, SemiFinalSlot = 24, FinalSlot = 28;
    public const int NotPlayed = -1;

    /// <summary>The group of each slot of the round of 16. Even slots take its winner, odd ones its runner-up.</summary>
    private const string GroupOfSlot = "ABCDBADCEFGHFEHG";

    public readonly ScriptableCountry?[] octavosWinners = new ScriptableCountry?[8], cuartosWinners = new ScriptableCountry?[4], semifinalWinners = new ScriptableCountry?[2];

    /// <summary>By slot.</summary>
    public readonly int[] goals = [.. Enumerable.Repeat(NotPlayed, Slots)], goalsPenaltys = [.. Enumerable.Repeat(NotPlayed, Slots)];

    /// <summary>The slot of the player's next match; null outside the knockout rounds.</summary>
    public int? PlayerSlot => Stage is < cupState.octavos or cupState.end ? null
        : Enumerable.Range(0, Slots).Select(slot => (int?)slot).LastOrDefault(slot => CountryInSlot(slot!.Value) == Player.country);

    public static int SlotAfter(int slot) => QuarterFinalSlot + slot / 2;

    /// <returns>Null until the match that leads there has been played.</returns>
    public ScriptableCountry? CountryInSlot(int slot)
    {
        if (slot >= QuarterFinalSlot)
            return slot >= FinalSlot ? semifinalWinners[slot - FinalSlot] : slot >= SemiFinalSlot ? cuartosWinners[slot - SemiFinalSlot] : octavosWinners[slot - QuarterFinalSlot];
        var group = countries[GroupOfSlot[slot] - 'A'].row;
        return group[slot % 2 == 0 ? calculateFirst(group) : calculateSecond(group)].country;
    }

    private void ClearBracket()
    {
        Array.Clear(octavosWinners);
        Array.Clear(cuartosWinners);
        Array.Clear(semifinalWinners);
        Array.Fill(goals, NotPlayed);
        Array.Fill(goalsPenaltys, NotPlayed);
    }

    private void simulateOctavos() => SettleRound("round of 16", 0, octavosWinners);

    private void simulateCuartos() => SettleRound("cuartos", QuarterFinalSlot, cuartosWinners);

    private void simulateSemifinal() => SettleRound("semifinal", SemiFinalSlot, semifinalWinners);

    /// <summary>The player has won his match of the round; a coin decides the others.</summary>
    private void SettleRound(string name, int firstSlot, ScriptableCountry?[] winners)
    {
        Log.Info("simulate " + name);
        for (int match = 0; match < winners.Length; match++)
        {
            int upper = firstSlot + 2 * match;
            int? own = CountryInSlot(upper) == Player.country ? upper : CountryInSlot(upper + 1) == Player.country ? upper + 1 : null;
            int winner = own ?? upper + Chance.Int(0, 2);
            if (own != null)
                UpdatePlayerGoals(winner);
            else
                SimulateScore(winner);
            winners[match] = CountryInSlot(winner);
        }
    }

    private void UpdatePlayerGoals(int slot)
    {
        goals[slot] = lastPlayerScore[0];
        goals[slot ^ 1] = lastPlayerScore[1];
        if (lastPlayerScore[0] == lastPlayerScore[1])
        {
            goalsPenaltys[slot] = lastPlayerScore[2];
            goalsPenaltys[slot ^ 1] = lastPlayerScore[3];
        }
    }

    /// <summary>The loser scores fewer goals, unless the winner has none: then he wins the shoot-out by two.</summary>
    private void SimulateScore(int winnerSlot)
    {
        goals[winnerSlot] = Chance.Int(0, GoalLimit);
        goals[winnerSlot ^ 1] = Chance.Int(0, goals[winnerSlot]);
        if (goals[winnerSlot] > 0)
            return;
        goalsPenaltys[winnerSlot] = Chance.Int(3, 7);
        goalsPenaltys[winnerSlot ^ 1] = goalsPenaltys[winnerSlot] - 2;
    }
}
