namespace Sevens.Service;

/// <param name="Code">One of the constants.</param>
/// <param name="Data">Details for the caller's code; only link conflicts have any.</param>
public sealed record ServiceError(int Code, string Description, JsonNode? Data = null)
{
    public const int CouldNotConnect = -2;
    public const int Unexpected = 1;
    public const int NoSession = 1003;
    public const int WrongSecret = 1004;
    public const int InvalidRequest = 1007;
    public const int Temporary = 1008;
    public const int MethodDisabled = 1011;
    public const int SocialTokenInvalid = 2002;
    public const int PlayerAlreadyLinked = 2003;
    public const int NameLinkedToAnother = 2004;
    public const int Blocked = 10002;
    public const int RateLimit = 10003;

    /// <summary>No answer came, or one that is not from a backend. The game compares this description letter by letter.</summary>
    public static ServiceError NoConnection { get; } = new(CouldNotConnect, "A connection could not be established.");

    public static ServiceError TryLater { get; } = new(Temporary, "The service cannot answer right now.");

    /// <summary>A refusal is final: sending the request again will not help. Every other error is temporary.</summary>
    public static bool IsRefusal(int code) =>
        code is WrongSecret or InvalidRequest or MethodDisabled or SocialTokenInvalid or PlayerAlreadyLinked or NameLinkedToAnother;

    public static ServiceError Invalid(string description) => new(InvalidRequest, description);
}
