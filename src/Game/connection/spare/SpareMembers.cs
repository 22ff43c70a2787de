/*
 * Adds Apple handlers to the Facebook screen: one uses the shared LogIn, the two for a linked
 * account call the connection's Apple object directly.
 */
namespace Sevens.Connection;

// Single operations that nothing calls, of classes that the game uses.

public sealed partial class FacebookScreenHandler
{
    public void OnAppleLogin() => LogIn("login_appleid", KvAnalytics.EVENT_LINK_APPLE_ACCOUNT, static (connection, done, failed) => connection.AppleIdLogin(done, failed));

    public void OnLoginLinkedAppleUser()
    {
        // Set even without a connection instance; only the next call depends on one.
        matchData.Instance.gameMode = matchData.GameMode.challenge;
        ConexionManager.instance?.Apple.AppleIdErrorLoadLinkedAppleUser();
    }

    public void OnLinkAppleToThisUser() => ConexionManager.instance?.Apple.AppleIdErrorLinkAppleAccountOverride();
}
