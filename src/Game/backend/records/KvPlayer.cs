namespace Sevens.Backend;

/// <summary>An online player. The secret is known only for the local player; never log it.</summary>
public sealed class KvPlayer : KvAvatarizable
{
    public string username = "";

    /// <summary>The server's player id; equality compares only this.</summary>
    public string hublineID = "";

    public string hublineSecret = "";
    public string displayName = "";
    public string fbTokenString = "";
    public string fbID = "";
    public string steamID = "";
    public string qorID = "";
    public string appleID = "";
    public string firebaseToken = "";

    private Texture? avatarTexture;
    private Sprite? avatarSprite;

    public KvPlayer() { }

    public KvPlayer(string username, string hublineID, string hublineSecret, string displayName)
    {
        this.username = username;
        this.hublineID = hublineID;
        this.hublineSecret = hublineSecret;
        this.displayName = displayName;
    }

    public KvPlayer(KvCachePlayer cache) => LoadFromCache(cache);

    public void LoadFromCache(KvCachePlayer cache)
    {
        username = cache.Username;
        hublineID = cache.HublineID;
        hublineSecret = cache.HublineSecret;
        displayName = cache.DisplayName;
        fbTokenString = cache.FBTokenString;
        fbID = cache.FBID;
        steamID = cache.SteamID;
        appleID = cache.AppleID;
        firebaseToken = cache.firebaseToken;
    }

    /// <summary>Fills empty fields from the cache.</summary>
    public void TryMergeWithCache(KvCachePlayer cache)
    {
        username = Or(username, cache.Username);
        hublineID = Or(hublineID, cache.HublineID);
        hublineSecret = Or(hublineSecret, cache.HublineSecret);
        displayName = Or(displayName, cache.DisplayName);
        fbTokenString = Or(fbTokenString, cache.FBTokenString);
        fbID = Or(fbID, cache.FBID);
        steamID = Or(steamID, cache.SteamID);
        appleID = Or(appleID, cache.AppleID);
    }

    public KvCachePlayer GetCache() => new()
    {
        Username = username, HublineID = hublineID, HublineSecret = hublineSecret, DisplayName = displayName,
        FBTokenString = fbTokenString, FBID = fbID, SteamID = steamID, AppleID = appleID, firebaseToken = firebaseToken,
    };

    public void GenerateValidDisplaynameIfNeeded() => displayName = TavrelBack.GetPrettyDisplayName(displayName, username, "", allowSpaces: true);

    public Sprite? GetAvatarSprite() => avatarSprite;

    public bool HasAvatarLodaded() => avatarTexture != null;

    public Texture? GetAvatarTexture() => avatarTexture;

    public void SetAvatarTexture(Texture? picture)
    {
        avatarTexture = picture;
        avatarSprite = picture == null ? null : new Sprite(picture);
    }

    public bool HasFacebookId() => fbID != "";

    public string GetFacebookId() => fbID;

    public bool HasSteamId() => steamID != "";

    public string GetSteamId() => steamID;

    public bool HasAppleId() => appleID != "";

    public string GetAppleId() => appleID;

    public int GetHashInRange(int min, int max) => KvAvatarizable.GetHashInRange(displayName, min, max);

    public override bool Equals(object? other) => other is KvPlayer player && player.hublineID == hublineID;

    public override int GetHashCode() => hublineID.GetHashCode();

    public override string ToString() => $"{{{username}({hublineID})}}";

    private static string Or(string own, string other) => own == "" ? other : own;
}
