namespace Sevens.Competitions;

/// <summary>Fills the pop-up "Challenge sent" from the slot that was played last: opponent, both scores and flags, and the time he has.</summary>
public sealed class ChallengeEndPopUpManager : Component
{
    public Label result1 = null!, result2 = null!, opponent = null!, clock = null!;
    public Image flag1 = null!, flag2 = null!, avatar = null!;

    protected override void OnEnabled()
    {
        var slot = ChallengeSingleton.GetInstance().GetLastChallengeData();
        result1.Text = $"{slot.score1}";
        result2.Text = $"{slot.score2}";
        flag1.Sprite = ProfileView.Flag(slot.country1);
        flag2.Sprite = ProfileView.Flag(slot.country2);
        opponent.ShowName(slot.challengedName);
        AvatarLoader.UpdateAvatar(slot.ChallengedProfile(), avatar, "", setImgColorVectorOne: true, addMaskComponent: true);
        int minutes = TavrelBack.Instance.serverInfoData.challenge_timeout_minutes;
        clock.Text = minutes % 60 == 0 ? $"{minutes / 60} h" : $"{minutes} min";
    }
}
