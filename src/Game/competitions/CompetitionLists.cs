/*
 * Reads three records by name into typed entries, all through one strict read. No list is stored
 * here, so each access to a property calls the reader again.
 */
namespace Sevens.Competitions;

/// <summary>The leagues, cups and tour stops of "content/IconsData".</summary>
internal static class CompetitionLists
{
    public static League[] Leagues => Read<League[]>("seasons");

    public static Cup[] Cups => Read<Cup[]>("tournaments");

    /// <summary>
    /// The record holds only names; each one is loaded as a country, in the record's order.
    /// </summary>
    public static ScriptableCountry[] TourStops => Array.ConvertAll(Read<Tour>("worldTour").countries, static name => ScriptableCountry.Load(name));

    private static T Read<T>(string name) where T : class => UtilsTools.ReadRecord<T>("IconsData/" + name, strict: true);

    public sealed class League
    {
        public string seasonJsonName = "", seasonToUnlock = "", screen = "";
        public int price, teams;

        /// <summary>
        /// Throws unless the name parses as an integer: "3" gives 3, "t3" fails.
        /// </summary>
        public int Number => int.Parse(seasonJsonName);

        public string NameKey => "league/" + seasonJsonName;

        public Sprite Icon => Resources.Need<Sprite>("Icons/league_" + seasonJsonName);
    }

    public sealed class Cup
    {
        public string tournamentJsonName = "", tournamentToUnlock = "", screen = "", cupNameCode = "", rewardImgName = "", trophieName = "";
        public int price, teams, rewardHC;

        /// <summary>
        /// Strips every leading t, so "t3" and "tt3" would share the icon cup_3.
        /// </summary>
        public Sprite Icon => Resources.Need<Sprite>("Icons/trophies/cup_" + tournamentJsonName.TrimStart('t'));
    }

    private sealed class Tour
    {
        public string[] countries = [];
    }
}
