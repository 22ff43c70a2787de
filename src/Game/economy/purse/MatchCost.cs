using static Sevens.Match.matchData;

namespace Sevens.Economy;

/// <summary>What a match costs. The coins are a stake: a win pays them back twice, a draw once.</summary>
public readonly record struct MatchCost(int Energy, int Coins)
{
    /// <summary>Nothing, for modes without a cost. League and cup are those chosen in <see cref="matchData"/>; a challenge goes by the player's level.</summary>
    public static MatchCost Of(GameMode mode)
    {
        var costs = ValuesUtility.Instance;
        var settings = matchData.Instance;
        return mode switch
        {
            GameMode.seasson => OfLeague(settings.seasonActualNumber),
            GameMode.challenge or GameMode.challengeReceive =>
                Entry(costs.energyConsumePerMatchChallenge, costs.coinsConsumePerMatchChallenge, PlayerSaveData.Instance.lvl),
            GameMode.tournament => OfCup(settings.tournamentScreen),
            GameMode.worldtour => new MatchCost(costs.energyConsumePerMatchWorldTour, costs.coinsConsumePerMatchWorldTour),
            _ => default,
        };
    }

    public static MatchCost OfLeague(int number) =>
        Entry(ValuesUtility.Instance.energyConsumePerMatchSeason, ValuesUtility.Instance.coinsConsumePerMatchSeason, number);

    public static MatchCost OfCup(string screen) =>
        Entry(ValuesUtility.Instance.energyConsumePerMatchTournament, ValuesUtility.Instance.coinsConsumePerMatchTournament, CupNumber(screen));

    /// <summary>Writes the cost of the match that is set up into <see cref="matchData"/>.</summary>
    public static MatchCost Apply()
    {
        var settings = matchData.Instance;
        var cost = Of(settings.gameMode);
        settings.energyMatchCost = cost.Energy;
        settings.coinsMatchCost = cost.Coins;
        return cost;
    }

    /// <param name="number">Counts from 1; one beyond the table takes its nearest entry.</param>
    private static MatchCost Entry(int[] energy, int[] coins, int number)
    {
        int index = Math.Clamp(number - 1, 0, energy.Length - 1);
        return new MatchCost(energy[index], coins[index]);
    }

    private static int CupNumber(string screen) => screen.Split('_') is [_, _, var text, ..] && int.TryParse(text, out int number) ? number : 1;
}
