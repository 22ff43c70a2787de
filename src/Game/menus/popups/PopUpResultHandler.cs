namespace Sevens.Menus;

/// <summary>Fills the result of a challenge: the player as 1, the other player as 2. Every field is optional.</summary>
public sealed class PopUpResultHandler : Component
{
    public Image? picture1, picture2, flag1, flag2, lvlImg1, lvlImg2;
    public Label? resultText, name1, name2, lvl1, lvl2, win1, win2, draw1, draw2, lose1, lose2;

    /// <summary>0 without a win, 1 if the player won.</summary>
    public List<SceneObject> background = [];

    /// <param name="local">0 if the player is the home side, 1 if he is the away side.</param>
    public void UpdateResult(
        int homeScore, int awayScore, Sprite? sprite1, Sprite? sprite2, PlayerInfoAux challengedPlayerInfo,
        int challengedWin, int challengedDraw, int challengedLose, int local)
    {
        var record = PlayerSaveData.Instance;
        SetBackGround(local == 1 && homeScore < awayScore || local == 0 && homeScore > awayScore ? 1 : 0);
        resultText?.Text = $"{homeScore} - {awayScore}";
        Write(name1, DisplayName.OfPlayer, name2, challengedPlayerInfo.displayName ?? "");
        Write(lvl1, record.lvl, lvl2, challengedPlayerInfo.lvl);
        Write(win1, record.win, win2, challengedWin);
        Write(draw1, record.draw, draw2, challengedDraw);
        Write(lose1, record.lose, lose2, challengedLose);
        flag1?.Sprite = sprite1;
        flag2?.Sprite = sprite2;
        lvlImg1?.Sprite = Divisions.Badge(record.lvl);
        lvlImg2?.Sprite = Divisions.Badge(challengedPlayerInfo.lvl);

        if (picture1 != null)
            AvatarLoader.UpdateOwnAvatar(picture1);
        if (picture2 != null)
            AvatarLoader.UpdateAvatar(challengedPlayerInfo, picture2, "", setImgColorVectorOne: true, addMaskComponent: true);
        EventManager.TriggerEvent(GameEvents.TapButton);
    }

    public void SetBackGround(int b) => background.ShowOnly(b);

    // As plain text: a name that somebody chose may contain markup.
    private static void Write<T>(Label? own, T ownValue, Label? other, T otherValue)
    {
        foreach (var (label, value) in new[] { (own, ownValue), (other, otherValue) })
        {
            if (label != null)
            {
                label.IsPlain = true;
                label.Text = $"{value}";
            }
        }
    }
}
