using Sevens.Service;

namespace Sevens.Backend;

/// <summary>Why a social name or an Apple id could not be linked to the player.</summary>
public abstract class KvLinkError(KvLinkError.Error errorCode, string errorDescription, string errorDataStr, KvErrorData_LinkFacebookAccount? errorData)
{
    /// <summary>The backend's error codes. One that is not listed is carried as its number.</summary>
    public enum Error
    {
        CouldNotConnect = ServiceError.CouldNotConnect,
        UnexpectedError = ServiceError.Unexpected,
        ExpiredConnectAccessToken = ServiceError.NoSession,
        InvalidConnectAccessToken = ServiceError.WrongSecret,
        InvalidRequest = ServiceError.InvalidRequest,
        TemporaryServiceError = ServiceError.Temporary,
        MethodDisabled = ServiceError.MethodDisabled,
        FacebookAccessTokenInvalid = ServiceError.SocialTokenInvalid,
        PlayerAlreadyLinkedWithFacebook = ServiceError.PlayerAlreadyLinked,
        FacebookAccountLinkedWithAnotherPlayer = ServiceError.NameLinkedToAnother,
        AccountRestriction = ServiceError.Blocked,
        RateLimitReached = ServiceError.RateLimit,
    }

    /// <summary>Always <see cref="Error.UnexpectedError"/> for an Apple link; <see cref="Code"/> has the backend's own.</summary>
    public Error ErrorCode { get; } = errorCode;

    public string ErrorDescription => errorDescription;
    public string ErrorDataStr => errorDataStr;

    /// <summary>Null for an Apple link.</summary>
    public KvErrorData_LinkFacebookAccount? ErrorData => errorData;

    public int Code { get; init; } = (int)errorCode;
}

public sealed class KvLinkFacebookAccountError(
    KvLinkError.Error errorCode, string errorDescription, string errorDataStr, KvErrorData_LinkFacebookAccount errorData)
    : KvLinkError(errorCode, errorDescription, errorDataStr, errorData)
{
    public new KvErrorData_LinkFacebookAccount ErrorData => base.ErrorData!;
}

/// <summary>The other side of a link conflict. What the backend did not name is null.</summary>
public sealed class KvErrorData_LinkFacebookAccount : KvSerializable
{
    /// <summary>Error 2004: the player who has this name.</summary>
    public string? HublineID;

    /// <summary>Error 2003: the name that this player has.</summary>
    public string? FacebookID, FacebookName;
}
