namespace Sevens.App;

/// <summary>
/// A player's public profile: names, results and the captain's look. It is stored in the cloud by field name, so do not rename
/// fields.
/// </summary>
public sealed class PlayerInfoAux : KvSerializable, KvAvatarizable
{
    public string? username;
    public string? displayName;
    public string? hublineID;

    /// <summary>Always empty on purpose: other players can read the profile.</summary>
    public string? hublineSecret;

    public string? fbId;
    public string? steamId;
    public string? qorId;
    public string? notificationToken;
    public string appVersionString = "";
    public int appInternalVersion;
    public string language = "";

    public int lvl = 1;
    public int currentXP;
    public int win;
    public int draw;
    public int lose;

    public string country = "col";
    public int shirtNumber;
    public int gkShirtNumber;

    // ---- the captain, as in matchData.Items

    public int Ball;
    public int Snickers = -1;
    public int Cheer = -1;
    public int Accessory;
    public int hair1 = -1;
    public int hair2 = -1;
    public string extraHair = "";
    public int head = -1;
    public int leg = -1;
    public int legType;
    public int torso = -1;
    public int torsoType;
    public int hand = -1;
    public int handType;
    public int stadium;
    public int colorHair;
    public int colorSkin;
    public int statsSpeed;
    public int statsPrecition;
    public int statsTackle;

    /// <summary>Copies of one captain have the same: see <see cref="CaptainVersion.captain"/>.</summary>
    public string captain = "";

    private Texture? avatarTexture;
    private Sprite? avatarSprite;

    public PlayerInfoAux() { }

    public PlayerInfoAux(string username, string hublineID, string hublineSecret, string notificationToken, int lvl, string fbId, string displayName) =>
        (this.username, this.hublineID, this.hublineSecret, this.notificationToken, this.lvl, this.fbId, this.displayName) =
        (username, hublineID, hublineSecret, notificationToken, lvl, fbId, displayName);

    /// <summary>Fills it with the local player's current data.</summary>
    public void UpdateData()
    {
        var save = PlayerSaveData.Instance;
        if (matchData.Instance is { } settings)
        {
            (country, shirtNumber, gkShirtNumber) = (OwnTeam.Country.shortName, OwnTeam.Kit, OwnTeam.KeeperKit);
            currentXP = save.currentXP;
            TakeLook(settings.items[0]);
            (statsSpeed, statsPrecition, statsTackle) = (save.speed, save.precision, save.tackle);
        }

        if (TavrelBack.Instance.CurrentPlayer is { } player)
        {
            (username, displayName, hublineID, hublineSecret) = (player.username, player.displayName, player.hublineID, "");
            (fbId, steamId, qorId, notificationToken) = (player.fbID, player.steamID, player.qorID, player.firebaseToken);
        }

        (lvl, win, draw, lose, captain) = (save.lvl, save.win, save.draw, save.lose, save.version.captain);
        (appVersionString, appInternalVersion, language) = (Game.Version, TavrelBack.APP_INTERNAL_VERSION, Texts.Language);
    }

    public Sprite? GetAvatarSprite() => avatarSprite;

    public bool HasAvatarLodaded() => avatarTexture != null;

    public Texture? GetAvatarTexture() => avatarTexture;

    public void SetAvatarTexture(Texture? picture) => (avatarTexture, avatarSprite) = (picture, picture == null ? null : new Sprite(picture));

    public bool HasFacebookId() => !string.IsNullOrEmpty(fbId);

    public string GetFacebookId() => fbId ?? "";

    public bool HasSteamId() => !string.IsNullOrEmpty(steamId);

    public string GetSteamId() => steamId ?? "";

    public int GetHashInRange(int min, int max) => KvAvatarizable.GetHashInRange(displayName, min, max);

    private void TakeLook(matchData.Items look)
    {
        (Ball, Snickers, Cheer, Accessory) = (look.Ball, look.Snickers, look.Cheer, look.Accessory);
        (hair1, hair2, extraHair, head) = (look.hair1, look.hair2, look.extraHair, look.head);
        (leg, legType, torso, torsoType, hand, handType) = (look.leg, look.legType, look.torso, look.torsoType, look.hand, look.handType);
        (stadium, colorHair, colorSkin) = (look.stadium, look.colorHair, look.colorSkin);
    }
}
