/*
 * Holds the match costs as flat numbered fields, which ValuesUtility copies from the first item of
 * the JSON list into arrays, so that "One" ends up at index 0.
 */
namespace Sevens.App;

/// <summary>What a match costs: energy, and the coins at stake. From "content/IconsData/consumeSettings.json".</summary>
public sealed class ConsumeSettingsCustomization
{
    public int energyPerMatchSeasonOne;
    public int energyPerMatchSeasonTwo;
    public int energyPerMatchSeasonThree;
    public int coinsPerMatchSeasonOne;
    public int coinsPerMatchSeasonTwo;
    public int coinsPerMatchSeasonThree;

    /// <summary>
    /// Challenges have five levels where seasons and tournaments have three; a sixth would need a
    /// field here and an entry in the matching array of ValuesUtility.
    /// </summary>
    public int energyPerMatchChallengeOne;
    public int energyPerMatchChallengeTwo;
    public int energyPerMatchChallengeThree;
    public int energyPerMatchChallengeFour;
    public int energyPerMatchChallengeFive;
    public int coinsPerMatchChallengeOne;
    public int coinsPerMatchChallengeTwo;
    public int coinsPerMatchChallengeThree;
    public int coinsPerMatchChallengeFour;
    public int coinsPerMatchChallengeFive;

    public int energyPerMatchTournamentOne;
    public int energyPerMatchTournamentTwo;
    public int energyPerMatchTournamentThree;
    public int coinsPerMatchTournamentOne;
    public int coinsPerMatchTournamentTwo;
    public int coinsPerMatchTournamentThree;

    /// <summary>
    /// World tour and local matches have a single cost each, so these stay plain numbers in
    /// ValuesUtility.
    /// </summary>
    public int energyPerMatchWorldTour;
    public int energyPerMatchLocal;
    public int coinsPerMatchWorldTour;
    public int coinsPerMatchLocal;
}
