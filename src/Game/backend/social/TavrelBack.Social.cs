using System.Text.Json.Nodes;
using Sevens.Service;

namespace Sevens.Backend;

// The social network: signing in, linking a name or an Apple id to the player, friends and their pictures.
// "Facebook" and "FB" in these names mean whichever network ISocialLibrary reaches; as shipped that is our backend's own.
public sealed partial class TavrelBack
{
    private SocialAccessToken? currentAccessToken;

    /// <summary>Replace it before <see cref="Init"/> to use another social network, or in a test.</summary>
    public ISocialLibrary Social { get => field ??= new OwnSocialLibrary(this); set; }

    /// <summary>Asks the player for name and password during <see cref="FBLogin"/>. Without one that fails.</summary>
    public ISignInDialog? SignInDialog { get; set; }

    /// <summary>The token to log in or link with; empty when nobody is signed in. Never log it.</summary>
    public string FBAccessTokenString => Social.CurrentAccessToken?.TokenString ?? "";

    public bool FBIsInitialized() => Social.IsInitialized;

    public bool FBIsLoggedIn() => Social.IsLoggedIn;

    public bool AppleIsLoggedIn() => CurrentPlayer?.HasAppleId() == true;

    public bool IsLoggedInToAppleOrFacebook() => FBIsLoggedIn() || AppleIsLoggedIn();

    /// <summary>Signs in to the social network. The backend account stays the same until the token is linked or logged in with.</summary>
    public void FBLogin(Action<KvFBLoginResponse>? ptSuccessCallback, Action<KvFBLoginError>? ptErrorCallback)
    {
        BackLogger.Log("FB LogInWithReadPermissions: public_profile, user_friends");
        Social.LogInWithReadPermissions(["public_profile", "user_friends"], result =>
        {
            BackLogger.Log("FB Login Complete");
            var error = result switch
            {
                null => Failure("Null response", ""),
                { Error.Length: > 0 } => Failure("Error", $"{result.Error} | {result.RawResult}"),
                { Cancelled: true } => Failure("Cancelled", result.RawResult),
                { RawResult: "" } => Failure("Empty response", ""),
                _ => null,
            };
            if (error != null)
            {
                ptErrorCallback?.Invoke(error);
                return;
            }

            currentAccessToken = Social.CurrentAccessToken;
            string token = currentAccessToken?.TokenString ?? "";
            if (CurrentPlayer != null)
            {
                CurrentPlayer.fbTokenString = token;
                CachePlayer(CurrentPlayer);
            }

            ptSuccessCallback?.Invoke(new KvFBLoginResponse(token, result!.RawResult));
        });

        static KvFBLoginError Failure(string description, string data) => new() { ErrorDescription = description, ErrorData = data };
    }

    /// <summary>Keeps the sign-in over a restart. Call it once a link or a load has succeeded: the next start logs in as the name's player.</summary>
    public void FBKeepSignIn() => Social.KeepSignIn();

    public void FBLogOut() => Social.LogOut();

    /// <summary>The first link to a social name makes that the player's display name. Linking it again leaves the name that he has chosen since.</summary>
    /// <param name="forceLink">Overrides both conflicts: the name has another player (2004), or the player has another name (2003).</param>
    public void LinkFacebookAccount(
        string fbAccessToken, bool forceLink, Action<KvLinkFacebookAccountResponse>? ptSuccessCallback, Action<KvLinkFacebookAccountError>? ptErrorCallback)
    {
        var player = CurrentPlayer;
        Send(forceLink ? new LinkRequest(fbAccessToken, Replace: true, Update: true) : new LinkRequest(fbAccessToken), account =>
        {
            Log.Info(LoggedInLine);
            if (player != null && player.fbID != account.Id)
            {
                player.fbID = account.Id;
                Rename(player, player.username, account.Name);
            }

            ptSuccessCallback?.Invoke(new KvLinkFacebookAccountResponse(account.Id, account.Name));
        }, error =>
        {
            Log.Info(LogInErrorLine + error.Description);
            var conflict = new KvErrorData_LinkFacebookAccount
            {
                HublineID = Member("HublineID"), FacebookID = Member("FacebookID"), FacebookName = Member("FacebookName"),
            };
            ptErrorCallback?.Invoke(
                new KvLinkFacebookAccountError((KvLinkError.Error)error.Code, error.Description, MultiTypeValueToString(error.Data, false), conflict));

            string? Member(string name) => (error.Data as JsonObject)?[name] is { } value ? TextOf(value) : null;
        });
    }

    public void GetFacebookFriends(Action<KvGetFacebookFriendsResponse>? ptSuccessCallback, Action<KvGetFacebookFriendsError>? ptErrorCallback) =>
        Send(new GetFriendsRequest(), friends =>
        {
            Log.Info("GetFacebookFriends success");
            ptSuccessCallback?.Invoke(new KvGetFacebookFriendsResponse([.. friends.Players.Select(it =>
                new KvFacebookPlayerWithProfileImage(
                    it.Player.Id, it.Player.UserName, it.Player.DisplayName, it.Account.Id, it.Account.Name, it.ProfileImage))]));
        }, error =>
        {
            Log.Info("GetFacebookFriends error");
            Fail(ptErrorCallback, error);
        });

    /// <summary>Downloads the holder's profile picture and gives it to him. Fails when the settings name no social network.</summary>
    /// <param name="owner">Nobody is called back when it has been destroyed by then.</param>
    public void LoadPlayerAvatarFromFacebook(KvAvatarizable avatarizable, Action<KvAvatarizable>? onSuccess, Action<string>? onError, Component? owner = null)
    {
        string address = KvFacebookPlayerWithProfileImage.LargePictureAddress(avatarizable.GetFacebookId());
        if (address == "")
        {
            Background.After(0, () =>
            {
                if (owner is null or { IsAlive: true })
                    onError?.Invoke("No address for profile pictures is set.");
            });
            return;
        }

        BackLogger.Log("LoadPlayerAvatarFromFacebook");
        // The token holds the application's secret, so it never travels over plain HTTP.
        string token = address.StartsWith("https://", StringComparison.OrdinalIgnoreCase) ? ServiceSettings.Current.socialAppAccessToken : "";
        Http.Get(token == "" ? address : $"{address}&access_token={Uri.EscapeDataString(token)}", answer =>
        {
            BackLogger.Log("LoadPlayerAvatarFromFacebook complete");
            if (answer.Error == null && answer.Picture is { } picture)
            {
                BackLogger.Log("LoadPlayerAvatarFromFacebook OK");
                avatarizable.SetAvatarTexture(picture);
                onSuccess?.Invoke(avatarizable);
                return;
            }

            string error = answer.Error ?? "No picture came.";
            Log.Info(error);
            BackLogger.Log("LoadPlayerAvatarFromFacebook Error");
            onError?.Invoke(error);
        }, owner);
    }
}
