namespace Sevens.Backend;

public sealed record KvAuthenticateGoogleUserResponse(string Data);

public sealed record KvAuthenticateGoogleUserError(string ErrorData);

public sealed record KvAuthenticateGameCenterUserResponse(string Data);

public sealed record KvAuthenticateGameCenterUserError(string ErrorData);

/// <summary>Never produced: a score report answers with a flag.</summary>
public sealed record KvAddScoreResponse;

/// <inheritdoc cref="KvAddScoreResponse"/>
public sealed record KvAddScoreError(string ErrorDescription, string ErrorData);
