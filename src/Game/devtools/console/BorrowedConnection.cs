namespace Sevens.DevTools;

/// <summary>
/// Lends the backend to a developer scene that logs in as somebody else. Meanwhile the player is logged out, the game uploads nothing,
/// and the scene has its own social sign-in and list of unregistered purchases.
/// Leave such a scene for the loading screen, which logs the player in again.
/// </summary>
public sealed class BorrowedConnection : Component
{
    /// <summary>For preference keys. With "@" a protected key stays protected.</summary>
    private const string KeySuffix = "@borrowed";

    private ISocialLibrary playersSocial = null!;
    private HashSet<string>? playersMatches;

    private static TavrelBack Back => TavrelBack.Instance;

    protected override void OnCreated()
    {
        ConexionManager.instance?.Cloud.Close();
        playersSocial = Back.Social;
        Back.Social = new OwnSocialLibrary(Back, tokenKey: OwnSocialLibrary.TokenKey + KeySuffix);
        Back.UnregisteredPurchasesKey += KeySuffix;
        Back.EndSession();
        Back.SessionStarted += NoteMatches;
    }

    protected override void OnDestroyed()
    {
        Back.SessionStarted -= NoteMatches;
        if (playersMatches != null)
            CachedMatches().Except(playersMatches).ToList().ForEach(KvCacheMatch.DeleteMatch);
        Back.FBLogOut();
        Back.Social = playersSocial;
        Back.UnregisteredPurchasesKey = Back.UnregisteredPurchasesKey[..^KeySuffix.Length];
        Back.EndSession();
    }

    // Not at creation: which backend's cache it is, is known only after the start-up.
    private void NoteMatches() => playersMatches ??= [.. CachedMatches()];

    private static IEnumerable<string> CachedMatches() => KvCacheMatch.GetCachedMatches().Matches.Select(static match => match.MatchId);
}
