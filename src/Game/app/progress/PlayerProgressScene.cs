/*
 * Fills the room from the item lists each time it is enabled, and then reacts to claims and to the
 * focus. Each bar holds an index into missions, and missionsNames holds the titles now on show;
 * Show and ChargeNewMission must keep the two in step. A claim pays out, frees the title and looks
 * for another mission to put into the same bar. Medals and trophies are matched to their pictures
 * by position, and the focused medal gets a caption in OnLateFrame.
 */
namespace Sevens.App;

/// <summary>The trophy room: missions to claim, medals and trophies.</summary>
public sealed class PlayerProgressScene : Component
{
    private const float SilhouetteAlpha = 0.2f;
    private const float MedalWithFocus = 1.2f;

    public MissionBarHandler[] bars = [];

    /// <summary>One for each entry of their lists, in order.</summary>
    public Image[] medals = [], trophies = [], trophiesQuestionMark = [];

    public Label medalCount = null!;

    /// <summary>Names the medal that has the focus and says how to earn it.</summary>
    public Label medalCaption = null!;

    /// <summary>
    /// Bars refer to this list by index, so replacing it means filling the bars again, as
    /// FillMissions does.
    /// </summary>
    private IReadOnlyList<MissionCustomization> missions = [];
    private IReadOnlyList<MedalCustomization> medalList = [];

    /// <summary>The titles in the bars. Missions of one title share a bar and follow each other.</summary>
    private readonly List<string> missionsNames = [];

    /// <summary>
    /// Index of the enlarged medal whose caption is shown, or -1 for none.
    /// </summary>
    private int captioned = -1;

    /// <summary>Pays the mission in that bar if it is complete and unclaimed, and shows the next one there.</summary>
    public void ChargeNewMission(int position)
    {
        var bar = bars[position];
        var mission = missions[bar.missionPos];
        // Also stops a repeated click: once claimed, a mission that no longer waits for its reward
        // pays nothing.
        if (!PlayerProgressData.IsRewardWaiting(mission))
            return;

        // The reward is in the record before the claim is saved, so that a kill cannot part them.
        PlayerSaveData.Instance.AddHardCoins(mission.hard);
        PlayerSaveData.Instance.AddCoins(mission.soft);
        PlayerProgressData.ClaimMission(mission.id);
        Purchases.AnnounceMoney(mission.soft, mission.hard);
        if (mission.areLast)
            PlayerProgressData.RestartMission(mission.id);
        // The title has to be released before the search, or IsFree would reject the next mission
        // of the same title. Show adds the title of whichever mission takes the bar.
        missionsNames.Remove(mission.title);
        bar.ShowClaim(false);

        // Takes the first match in list order, whatever its title. If there is none, the bar keeps
        // the claimed mission, with its claim sign off.
        for (int p = 0; p < missions.Count; p++)
        {
            if (!IsFree(missions[p]) || PlayerProgressData.IsMissionActive(missions[p].id))
                continue;
            // Restarted before Show, because Show reads the progress that the bar displays.
            PlayerProgressData.RestartMission(missions[p].id);
            Show(bar, p);
            return;
        }
    }

    protected override void OnEnabled()
    {
        PlayerProgressData.checkPrefsProgres();
        FillMissions();
        FillMedals();
        FillTrophies();
        // Needs the filled bars, since FillMissions sets the claim signs. Hidden bars are passed
        // over because their sign may be left from an earlier filling.
        var first = bars.FirstOrDefault(static bar => bar.Object.Active && bar.claimSign.Active) ?? bars[0];
        NavigableButttonManager.BeginAt(first.rewardButton);
    }

    protected override void OnLateFrame()
    {
        int focused = Focus.Current?.Object.Get<Image>() is { } image ? Array.IndexOf(medals, image) : -1;
        // Does nothing until the focus moves to another medal or leaves them, so caption and
        // scales are set only on a change.
        if (focused == captioned)
            return;
        ScaleMedal(captioned, 1);
        ScaleMedal(focused, MedalWithFocus);
        captioned = focused;
        medalCaption.Text = focused < 0 ? "" : $"<color=tomato><text={medalList[focused].title}></color>   <text={medalList[focused].description}>";
    }

    /// <summary>
    /// Accepts -1 for no medal, so the caller needn't check the old or the new index.
    /// </summary>
    private void ScaleMedal(int medal, float scale)
    {
        if (medal >= 0)
            medals[medal].Transform.LocalScale = new Vector3(scale);
    }

    private bool IsFree(MissionCustomization mission) => !PlayerProgressData.IsMissionClaimed(mission.id) && !missionsNames.Contains(mission.title);

    private void FillMissions()
    {
        missions = UtilsTools.ReadItems<MissionCustomization>(PlayerProgressData.URLJsonMissions);
        // Titles from an earlier opening would otherwise still count as shown and block their
        // missions in IsFree.
        missionsNames.Clear();
        var positions = PlayerProgressData.ActivateMissions(missions);
        foreach (var (i, bar) in bars.Index())
        {
            // With two positions and three bars, the third bar is hidden.
            bar.Object.Active = i < positions.Count;
            if (bar.Object.Active)
                Show(bar, positions[i]);
        }
    }

    private void Show(MissionBarHandler bar, int position)
    {
        var mission = missions[position];
        missionsNames.Add(mission.title);
        // Saves only when the mission is newly activated, so showing a running one again writes
        // nothing.
        if (!PlayerProgressData.IsMissionActive(mission.id))
        {
            PlayerProgressData.ActiveMission(mission.id);
            PlayerSaveData.Instance.Save();
        }

        bar.missionPos = position;
        bar.UpdateMask(PlayerProgressData.GetMissionProgress(mission.id), mission.steps);
        bar.ShowClaim(PlayerProgressData.IsRewardWaiting(mission));
        bar.icon.Sprite = Resources.Need<Sprite>("Icons/missions/" + mission.icon);
        bar.titleText.Key = mission.title;
        // One number serves both currencies: 0 hard and 50 soft shows 50 with only the coin icon.
        bar.rewardText.Text = (mission.hard + mission.soft).ToString();
        bar.iconBills.Object.Active = mission.hard > 0;
        bar.iconCoin.Object.Active = mission.soft > 0;
    }

    private void FillMedals()
    {
        medalList = UtilsTools.ReadItems<MedalCustomization>(PlayerProgressData.URLJsonMedals);
        // Pairing ends with the shorter of list and pictures, while the count below covers the
        // whole list: 3 earned of 12 gives "3/12".
        foreach (var (medal, image) in medalList.Zip(medals))
            Exhibit(image, "Icons/medals/" + medal.icon, PlayerProgressData.GetMedalAchieved(medal.id));
        medalCount.Text = $"{medalList.Count(static medal => PlayerProgressData.GetMedalAchieved(medal.id))}/{medalList.Count}";
    }

    private void FillTrophies()
    {
        foreach (var (trophy, image, mark) in UtilsTools.ReadItems<TrophyCustomization>(PlayerProgressData.URLJsonTrophies).Zip(trophies, trophiesQuestionMark))
        {
            bool isWon = PlayerProgressData.GetTrophieWinned(trophy.id);
            Exhibit(image, "Icons/trophies/" + trophy.icon, isWon);
            mark.Object.Active = !isWon;
        }
    }

    private static void Exhibit(Image image, string picture, bool isEarned)
    {
        image.Sprite = Resources.Need<Sprite>(picture);
        // White leaves the picture's own colours; an unearned piece is tinted to a faint
        // silhouette.
        image.Color = isEarned ? Color.White : Style.Color("ink").Faded(SilhouetteAlpha);
    }
}
