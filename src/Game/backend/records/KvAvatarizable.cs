namespace Sevens.Backend;

/// <summary>A person with a picture: a loaded one, one that a social network has, or one of a row that his name chooses.</summary>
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

    /// <summary>The same number on every device for the same name, both ends included.</summary>
    int GetHashInRange(int min, int max);

    protected static int GetHashInRange(string? displayName, int min, int max)
    {
        if (min >= max || string.IsNullOrEmpty(displayName))
            return min;
        long hash = Math.Abs((long)Ciphers.Hash(displayName));
        return min + (int)(hash % (max - min + 1));
    }
}
