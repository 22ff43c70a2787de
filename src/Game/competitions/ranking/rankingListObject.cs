/*
 * Fills the named parts of one cloned table row with a country's data, while RankingList creates
 * the rows and decides which one is highlighted.
 */
namespace Sevens.Competitions;

/// <summary>One country's row in the ranking.</summary>
public sealed class rankingListObject : Component
{
    private static readonly string[] medals = ["sun", "#B9AEC0", "#D98A4B"];

    public int CountryID { get; private set; }

    /// <param name="place">Counts from 0.</param>
    /// <param name="bestPoints">The leader's points, which fill the bar.</param>
    public void Show(ScriptableCountry country, int place, int points, int bestPoints)
    {
        CountryID = country.ID;
        Find<Image>("flag").Sprite = country.uiFlag;
        Find<Label>("country").Key = country.NameKey;
        Find<Label>("points").Say("ranking/points", $"{points}");
        Find<Label>("place").Text = $"{place + 1}";
        // The cast keeps the fraction: 30 of 120 points fill 0.25. Math.Max avoids 0 / 0 while no
        // country has points.
        Find<Image>("share").Fill = (float)points / Math.Max(1, bestPoints);
        // Places from the fourth on, and countries without points, get a transparent medal.
        Find<Image>("medal").Color = place < medals.Length && points > 0 ? Style.Color(medals[place]) : Color.Clear;
    }

    public void Highlight(bool on)
    {
        Object.Get<Image>()!.Sprite = Resources.Need<Sprite>(on ? "UI/row_focused" : "UI/row");
        Find<Image>("share").Color = Style.Color(on ? "lagoon" : "tangerine");
    }

    private T Find<T>(string name) where T : Component => ScreenLayout.Find<T>(Object, name);
}
