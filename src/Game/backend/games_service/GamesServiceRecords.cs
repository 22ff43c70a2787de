/*
 * Hand the service's own sign-in text to the callbacks of AuthenticateGoogleUser.
 */
namespace Sevens.Backend;

public sealed record KvAuthenticateGoogleUserResponse(string Data);

public sealed record KvAuthenticateGoogleUserError(string ErrorData);
