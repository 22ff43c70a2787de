/*
 * Builds a pop-up with two captains, a clock and a play button, and fills it from the first
 * challenge slot whose status is "received". The slot is searched for again at each use instead of
 * being remembered, so filling and playing both follow the current data. If no usable slot is
 * found, the pop-up closes itself.
 */
namespace Sevens.Competitions;

/// <summary>Presents the first challenge that waits for an answer; "Play" answers it from the challenge screen. Nothing opens it.</summary>
internal sealed class ChallengeReceivedPopUp : Component
{
    public MenuPiece popUp = null!;

    /// <summary>
    /// Gives -1 when nothing waits; ElementAtOrDefault turns that into null for both callers.
    /// </summary>
    private static int Waiting => Array.FindIndex(ChallengeSingleton.GetInstance().ChallengeData, slot => slot.status == ChallengeState.ChallengeStatus.received);

    public static void Build(MenuPiece popUp)
    {
        popUp.Layout("popupChallengeReceived");
        popUp.Canvas.Object.Add<ShowsPurse>();
        FigureView.AddTo(popUp.FindPlace("captain"), turn: -16);
        FigureView.AddTo(popUp.FindPlace("rival"), turn: 16, isCaptain: false);
        popUp.Find<Label>("clock").Object.Add<TimeCounter>(counter => counter.clock = popUp.Find<Label>("clock"));
        popUp.Content.Add<ChallengeReceivedPopUp>(it => it.popUp = popUp);
        // The index found in ChallengeData is used on the manager's list, so both must keep the
        // same order.
        popUp.Find<Button>("menu/play").Clicked.Add(static () => Scenes.Find<ChallengeManager>()?.challenges.ElementAtOrDefault(Waiting)?.OnChallengeReceiveClick());
    }

    protected override void OnEnabled() => CallLater(0, Fill);

    private void Fill()
    {
        // The call is deferred, so the pop-up may already be hidden by now; closing then could hit
        // another pop-up.
        if (!Object.Shown)
            return;
        // Fails both for a missing slot and for one without challenger data, as the plates and the
        // figure need the rival's profile.
        if (ChallengeSingleton.GetInstance().ChallengeData.ElementAtOrDefault(Waiting) is not { challengerData: { } rival } slot)
        {
            LoadMultipleScenes.Current!.ClosePopUp();
            return;
        }

        var save = PlayerSaveData.Instance;
        var cost = MatchCost.Of(matchData.GameMode.challengeReceive);
        FillPlate("own plate", DisplayName.OfPlayer, save.country, save.lvl);
        FillPlate("rival plate", rival.displayName, slot.country1, rival.lvl);
        popUp.Find<FigureView>("rival").DressAs(rival);
        popUp.Find<TimeCounter>("clock").SetTime(slot.Seconds, null);
        popUp.Find<Label>("energy").Text = $"{cost.Energy}";
        popUp.Find<Label>("coins").Text = $"{cost.Coins}";
    }

    private void FillPlate(string place, string? name, string country, int level)
    {
        var plate = popUp.Place(place);
        ScreenLayout.Find<Label>(plate, "name").ShowName(name);
        ScreenLayout.Find<Image>(plate, "flag").Sprite = ProfileView.Flag(country);
        ScreenLayout.Find<Image>(plate, "badge").Sprite = Divisions.Badge(level);
    }
}
