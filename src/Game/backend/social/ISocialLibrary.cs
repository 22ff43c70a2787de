namespace Sevens.Backend;

/// <summary>A social network's client library. Callbacks come in a later frame.</summary>
public interface ISocialLibrary
{
    bool IsInitialized { get; }

    /// <summary>Null when nobody is signed in.</summary>
    SocialAccessToken? CurrentAccessToken { get; }

    bool IsLoggedIn => CurrentAccessToken != null;

    void Init(Action done);

    /// <summary>Tells the network that the game was started.</summary>
    void ActivateApp() { }

    void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<SocialLoginResult?> done);

    /// <summary>Keeps the current token over a restart. Until then a sign-in ends with the program.</summary>
    void KeepSignIn();

    void LogOut();
}

/// <summary>Not a record, whose ToString would put the token into a log.</summary>
public sealed class SocialAccessToken(string userId, string tokenString)
{
    public string UserId => userId;
    public string TokenString => tokenString;
}

/// <param name="RawResult">The network's answer, which gets logged: it must not hold the token.</param>
public sealed record SocialLoginResult(string RawResult, bool Cancelled = false, string Error = "");
