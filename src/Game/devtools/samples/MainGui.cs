/*
 * Draws a status line, a sign-in button and, for a signed-in player, a picture and an achievements
 * button. While a sign-in is under way mWaitingForAuth hides everything but the status, so a
 * second request cannot be started from here.
 */
namespace Sevens.DevTools;

/// <summary>A sample screen that signs in to the games service and out again.</summary>
public sealed class MainGui : Component
{
    /// <summary>The font size as a share of the screen's height.</summary>
    private const float FontSizeMult = 0.05f;

    private bool mWaitingForAuth;
    private string mStatusText = "Ready.";

    private static IGamesService Service => TavrelBack.Instance.GamesService;

    protected override void OnDebugGui()
    {
        var (width, height) = (Game.Current.Platform.ScreenSize.X, Game.Current.Platform.ScreenSize.Y);
        DebugGui.FontSize = (int)(FontSizeMult * height);
        DebugGui.Color = Color.White;
        DebugGui.Align = new Vector2(0, 1);
        // Drawn ahead of the check below, so the status stays in view while the buttons are gone.
        DebugGui.Label(new Rect(20, 20, width, 0.25f * height), mStatusText);
        if (mWaitingForAuth)
            return;

        var button = new Rect(0.25f * width, 0.1f * height, 0.5f * width, 0.25f * height);
        // The height is taken from the button's width too, which makes the picture square: 480 by
        // 480 on a 1920 by 1080 screen.
        var picture = new Rect(button.X + 0.25f * button.Width, button.Y + 1.1f * button.Height, 0.5f * button.Width, 0.5f * button.Width);
        if (Service.IsAuthenticated)
        {
            mStatusText = "Ready";
            if (Service.UserPicture is { } face)
                DebugGui.Picture(picture, face);
            else
                DebugGui.Label(picture, "No image available");
        }

        if (DebugGui.Button(button, Service.IsAuthenticated ? "Sign Out" : "Authenticate"))
            SignInOrOut();
        // Asks the service again, as the button above may just have signed the player out.
        if (Service.IsAuthenticated && DebugGui.Button(button with { Y = picture.Y + picture.Height + 0.05f * height }, "ACHIEVEMENTS"))
            Service.ShowAchievements();
    }

    private void SignInOrOut()
    {
        if (Service.IsAuthenticated)
        {
            mStatusText = "Signing out.";
            Service.SignOut();
            return;
        }

        // Set before the call, so that a callback that comes at once is not overwritten. The
        // callback clears the flag on success and on failure alike.
        mWaitingForAuth = true;
        mStatusText = "Authenticating...";
        Service.Authenticate(silent: false, (success, _) =>
        {
            mWaitingForAuth = false;
            mStatusText = success ? "Welcome " + DisplayName.OfPlayer : "Authentication failed.";
        });
    }
}
