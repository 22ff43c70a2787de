/*
 * Both screen buttons go through Show, which opens the screen at once for a signed-in user and
 * otherwise signs in first and opens it from the success callback. A failed sign-in is only
 * logged, and no screen opens.
 */
namespace Sevens.Connection;

/// <summary>Opens the screens of the platform's games service, after signing in to it if need be. It sits on the QA panel.</summary>
public sealed class GoogleServicesUIButton : Component
{
    private static TavrelBack Back => TavrelBack.Instance;

    protected override void OnFirstFrame()
    {
        // Only the alpha changes, so the image becomes fully opaque and keeps its tint.
        if (Object.Get<Image>() is { } image)
            image.Color = image.Color with { A = 1 };
    }

    public void ShowAchievementsUI() => Show(nameof(ShowAchievementsUI), Back.ShowAchievementsUI);

    public void ShowLeaderboardUI() => Show(nameof(ShowLeaderboardUI), () => Back.ShowLeaderboardUI(""));

    public void OnAuthenticateSuccess() => PlayerProgressData.TryReportingPreviouslyEarnedAchievements();

    private void Show(string name, Action open)
    {
        bool isSignedIn = Back.IsGoogleOrGameCenterUserAuthenticated();
        BackLogger.Log($"[SOCIAL] BTN {name} - User authenticated: {isSignedIn}");
        if (isSignedIn)
        {
            open();
            return;
        }

        // The earlier achievements are reported before the screen opens. A user who was signed in
        // already skips that report.
        Back.AuthenticateGoogleUser(false, _ =>
        {
            BackLogger.Log("[SOCIAL] Auth. ok.");
            OnAuthenticateSuccess();
            open();
        }, error => BackLogger.Log("[SOCIAL] Auth. error -> " + error.ErrorData));
    }
}
