namespace Sevens.Economy;

/// <summary>
/// The advert button of the start screen. It shows a randomly drawn reward for a while, hides, and comes back with another.
/// Adverts come in groups with a cooldown after each, which goes on in a match. The rewards are in "content/IconsData/advertRewards.json".
/// </summary>
public sealed class ButtonAdsRewardsCycling : Component
{
    private const string Location = "main_menu_cycling_button";
    private const float FadeSeconds = 0.25f;

    // Every match builds the menu anew, so these live outside it: the adverts watched in this run, and when the cooldown ends by the real clock.
    private static readonly GameSlot<int> watched = new();
    private static readonly GameSlot<float> cooldownEnd = new();

    /// <summary>Coins, bills, energy.</summary>
    public enum AdRewardType { SC, HC, ENERGY }

    public List<AdReward> rewards = [];
    public int timeShowingSeconds = 30, timeHiddenSeconds = 5;

    /// <summary>The button; inactive during a cooldown.</summary>
    public SceneObject buttonViewContainer = null!;

    /// <summary>Seconds left of the shown or hidden phase.</summary>
    public float timeToNextStep = 30;

    public int currentRewardIdx = -1;
    public bool isHidden;

    /// <summary>Fades the button in and out.</summary>
    public CanvasGroup mainAnimator = null!;

    public AdReward rewardToGive = null!;
    public int maxAdsInARow = 3;
    public float shortCooldownBetweenAdsInARowSeconds = 1, largeCooldownBetweenAdGroups = 600;
    public bool commingFromTutorial;

    public int adsLeftInARow => maxAdsInARow - watched.Value % maxAdsInARow;

    /// <summary>Seconds left of the cooldown.</summary>
    public float timeToNextAdEnable => Math.Max(0, cooldownEnd.Value - Time.RealNow);

    public bool isEnabled() => buttonViewContainer.Active;

    protected override void OnEnabled()
    {
        ShowNextReward();
        buttonViewContainer.Active = timeToNextAdEnable <= 0;
        if (isEnabled())
            RewardedAdvert.ReportOffered(Location);

        // No adverts between the first lesson and the first real match.
        commingFromTutorial = FirstRun.IsNewcomer(commingFromTutorial);
        if (commingFromTutorial)
            Object.Active = false;
    }

    protected override void OnFrame()
    {
        timeToNextStep -= Time.RealDelta;
        if (isHidden ? timeToNextStep <= 0 : WeightOf(rewards[currentRewardIdx]) == 0)
            ShowNextReward();
        else if (timeToNextStep <= 0)
            Hide();

        if (isEnabled() || timeToNextAdEnable > 0)
            return;
        Enable(moveToNextReward: true);
        if (adsLeftInARow == maxAdsInARow)
            RewardedAdvert.ReportOffered(Location);
    }

    public void ShowNextReward()
    {
        currentRewardIdx = RewardAt(Chance.Float(0, rewards.Sum(WeightOf)));
        rewards.ForEach(static reward => reward.rewardIconContainer.Active = false);
        var shown = rewards[currentRewardIdx];
        shown.rewardIconContainer.Active = true;
        shown.rewardQtyText.Text = shown.qty.ToString();
        isHidden = false;
        timeToNextStep = timeShowingSeconds;
        Tweens.Fade(mainAnimator, 1, FadeSeconds).RealTime();
    }

    /// <summary>The reward that a draw from 0 to the sum of all weights falls on.</summary>
    private int RewardAt(float draw) => Math.Max(0, rewards.FindIndex(reward => draw > 0 && (draw -= WeightOf(reward)) <= 0));

    // Nobody watches an advert for energy that does not fit.
    private static float WeightOf(AdReward reward) =>
        reward.type == AdRewardType.ENERGY && !PlayerSaveData.Instance.HasRoomForEnergy(reward.qty) ? 0 : reward.probabilityToShow;

    public void Hide()
    {
        isHidden = true;
        timeToNextStep = timeHiddenSeconds;
        Tweens.Fade(mainAnimator, 0, FadeSeconds).RealTime();
    }

    public void Enable(bool moveToNextReward)
    {
        if (moveToNextReward)
            ShowNextReward();
        buttonViewContainer.Active = true;
    }

    public void Disable() => buttonViewContainer.Active = false;

    public void OnClick()
    {
        rewardToGive = rewards[currentRewardIdx];
        BackLogger.Log($"WATCH AD - EARN {rewardToGive.qty} {rewardToGive.type}");
        if (!RewardedAdvert.Show(Location, rewardToGive.type.ToString().ToLowerInvariant(), GiveReward))
            return;
        Disable();
        cooldownEnd.Value = Time.RealNow + (adsLeftInARow == 1 ? largeCooldownBetweenAdGroups : shortCooldownBetweenAdsInARowSeconds);
        watched.Value++;
    }

    public void GiveReward()
    {
        BackLogger.Log($"GiveReward REWARD {rewardToGive.qty} {rewardToGive.type}");
        switch (rewardToGive.type)
        {
            case AdRewardType.SC: Money.GiveCoins(rewardToGive.qty); break;
            case AdRewardType.HC: Money.GiveBills(rewardToGive.qty); break;
            default: Money.GiveEnergy(rewardToGive.qty); break;
        }
    }

    /// <param name="probabilityToShow">Its weight in the draw.</param>
    public sealed record AdReward(AdRewardType type, int qty, SceneObject rewardIconContainer, Label rewardQtyText, float probabilityToShow);
}
