namespace Sevens.Backend;

// Requests, answers and errors of the log-in with an Apple id.

public sealed class KvLogInUsingAppleIdRequestDesc
{
    public string AppleId { get; set; } = "";
    public string AppleUsername { get; set; } = "";
}

public sealed class KvLogInUsingAppleIdResponse(string hublineId, string displayName)
{
    public string HublineId { get; set; } = hublineId;
    public string DisplayName { get; set; } = displayName;
}

public sealed class KvLinkAppleAccountResponse(string appleId, string appleUsername, bool existingPlayer, string hublineId)
{
    public string AppleId => appleId;
    public string AppleUsername => appleUsername;

    /// <summary>The Apple id already had a player with saved progress.</summary>
    public bool ExistingPlayer => existingPlayer;

    public string HublineId => hublineId;
}

public sealed record KvLogInUsingAppleIdError : KvError;

public sealed class KvLinkAppleAccountError(
    KvLinkError.Error errorCode, string errorDescription, string errorDataStr, KvErrorData_LinkFacebookAccount? errorData)
    : KvLinkError(errorCode, errorDescription, errorDataStr, errorData);
