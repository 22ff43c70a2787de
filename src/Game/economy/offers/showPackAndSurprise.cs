namespace Sevens.Economy;

/// <summary>Chooses what is offered after a match: the pack, a surprise, the request to rate the game, or nothing.</summary>
public sealed class showPackAndSurprise : Component
{
    /// <summary>Matches between two openings of the pack.</summary>
    public int matches;

    public bool packShowed, surpriseShowed;

    /// <summary>The result screen's "Next" calls it. The pop-up opens once the next screen is ready.</summary>
    public void OnClick()
    {
        packShowed = surpriseShowed = false;
        WaitingOffer.PopUp = TutorialManager.FTUEstep > 0 ? null : Choose();
    }

    private string? Choose()
    {
        // Both checkers belong to the start screen, which is hidden now.
        var menu = LoadMultipleScenes.Current?.Object;
        if (menu?.GetBelow<buttonPackChecker>(hidden: true) is not { } pack)
            return null;
        pack.Restart();
        matches = pack.matches;
        int played = PlayerSaveData.Instance.matchCounterForPacksAndSurprise;
        packShowed = pack.IsOnOffer && (IsDue(played, matches) || (matches, played) == (0, 0));
        if (packShowed)
            return PackSettings.PopUpOf(pack.packID);

        if (menu.GetBelow<SurpriseChecker>(hidden: true) is not { } surprise)
            return null;
        surpriseShowed = IsDue(played, surprise.matches);
        return surpriseShowed ? nameof(PopUpUIID.popupSurprise) : IsRatingDue() ? nameof(PopUpUIID.popupRate) : null;
    }

    private static bool IsDue(int played, int every) => played >= 1 && every != 0 && played % every == 0;

    private static bool IsRatingDue()
    {
        var record = PlayerSaveData.Instance;
        var values = ValuesUtility.Instance;
        int sinceFirst = record.matchCounter - values.matchsForFirstRate;
        return !record.appRated && record.matchCounter >= 1 && (sinceFirst == 0 || values.matchsForRate != 0 && (sinceFirst - 2) % values.matchsForRate == 0);
    }
}
