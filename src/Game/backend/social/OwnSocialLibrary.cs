/*
 * Signs a player in by name and password, with a dialog that stays open across failed tries.
 * LogInWithReadPermissions runs as a loop of local functions: Ask shows the dialog, SignIn or
 * Register sends a request through the facade, and Failed asks again with the matching problem.
 * Only cancelling or an answer taken by Succeed reaches Finish, which closes the dialog and calls
 * back. The token lives in memory until KeepSignIn stores it; Init reads it back at the next
 * start, and LogOut drops both copies.
 */
using Sevens.Service;

namespace Sevens.Backend;

/// <summary>Signs in to our backend's own social network, with name and password. Each backend has its own names and its own stored token.</summary>
internal sealed class OwnSocialLibrary(TavrelBack facade, string tokenKey = OwnSocialLibrary.TokenKey) : ISocialLibrary
{
    /// <summary>Protected preference: the user id, a blank, and the token.</summary>
    public const string TokenKey = "SocialToken";

    public bool IsInitialized { get; private set; }
    public SocialAccessToken? CurrentAccessToken { get; private set; }

    private string Key => facade.KeyForBackend(tokenKey);

    public void Init(Action done)
    {
        // The limit of 2 splits at the first blank only: "17 ab cd" gives the id "17" and the
        // token "ab cd". A value without a blank yields one part, so the pattern fails and nobody
        // is signed in.
        if (PersistenceUtils.GetString(Key).Split(' ', 2) is [var userId, var token])
            CurrentAccessToken = new SocialAccessToken(userId, token);
        IsInitialized = true;
        Background.After(0, done);
    }

    /// <param name="permissions">Ignored: this network has none.</param>
    public void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<SocialLoginResult?> done)
    {
        if (facade.SignInDialog is not { } dialog)
        {
            Background.After(0, () => done(new SocialLoginResult("", Error: "There is no sign-in dialog.")));
            return;
        }

        Ask(SignInProblem.None);

        void Ask(SignInProblem problem) =>
            dialog.Ask(problem, SignIn, () => Background.After(0, () => Finish(new SocialLoginResult("cancelled", Cancelled: true))));

        void SignIn(string name, string password) => facade.Send(new SignInRequest(name, password), answer =>
        {
            // An answer without access is not an error: the name is offered for registration, with
            // the password just typed.
            if (answer.Access != null)
                Succeed(answer);
            else
                dialog.AskToRegister(name, agreed => Register(agreed, name, password));
        }, Failed);

        void Register(bool agreed, string name, string password)
        {
            if (agreed)
                facade.Send(new RegisterNameRequest(name, password), Succeed, Failed);
            else
                Ask(SignInProblem.None);
        }

        void Succeed(SignedIn answer)
        {
            // Without access the raw result stays empty, which FBLogin reports as the failure
            // "Empty response".
            CurrentAccessToken = answer.Access == null ? null : new SocialAccessToken(answer.Access.Account.Id, answer.Access.Token);
            Finish(new SocialLoginResult(CurrentAccessToken == null ? "" : $"user_id: {CurrentAccessToken.UserId}"));
        }

        void Failed(ServiceError error) => Ask(error.Code switch
        {
            ServiceError.WrongSecret => SignInProblem.WrongPassword,
            ServiceError.Blocked or ServiceError.RateLimit => SignInProblem.TooManyAttempts,
            ServiceError.InvalidRequest => SignInProblem.CannotRegister,
            _ => SignInProblem.NoConnection,
        });

        void Finish(SocialLoginResult result)
        {
            dialog.Close();
            done(result);
        }
    }

    public void KeepSignIn()
    {
        if (CurrentAccessToken is not { } token)
            return;
        // The blank is the separator that Init splits at, so a user id must not contain one.
        PersistenceUtils.SetString(Key, $"{token.UserId} {token.TokenString}");
        PersistenceUtils.Save();
    }

    /// <summary>The token is forgotten here at once, whether or not the backend hears of it.</summary>
    public void LogOut()
    {
        if (CurrentAccessToken is { } token)
            facade.Send(new SignOutRequest(token.TokenString), _ => { }, _ => { });
        CurrentAccessToken = null;
        PersistenceUtils.DeleteKey(Key);
        PersistenceUtils.Save();
    }
}
