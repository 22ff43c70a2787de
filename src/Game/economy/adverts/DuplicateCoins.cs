namespace Sevens.Economy;

/// <summary>"Double it!" on the result screen: an advert doubles the coins that the match has won. It is offered once.</summary>
public sealed class DuplicateCoins : Component
{
    /// <summary>The doubling has been paid.</summary>
    public bool loaded;

    protected override void OnEnabled() => loaded = false;

    // After a rematch that was left the first prize is on show again: it may be doubled already.
    protected override void OnFirstFrame() =>
        Object.Active = TutorialManager.FTUEstep <= 0 && PlayerSaveData.Instance.addedCoins <= matchData.Instance.result.Coins;

    public void showAd()
    {
        if (loaded || Scenes.Find<VsScreenNextButton>() is { WasPressed: true })
            return;
        Object.Active = false;
        TutorialManager.TrackTutorialProgress(RewardedAdvert.IsAvailable ? "challenge_duplicate_coins" : "challenge_duplicate_coins_ad_not_available", true);
        RewardedAdvert.Show("duplicate_coins", null, Double);
    }

    private void Double()
    {
        var record = PlayerSaveData.Instance;
        loaded = true;
        record.AddCoins(record.addedCoins);
        PlayerProgressData.Store();
        EventManager.TriggerEvent(GameEvents.DuplicateCoins);
        var message = LoadMultipleScenes.Current?.Tell(Texts.Get("duplicated coins"), static () => EventManager.TriggerEvent(GameEvents.TapButton));
        message?.Object.Get<PopUpOkHandler>()?.ShowCoins(record.addedCoins);
        Scenes.Find<CoinsResultsText>()?.updateCoins();
    }
}
