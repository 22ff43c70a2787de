namespace Sevens.Backend;

/// <summary>An advert was skipped or could not be shown.</summary>
public sealed record KvShowAdError(string ErrorDescription, string ErrorData);
