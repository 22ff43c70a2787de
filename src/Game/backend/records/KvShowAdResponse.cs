namespace Sevens.Backend;

/// <summary>An advert was seen to its end.</summary>
public sealed record KvShowAdResponse(string placementId, bool userRewarded);
