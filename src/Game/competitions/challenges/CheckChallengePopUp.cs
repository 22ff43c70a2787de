namespace Sevens.Competitions;

/// <summary>Opens the pop-up for a challenge that was just sent or ended, once, when the challenge screen is ready and no other pop-up is open.</summary>
public sealed class CheckChallengePopUp : Component, IUIStart
{
    public void OnMenuReady()
    {
        var store = ChallengeSingleton.GetInstance();
        var flow = LoadMultipleScenes.Current!;
        if (flow.TopPopUp != null || !store.ChallengeEnded && !store.NewChallenge)
            return;
        Log.Info($"ChallengeEnded {store.ChallengeEnded}");
        var slot = store.GetLastChallengeData();
        bool hasEnded = store.ChallengeEnded;
        store.ChallengeEnded = false;
        store.NewChallenge = false;
        if (slot.status == ChallengeState.ChallengeStatus.none)
            return; // refused meanwhile
        if (hasEnded)
            ChallengePopUps.ShowResult(PopUpUIID.popupChallengeFinish, slot);
        else
            flow.OpenPopUp(PopUpUIID.popupChallengeSent);
    }
}
