namespace Sevens.Backend;

/// <summary>A player with an avatar: a loaded texture, a social network's picture, or a default picked by a hash of the name.</summary>
public interface KvAvatarizable
{
    Sprite? GetAvatarSprite();
    bool HasAvatarLodaded();
    Texture? GetAvatarTexture();
    void SetAvatarTexture(Texture? picture);
    bool HasFacebookId();
    string GetFacebookId();
    bool HasSteamId();
    string GetSteamId();

    /// <summary>A stable hash of the display name, from min to max inclusive; the same on every device.</summary>
    int GetHashInRange(int min, int max);

    protected static int GetHashInRange(string? displayName, int min, int max)
    {
        if (min >= max || string.IsNullOrEmpty(displayName))
            return min;
        long hash = Math.Abs((long)Ciphers.Hash(displayName));
        return min + (int)(hash % (max - min + 1));
    }
}
