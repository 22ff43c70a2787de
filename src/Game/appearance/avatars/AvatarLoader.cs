namespace Sevens.Appearance;

/// <summary>
/// The badge of a person: his picture, name, level and results. Others show pictures of people with <see cref="UpdateAvatar"/>, too:
/// the same name has the same picture on every device.
/// </summary>
public sealed class AvatarLoader : Component
{
    public const int MIN_ICON_NUMBER_OTHER_PLAYER = 2;
    public const int MAX_ICON_NUMBER_OTHER_PLAYER = 13;

    private const string Icon = "AvatarUI/avatar icon ";

    /// <summary>Always the player at this device, who is also reminded to log in.</summary>
    public bool mainAvatar;

    /// <summary>Stands on the opponent's side.</summary>
    public bool enemy;

    // What a badge does not have, it does not show.
    public Image? divisionImg;
    public Label? userName;
    public Label? lvl;
    public Label? win;
    public Label? draw;
    public Label? lose;
    public Image? facebookAlert;

    protected override void OnEnabled() => UpdateImage();

    public void UpdateImage()
    {
        var picture = Object.Get<Image>()!;
        picture.Color = Color.Clear; // until there is one
        facebookAlert?.Object.Active = false;
        if (Opponent() is { } opponent)
            Show(picture, opponent);
        else
            ShowOwn(picture);
    }

    // Whoever answers a challenge stands on the other side.
    private PlayerInfoAux? Opponent()
    {
        bool isAnswer = matchData.Instance.gameMode == matchData.GameMode.challengeReceive;
        return !mainAvatar && enemy != isAnswer ? ConexionManager.instance?.opponentInfo : null;
    }

    private void Show(Image picture, PlayerInfoAux opponent)
    {
        var settings = matchData.Instance;
        opponent.displayName = TavrelBack.GetPrettyDisplayName(opponent.displayName, opponent.username, "", allowSpaces: true);
        UpdateAvatar(opponent, picture, settings.gameMode == matchData.GameMode.tournament ? Icon + (settings.tournamentOpponentId + 1) : "", true, true);
        Write(opponent.displayName, opponent.lvl, opponent.win, opponent.draw, opponent.lose);
    }

    private void ShowOwn(Image picture)
    {
        var player = TavrelBack.Instance.CurrentPlayer ?? new KvPlayer();
        var save = PlayerSaveData.Instance;
        UpdateAvatar(player, picture, Icon + 1, true, true);
        Write(TavrelBack.GetPrettyDisplayName(player.displayName, player.username, "", allowSpaces: true), save.lvl, save.win, save.draw, save.lose);
        if (mainAvatar && !player.HasFacebookId() && !player.HasAppleId())
            facebookAlert?.Object.Active = true;
    }

    private void Write(string name, int level, int won, int drawn, int lost)
    {
        userName?.Text = name;
        lvl?.Text = level.ToString();
        win?.Text = won.ToString();
        draw?.Text = drawn.ToString();
        lose?.Text = lost.ToString();
        divisionImg?.Sprite = Divisions.Badge(level);
    }

    // ---- pictures of people

    /// <param name="fallback">For somebody without a picture of his own; empty: one that his name chooses.</param>
    /// <param name="setImgColorVectorOne">Shows it in its own colours.</param>
    /// <param name="addMaskComponent">Cuts it to the shape that it lies in.</param>
    public static void UpdateAvatar(KvAvatarizable holder, Image picture, string fallback, bool setImgColorVectorOne, bool addMaskComponent)
    {
        if (addMaskComponent && picture.Object.Parent is { } frame && frame.Get<Mask>() == null)
            frame.Add<Mask>();
        if (holder.HasAvatarLodaded())
            Put(holder.GetAvatarSprite());
        else if (holder.HasFacebookId() && ServiceSettings.Current.socialNetworkAddress != "")
            TavrelBack.Instance.LoadPlayerAvatarFromFacebook(holder, loaded => Put(loaded.GetAvatarSprite()), _ => Put(ChosenByName()), picture);
        else
            Put(fallback == "" ? ChosenByName() : Resources.Load<Sprite>(fallback));

        void Put(Sprite? avatar)
        {
            picture.Sprite = avatar;
            SetupImage(picture, setImgColorVectorOne);
        }

        Sprite? ChosenByName() => Resources.Load<Sprite>(Icon + holder.GetHashInRange(MIN_ICON_NUMBER_OTHER_PLAYER, MAX_ICON_NUMBER_OTHER_PLAYER));
    }

    public static void SetupImage(Image picture, bool setImgColorVectorOne)
    {
        if (setImgColorVectorOne)
            picture.Color = Color.White;
    }
}
