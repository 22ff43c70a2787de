/*
 * Covers the league table while its season has no file yet. Enabling picks Show or Hide; then
 * OnFrame waits until LigueManager holds the season, fills the badges once and counts up to the
 * limit. Hide makes the container inactive, which also stops OnFrame's work.
 */
namespace Sevens.Competitions;

/// <summary>The intro of a new season: its rivals and its prize cover the table for a few seconds.</summary>
public sealed class InitSeasonHandler : Component, IUIStart
{
    private const float IntroSeconds = 5;

    public LigueManager ligueMan = null!;
    public SceneObject introContainer = null!;
    public CanvasGroup seasonContainer = null!;
    public Label reward = null!;

    /// <summary>One badge per rival, with a "flag" and a "name".</summary>
    public SceneObject[] rivals = [];

    private float timer;
    private bool areRivalsShown;

    protected override void OnEnabled()
    {
        if (CompetitionFile.OfLeague(ligueMan.liguenumber).Exists)
            Hide();
        else
            Show();
    }

    public void OnMenuReady() => timer = 0;

    private void Show()
    {
        ShaderUtils.ChangeShaderIfNeeded(introContainer);
        reward.Text = "+" + ligueMan.Prize;
        introContainer.Active = true;
        seasonContainer.Alpha = 0;
        timer = 0;
        areRivalsShown = false;
        // Badges stay hidden until their profiles are known, and any beyond the season's rivals
        // stay hidden after that.
        foreach (var badge in rivals)
            badge.Active = false;
    }

    /// <summary>"Kick-off!" runs it before the time is up.</summary>
    public void Hide()
    {
        introContainer.Active = false;
        seasonContainer.Alpha = 1;
    }

    protected override void OnFrame()
    {
        // The clock stands still while the season is still loading, so a slow fetch does not
        // shorten the intro.
        if (!introContainer.Active || !ligueMan.IsDataLoaded())
            return;
        if (!areRivalsShown)
            ShowRivals();
        timer += Time.Delta;
        if (timer >= IntroSeconds)
            Hide();
    }

    private void ShowRivals()
    {
        areRivalsShown = true;
        for (int i = 0; i < Math.Min(rivals.Length, ligueMan.teams - 1); i++)
        {
            // Team 0 is the player, so badge 0 shows team 1; 8 teams fill at most 7 badges.
            var rival = ligueMan.GetPlayerInfo(i + 1);
            ScreenLayout.Find<Image>(rivals[i], "flag").Sprite = ScriptableCountry.FindOrFirst(rival.country).LargeFlag;
            ScreenLayout.Find<Label>(rivals[i], "name").Text = Rivals.NameOf(rival);
            rivals[i].Active = true;
        }
    }
}
