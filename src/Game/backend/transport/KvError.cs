using Sevens.Service;

namespace Sevens.Backend;

/// <summary>Why an operation failed. Each operation has a subclass of its own.</summary>
public record KvError
{
    /// <summary>The backend does not know this id and secret.</summary>
    public const int WrongSecret = ServiceError.WrongSecret;

    /// <summary>The social token has ended, or no player is linked to its name.</summary>
    public const int SocialTokenInvalid = ServiceError.SocialTokenInvalid;

    public string ErrorDescription { get; init; } = "";

    /// <summary>The backend's details as text; empty when it sent none.</summary>
    public string ErrorData { get; init; } = "";

    /// <summary>The backend's error code (see <see cref="KvLinkError.Error"/>); 0 for an error of the game's own.</summary>
    public int Code { get; init; }

    /// <summary>The backend said no, and will again. Every other error is temporary: keep the data and try later.</summary>
    public bool IsRefusal => ServiceError.IsRefusal(Code);
}
