namespace Sevens.Competitions;

/// <summary>The result screen's "Rematch" button: one free replay of a league, cup or challenge match for a rewarded advert.</summary>
public sealed class RematchChallenge : Component
{
    /// <summary>This button has granted a rematch since it was enabled.</summary>
    private bool loaded;

    protected override void OnEnabled() => loaded = false;

    protected override void OnFirstFrame()
    {
        var settings = matchData.Instance;
        Object.Active = !settings.rematching && TutorialManager.FTUEstep <= 0 && settings.gameMode
            is matchData.GameMode.seasson or matchData.GameMode.challenge or matchData.GameMode.challengeReceive or matchData.GameMode.tournament;
    }

    public void rematch()
    {
        if (loaded || Scenes.Find<VsScreenNextButton>() is { WasPressed: true })
            return;
        Object.Active = false;
        if (TutorialManager.FTUEstep >= 1)
            TutorialManager.TrackTutorialProgress(RewardedAdvert.IsAvailable ? "challenge_rematch" : "challenge_rematch_ad_not_available", true);
        RewardedAdvert.Show("rematch", null, PlayAgain);
    }

    private void PlayAgain()
    {
        if (!IsAlive)
            return;
        loaded = true;
        matchData.Instance.rematching = true; // the first result and its prize stay until the rematch has one
        Object.Get<GoToPlayScene>()!.OnClick();
    }
}
