/*
 * Fetches the country ranking and fades its three flags in or out. Show is the entry point: true
 * starts a routine that waits for the scores, fills the flags and raises the group's alpha, and
 * false fades it down. AddTo must have added the CanvasGroup first, because FadeTo looks it up on
 * the same object.
 */
namespace Sevens.Menus;

/// <summary>The week's first three countries on the ranking's card. They fade in while the card is the current one.</summary>
public sealed class RankingPreview : Component
{
    private const float FadeSeconds = 0.3f;

    /// <summary>First, second, third.</summary>
    public Image[] flags = [];

    private Tween? fade;
    private Routine? fetch;

    public static RankingPreview AddTo(ScreenLayout screen)
    {
        var place = screen.Place("leaders");
        place.Add<CanvasGroup>(group => group.Alpha = 0);
        return place.Add<RankingPreview>(preview => preview.flags = [.. Enumerable.Range(1, 3).Select(rank => ScreenLayout.Find<Image>(place, $"leader {rank}"))]);
    }

    public void Show(bool shown)
    {
        // Stopped in both cases, so a late answer cannot fade the flags in after the card was
        // left.
        fetch?.Stop();
        if (shown)
            fetch = StartRoutine(FetchAndFadeIn());
        else
            FadeTo(0, FadeSeconds / 2);
    }

    private IEnumerator<Wait> FetchAndFadeIn()
    {
        yield return Wait.For(StartRoutine(rankingOnline.Instance.GetScores()));
        var table = WorldRankingData.Instance;
        // Without a ranking the alpha stays as it is, so the flags remain hidden.
        if (table.countryRanking == null)
            yield break;
        var countries = ScriptableCountry.All;
        foreach (var (flag, id) in flags.Zip(table.sortedCountries))
        {
            flag.Sprite = countries.First(country => country.ID == id).uiFlag;
            // A country with 0 points gets no flag, even among the first three.
            flag.Object.Active = table.countryRanking[id] > 0;
        }

        FadeTo(1, FadeSeconds);
    }

    private void FadeTo(float alpha, float seconds)
    {
        fade?.Stop();
        fade = Tweens.Fade(Object.Get<CanvasGroup>()!, alpha, seconds);
    }
}
