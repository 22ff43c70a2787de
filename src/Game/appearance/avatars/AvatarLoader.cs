namespace Sevens.Appearance;

/// <summary>
/// Shows a player's avatar, name, level and results. <see cref="UpdateAvatar"/> also serves other screens; a name gets the same
/// default avatar on every device.
/// </summary>
public sealed class AvatarLoader : Component
{
    public const int MIN_ICON_NUMBER_OTHER_PLAYER = 2;
    public const int MAX_ICON_NUMBER_OTHER_PLAYER = 13;

    private const string Icon = "AvatarUI/avatar icon ";

    /// <summary>Always shows the local player, with a reminder if no account is linked.</summary>
    public bool mainAvatar;

    /// <summary>True for the badge on the opponent's side of the screen.</summary>
    public bool enemy;

    // All of these are optional.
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
        picture.Color = Color.Clear; // invisible until the avatar has loaded
        facebookAlert?.Object.Active = false;
        if (Opponent() is { } opponent)
            Show(picture, opponent);
        else
            ShowOwn(picture);
    }

    // The opponent if this badge shows them, else null. The sides are swapped when answering a challenge.
    private PlayerInfoAux? Opponent()
    {
        bool isAnswer = matchData.Instance.gameMode == matchData.GameMode.challengeReceive;
        return !mainAvatar && enemy != isAnswer ? ConexionManager.instance?.opponentInfo : null;
    }

    private void Show(Image picture, PlayerInfoAux opponent)
    {
        var settings = matchData.Instance;
        opponent.displayName = TavrelBack.GetPrettyDisplayName(opponent.displayName, opponent.username, "", allowSpaces: true);
        string fallback = settings.gameMode == matchData.GameMode.tournament ? Icon + (settings.tournamentOpponentId + 1) : "";
        UpdateAvatar(opponent, picture, fallback, setImgColorVectorOne: true, addMaskComponent: true);
        Write(opponent.displayName, opponent.lvl, opponent.win, opponent.draw, opponent.lose);
    }

    private void ShowOwn(Image picture)
    {
        var player = TavrelBack.Instance.CurrentPlayer ?? new KvPlayer();
        var save = PlayerSaveData.Instance;
        UpdateOwnAvatar(picture);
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

    // ---- avatars

    public static void UpdateOwnAvatar(Image picture) =>
        UpdateAvatar(TavrelBack.Instance.CurrentPlayer ?? new KvPlayer(), picture, Icon + 1, setImgColorVectorOne: true, addMaskComponent: true);

    /// <param name="fallback">
    /// Sprite path used if the player has no picture; empty picks one by a hash of the name. Who is signed in always gets that one, or he would see
    /// another than his friends do.
    /// </param>
    /// <param name="setImgColorVectorOne">Resets the image's tint to white.</param>
    /// <param name="addMaskComponent">Adds a mask to the image's parent, to clip the avatar.</param>
    public static void UpdateAvatar(KvAvatarizable holder, Image picture, string fallback, bool setImgColorVectorOne, bool addMaskComponent)
    {
        if (addMaskComponent && picture.Object.Parent is { } frame && frame.Get<Mask>() == null)
            frame.Add<Mask>();
        if (holder.HasAvatarLodaded())
            Put(holder.GetAvatarSprite());
        else if (holder.HasFacebookId() && ServiceSettings.Current.socialNetworkAddress != "")
            TavrelBack.Instance.LoadPlayerAvatarFromFacebook(holder, loaded => Put(loaded.GetAvatarSprite()), _ => Put(ChosenByName()), picture);
        else
            Put(fallback == "" || holder.HasFacebookId() ? ChosenByName() : Resources.Load<Sprite>(fallback));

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
