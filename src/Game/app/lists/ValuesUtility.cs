/*
 * Gathers the numbers of six JSON settings resources into one object that other code reads through
 * Instance. The private constructor does all the loading: it takes the first item of each resource
 * with First and copies its fields, turning the numbered match costs into arrays. The fields are
 * public and writable, and the arrays are handed out as they are, so a caller that changes one
 * changes it for later readers of the same instance.
 */
namespace Sevens.App;

/// <summary>Prices and waiting times of the game, read once from "content/IconsData".</summary>
public sealed class ValuesUtility
{
    /// <summary>
    /// Resource paths without the ".json" ending; the constructor passes each one to First.
    /// </summary>
    public const string energySettingsJsonURL = "IconsData/energySettings";
    public const string consumeSettingsJsonURL = "IconsData/consumeSettings";
    public const string coinsSettingsJsonURL = "IconsData/coinShopSettings";
    public const string drinkStoreSettingsJsonURL = "IconsData/energyDrinkStoreSettings";
    public const string seassonSettingsJsonURL = "IconsData/seassonSettings";
    public const string generalSettingsJsonURL = "IconsData/generalSettings";

    /// <summary>
    /// The slot holds the factory for the object, and the private constructor leaves this as the
    /// way to get one.
    /// </summary>
    private static readonly GameSlot<ValuesUtility> instance = new(() => new ValuesUtility());

    /// <summary>Energy regeneration: <c>energyRecoverCuantity</c> points come back in this many seconds.</summary>
    public float energyRecoverSeconds;

    public float energyRecoverCuantity;

    // ---- cost of a match, indexed by league, challenge level or cup

    public int[] energyConsumePerMatchSeason;
    /// <summary>
    /// Five entries, index 0 to 4, while the season and tournament arrays have three; an index past
    /// the end throws.
    /// </summary>
    public int[] energyConsumePerMatchChallenge;
    public int[] energyConsumePerMatchTournament;
    public int energyConsumePerMatchWorldTour;
    public int energyConsumePerMatchLocal;
    public int[] coinsConsumePerMatchSeason;
    public int[] coinsConsumePerMatchChallenge;
    public int[] coinsConsumePerMatchTournament;
    public int coinsConsumePerMatchWorldTour;
    public int coinsConsumePerMatchLocal;

    // ---- duration of limited offers

    public int coinLimitedMinutes;
    public int drinkStoreLimitedMinutes;

    // ---- leagues: minutes per match, and the bills for winning

    public int seassonMinutesPerMatch;
    public int seassonWinHCOne;
    public int seassonWinHCTwo;
    public int seassonWinHCThree;

    public int billsforFBLogin;
    public int matchsForFirstRate;
    public int matchsForRate;

    /// <summary>
    /// Each block reads one resource and copies it. An exception in any of them leaves no instance
    /// at all, rather than one that is partly filled.
    /// </summary>
    private ValuesUtility()
    {
        var energy = First<EnergySettingsCustomization>(energySettingsJsonURL);
        energyRecoverSeconds = energy.recoverSeconds;
        energyRecoverCuantity = energy.recoverCuantity;

        // Logs the raw text, read as a TextFile apart from the parsed read below, so the log shows
        // the costs as written in the resource.
        Log.Info("consume settings " + Resources.Need<TextFile>(consumeSettingsJsonURL).Text);
        var costs = First<ConsumeSettingsCustomization>(consumeSettingsJsonURL);
        // Position in the array replaces the number in the field name: energyPerMatchSeasonTwo
        // becomes energyConsumePerMatchSeason[1]. The order of the entries therefore decides which
        // league pays which cost.
        energyConsumePerMatchSeason = [costs.energyPerMatchSeasonOne, costs.energyPerMatchSeasonTwo, costs.energyPerMatchSeasonThree];
        energyConsumePerMatchChallenge =
        [
            costs.energyPerMatchChallengeOne, costs.energyPerMatchChallengeTwo, costs.energyPerMatchChallengeThree,
            costs.energyPerMatchChallengeFour, costs.energyPerMatchChallengeFive,
        ];
        energyConsumePerMatchTournament = [costs.energyPerMatchTournamentOne, costs.energyPerMatchTournamentTwo, costs.energyPerMatchTournamentThree];
        energyConsumePerMatchWorldTour = costs.energyPerMatchWorldTour;
        energyConsumePerMatchLocal = costs.energyPerMatchLocal;
        // Coins follow the same order as energy, so one index gives both costs of a match.
        coinsConsumePerMatchSeason = [costs.coinsPerMatchSeasonOne, costs.coinsPerMatchSeasonTwo, costs.coinsPerMatchSeasonThree];
        coinsConsumePerMatchChallenge =
        [
            costs.coinsPerMatchChallengeOne, costs.coinsPerMatchChallengeTwo, costs.coinsPerMatchChallengeThree,
            costs.coinsPerMatchChallengeFour, costs.coinsPerMatchChallengeFive,
        ];
        coinsConsumePerMatchTournament = [costs.coinsPerMatchTournamentOne, costs.coinsPerMatchTournamentTwo, costs.coinsPerMatchTournamentThree];
        coinsConsumePerMatchWorldTour = costs.coinsPerMatchWorldTour;
        coinsConsumePerMatchLocal = costs.coinsPerMatchLocal;

        coinLimitedMinutes = First<CoinsSettingsCustomization>(coinsSettingsJsonURL).limitedMinutes;
        drinkStoreLimitedMinutes = First<DrinkStoreSettingsCustomization>(drinkStoreSettingsJsonURL).limitedMinutes;

        var league = First<SeassonSettingsCustomization>(seassonSettingsJsonURL);
        seassonMinutesPerMatch = league.minutesPerMatch;
        seassonWinHCOne = league.winHCOne;
        seassonWinHCTwo = league.winHCTwo;
        seassonWinHCThree = league.winHCThree;

        var general = First<GeneralSettingsCustomization>(generalSettingsJsonURL);
        billsforFBLogin = general.billsforFBLogin;
        matchsForFirstRate = general.matchsForFirstRate;
        matchsForRate = general.matchsForRate;
    }

    public static ValuesUtility Instance => instance.Value;

    /// <summary>
    /// The settings are stored as lists of items, and only the first item counts. The list needs at
    /// least one item, since index 0 of an empty one throws.
    /// </summary>
    private static T First<T>(string path) where T : class => UtilsTools.ReadItems<T>(path)[0];
}
