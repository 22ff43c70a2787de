namespace Sevens.Backend;

/// <summary>An advert was seen to its end.</summary>
public sealed record KvShowAdResponse(string placementId, bool userRewarded);

/// <summary>An advert was skipped or could not be shown.</summary>
public sealed record KvShowAdError(string ErrorDescription, string ErrorData);

/// <summary>Never produced: asking for an advert has no answer.</summary>
public sealed record KvRequestAdResponse;

/// <inheritdoc cref="KvRequestAdResponse"/>
public sealed record KvRequestAdError(string ErrorDescription, string ErrorData);
