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

    /// <summary>The <see cref="hair2"/> of a captain without a beard. -1, from older games and computer players, is the beard of his country's squad.</summary>
    public const int Shaved = -2;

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

    /// <summary>The captain's shirt number; -1, from older games and computer players, is that of his country's squad.</summary>
    public int camisetaNumber = -1;

    private Texture? avatarTexture;
    private Sprite? avatarSprite;

    public PlayerInfoAux() { }

    public PlayerInfoAux(string username, string hublineID, string hublineSecret, string notificationToken, int lvl, string fbId, string displayName)
    {
        this.username = username;
        this.hublineID = hublineID;
        this.hublineSecret = hublineSecret;
        this.notificationToken = notificationToken;
        this.lvl = lvl;
        this.fbId = fbId;
        this.displayName = displayName;
    }

    /// <summary>Fills it with the local player's current data.</summary>
    public void UpdateData()
    {
        var save = PlayerSaveData.Instance;
        if (matchData.Instance is { } settings)
        {
            country = OwnTeam.Country.shortName;
            shirtNumber = OwnTeam.Kit;
            gkShirtNumber = OwnTeam.KeeperKit;
            currentXP = save.currentXP;
            TakeLook(settings.items[0]);
            statsSpeed = save.speed;
            statsPrecition = save.precision;
            statsTackle = save.tackle;
            camisetaNumber = save.camisetaNumber;
        }

        if (TavrelBack.Instance.CurrentPlayer is { } player)
        {
            username = player.username;
            displayName = player.displayName;
            hublineID = player.hublineID;
            hublineSecret = "";
            fbId = player.fbID;
            steamId = player.steamID;
            qorId = player.qorID;
            notificationToken = player.firebaseToken;
        }

        lvl = save.lvl;
        win = save.win;
        draw = save.draw;
        lose = save.lose;
        captain = save.version.captain;
        appVersionString = Game.Version;
        appInternalVersion = TavrelBack.APP_INTERNAL_VERSION;
        language = Texts.Language;
    }

    public Sprite? GetAvatarSprite() => avatarSprite;

    public bool HasAvatarLodaded() => avatarTexture != null;

    public Texture? GetAvatarTexture() => avatarTexture;

    public void SetAvatarTexture(Texture? picture)
    {
        avatarTexture = picture;
        avatarSprite = picture == null ? null : new Sprite(picture);
    }

    public bool HasFacebookId() => !string.IsNullOrEmpty(fbId);

    public string GetFacebookId() => fbId ?? "";

    public bool HasSteamId() => !string.IsNullOrEmpty(steamId);

    public string GetSteamId() => steamId ?? "";

    public int GetHashInRange(int min, int max) => KvAvatarizable.GetHashInRange(displayName, min, max);

    private void TakeLook(matchData.Items look)
    {
        Ball = look.Ball;
        Snickers = look.Snickers;
        Cheer = look.Cheer;
        Accessory = look.Accessory;
        hair1 = look.hair1;
        hair2 = look.hair2 < 0 ? Shaved : look.hair2;
        extraHair = look.extraHair;
        head = look.head;
        leg = look.leg;
        legType = look.legType;
        torso = look.torso;
        torsoType = look.torsoType;
        hand = look.hand;
        handType = look.handType;
        stadium = look.stadium;
        colorHair = look.colorHair;
        colorSkin = look.colorSkin;
    }
}
