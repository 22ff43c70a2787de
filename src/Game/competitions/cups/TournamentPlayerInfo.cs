namespace Sevens.Competitions;

/// <summary>One row of a cup's bracket.</summary>
public sealed class TournamentPlayerInfo : Component
{
    public Image plate = null!;
    public Image avatarImage = null!;
    public Image countryFlag = null!;
    public Label scoreText = null!;
    public Label userName = null!;
    public Label divisionText = null!;

    public void Reset() => divisionText.Text = userName.Text = scoreText.Text = "";

    /// <param name="team">0 for the player, who is shown with his current name and level.</param>
    public void FillWithPlayer(PlayerInfoAux profile, int team)
    {
        bool isOwn = team == 0;
        countryFlag.Sprite = ScriptableCountry.FindOrFirst(profile.country).uiFlag;
        userName.Text = isOwn ? Rivals.OwnName : Rivals.NameOf(profile);
        divisionText.Say("menu/level", (isOwn ? PlayerSaveData.Instance.lvl : profile.lvl).ToString());
        if (isOwn)
            AvatarLoader.UpdateOwnAvatar(avatarImage);
        else
            AvatarLoader.UpdateAvatar(profile, avatarImage, "AvatarUI/avatar icon " + (team + 1), setImgColorVectorOne: true, addMaskComponent: true);
    }

    public void FillWithScore(int goals, int penalties) => scoreText.Text = penalties >= 0 ? $"{goals}({penalties})" : goals.ToString();

    /// <summary>Losers are dark, and the player's rows are yellow until he loses.</summary>
    public void Paint(bool isOwn, bool hasLost)
    {
        plate.Sprite = Resources.Need<Sprite>(hasLost ? "UI/card_dark" : "UI/card");
        plate.Color = isOwn && !hasLost ? Style.Color("sun") : Color.White;
        userName.Color = scoreText.Color = divisionText.Color = Style.Color(hasLost ? "cream" : "ink");
    }
}
