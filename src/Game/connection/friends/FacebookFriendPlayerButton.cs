/*
 * Fills one row of the challenge list and starts the challenge it stands for. InitPlayer stores
 * the opponent and swaps the two looks; OnClick later reads that stored opponent to choose between
 * a match against anybody and a direct challenge. FacebookFriendsHandler may call InitPlayer again
 * on the same row when fresher profiles arrive.
 */
namespace Sevens.Connection;

/// <summary>A row of the friends pop-up. Until it is given a friend it stands for a random opponent.</summary>
public sealed class FacebookFriendPlayerButton : Component
{
    public Image image = null!;
    public Image division = null!;
    public Label userName = null!;
    public Label? lvl;
    public Label win = null!, draw = null!, lose = null!;

    /// <summary>The look of the random opponent's row, and that of a friend's.</summary>
    public SceneObject random = null!, friend = null!;

    /// <summary>
    /// Stays null on the first row, which is never given a friend, and that null is what OnClick
    /// takes for "anybody".
    /// </summary>
    private PlayerInfoAux? playerInfoAux;

    public void InitPlayer(PlayerInfoAux opponentInfo)
    {
        playerInfoAux = opponentInfo;
        random.Active = false;
        friend.Active = true;
        // Written back into the profile itself, which the friends list shares, so a later call
        // with the same object starts from the tidied name.
        opponentInfo.displayName = TavrelBack.GetPrettyDisplayName(opponentInfo.displayName, opponentInfo.username, "", allowSpaces: true);
        Object.Name = opponentInfo.displayName;
        userName.ShowName(opponentInfo.displayName);
        AvatarLoader.UpdateAvatar(opponentInfo, image, "", setImgColorVectorOne: true, addMaskComponent: true);
        division.Sprite = Divisions.Badge(opponentInfo.lvl);
        lvl?.Text = $"{opponentInfo.lvl}";
        win.Text = $"{opponentInfo.win}";
        draw.Text = $"{opponentInfo.draw}";
        lose.Text = $"{opponentInfo.lose}";
    }

    public void OnClick()
    {
        if (ConexionManager.instance is { } connection)
        {
            connection.fbFriendChallenge = playerInfoAux != null;
            if (playerInfoAux == null)
            {
                // GoChallenge is only handed over here, while a known opponent goes to the versus
                // screen at once.
                connection.PrepareMatch(GoChallenge, null);
            }
            else
            {
                connection.opponentInfo = playerInfoAux;
                connection.LoadOpponent();
                GoChallenge();
            }
        }

        // Runs without a connection too: the press then only closes the pop-ups.
        LoadMultipleScenes.Current!.CloseAllPoPUp(start: true);
    }

    public void GoChallenge() => Scenes.Find<ChallengeManager>()?.GoToVersus(matchData.GameMode.challenge);
}
