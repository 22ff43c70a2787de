/*
 * Ties the challenge pop-ups to their builders and writes a finished challenge into the opened
 * result pop-up. Register has to run first, since it gives the menu the builders that OpenPopUp
 * relies on. One builder serves the two result pop-ups: the player here is the challenger in one
 * and the challenged in the other, so it takes the side names as arguments. It hangs a
 * PopUpResultHandler on the pop-up, and ShowResult later gets that handler back and fills it from
 * the slot.
 */
namespace Sevens.Competitions;

/// <summary>Builds the pop-ups of the challenge screen, and fills those that show a result.</summary>
internal static class ChallengePopUps
{
    public static void Register()
    {
        MenuScene.AddPopUp(PopUpUIID.popupChallengeSent, BuildSent);
        MenuScene.AddPopUp(PopUpUIID.popupChallengeFinish, static popUp => BuildResult(popUp, own: "challenger", other: "challenged"));
        MenuScene.AddPopUp(PopUpUIID.popupChallengeFinishAway, static popUp => BuildResult(popUp, own: "challenged", other: "challenger"));
        MenuScene.AddPopUp(PopUpUIID.popupChallengeReceived, ChallengeReceivedPopUp.Build);
    }

    public static void ShowResult(PopUpUIID name, ChallengeData slot)
    {
        // Without a running menu or an opened pop-up nothing is shown, and the slot stays as it
        // is.
        if (LoadMultipleScenes.Current?.OpenPopUp(name) is not { } popUp)
            return;
        bool isAway = name == PopUpUIID.popupChallengeFinishAway;
        // The away pop-up needs the profile that ParseChallengeData puts into the slot.
        var rival = isAway ? slot.challengerData! : slot.ChallengedProfile();
        var handler = popUp.GetBelow<PopUpResultHandler>()!;

        // The challenge carries the rival's results from before it. His own screen counts this one, too.
        int won = rival.win + (slot.status == ChallengeState.ChallengeStatus.lose ? 1 : 0);
        // The status is the player's own, so it is mirrored for the rival: with 4 wins, 2 draws
        // and 1 defeat before a match the player won, he shows 4, 2, 2.
        int drawn = rival.draw + (slot.status == ChallengeState.ChallengeStatus.draw ? 1 : 0);
        int lost = rival.lose + (slot.status == ChallengeState.ChallengeStatus.win ? 1 : 0);
        handler.UpdateResult(slot.score1, slot.score2, ProfileView.Flag(slot.country1), ProfileView.Flag(slot.country2), rival, won, drawn, lost, isAway ? 1 : 0);
        handler.name1!.ShowName(handler.name1!.Text);
        handler.name2!.ShowName(rival.displayName);

        ScreenLayout.Find<Label>(popUp, "title").Key =
            slot.match?.IsForfeit() == true ? ChallengeState.LateKey(isSent: !isAway) : "Push Notification Challenge Finished Title";
        // A draw gives 1 and a win 3, as does a sent challenge that timed out. At 0 the reward is
        // hidden.
        int xp = ChallengeState.XpOf(slot);
        ScreenLayout.FindPlace(popUp, "reward").Object.Active = xp > 0;
        ScreenLayout.Find<Label>(popUp, "xp").Text = $"+{xp}";
    }

    /// <summary>
    /// Only connects the parts: CheckChallengePopUp opens this pop-up without passing it a slot.
    /// </summary>
    private static void BuildSent(MenuPiece popUp)
    {
        popUp.Layout("popupChallengeSent");
        popUp.Close("menu/go on");
        popUp.Root.Add<ChallengeEndPopUpManager>(it =>
        {
            it.result1 = popUp.Find<Label>("score 1");
            it.result2 = popUp.Find<Label>("score 2");
            it.opponent = popUp.Find<Label>("name");
            it.clock = popUp.Find<Label>("clock");
            it.flag1 = popUp.Find<Image>("flag 1");
            it.flag2 = popUp.Find<Image>("flag 2");
            it.avatar = popUp.Find<Image>("avatar");
        });
    }

    // The challenger is on the left, like his goals in the score.
    private static void BuildResult(MenuPiece popUp, string own, string other)
    {
        popUp.Layout("popupChallengeFinish");
        popUp.Close("menu/go on");
        popUp.Root.Add<PopUpResultHandler>(it =>
        {
            it.resultText = popUp.Find<Label>("score");
            it.background = [popUp.Place("no win"), popUp.Place("win")];
            // Flags stay with challenger and challenged, while the other numbered fields put the
            // player's own side first.
            it.flag1 = Find<Image>("challenger", "flag");
            it.flag2 = Find<Image>("challenged", "flag");
            it.picture1 = Find<Image>(own, "avatar");
            it.lvlImg1 = Find<Image>(own, "badge");
            it.name1 = Find<Label>(own, "name");
            it.picture2 = Find<Image>(other, "avatar");
            it.lvlImg2 = Find<Image>(other, "badge");
            it.name2 = Find<Label>(other, "name");
            it.win1 = Find<Label>(own, "won");
            it.draw1 = Find<Label>(own, "drawn");
            it.lose1 = Find<Label>(own, "lost");
            it.win2 = Find<Label>(other, "won");
            it.draw2 = Find<Label>(other, "drawn");
            it.lose2 = Find<Label>(other, "lost");
        });

        // A challenge carries the challenger's results only.
        ScreenLayout.FindPlace(popUp.Place(other), "record").Object.Active = other == "challenger";

        // Searches inside one side, because the two sides use the same part names.
        T Find<T>(string side, string name) where T : Component => ScreenLayout.Find<T>(popUp.Place(side), name);
    }
}
