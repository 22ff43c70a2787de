namespace Sevens.Backend;

// Requests, answers and errors of start-up and accounts. Those that hold a secret are classes: a record's ToString would print it.

/// <param name="IsFirstRun">Nobody has logged in on this device before.</param>
/// <param name="SocialLoginError">Set when somebody is signed in to the social network, but logging in with that failed.</param>
public sealed record KvInitBackendResponse(bool IsFirstRun, KvLogInUsingFacebookError? SocialLoginError = null);

public sealed class KvCreatePlayerRequestDesc
{
    public string UserName { get; set; } = "";
    public string DisplayName { get; set; } = "";
}

public sealed class KvCreatePlayerResponse(string hublineId, string hublineSecret)
{
    public string HublineId => hublineId;
    public string HublineSecret => hublineSecret;
}

public sealed class KvLogInUsingHublineRequestDesc
{
    public string HublineId { get; set; } = "";
    public string HublineSecret { get; set; } = "";
}

public sealed record KvLogInUsingHublineResponse;

public sealed record KvLogInUsingFacebookResponse(string HublineId, string FacebookId, string FacebookName);

public abstract record KvPlayerDetails(string HublineId, string UserName, string DisplayName, string Country, string DeviceType, string Platform)
{
    public sealed override string ToString() =>
        $"{{UserName: {UserName}, DisplayName: {DisplayName}, Country: {Country}, DeviceType: {DeviceType}, Platform: {Platform}, HublineId: {HublineId}}}";
}

public sealed record KvGetPlayerDetailsResponse(string HublineId, string UserName, string DisplayName, string Country, string DeviceType, string Platform)
    : KvPlayerDetails(HublineId, UserName, DisplayName, Country, DeviceType, Platform);

public sealed record KvSetPlayerDetailsResponse(string HublineId, string UserName, string DisplayName, string Country, string DeviceType, string Platform)
    : KvPlayerDetails(HublineId, UserName, DisplayName, Country, DeviceType, Platform);

public sealed record KvGetNameResponse(string Username, string DisplayName);

public sealed record KvCreatePlayerError : KvError;
public sealed record KvLogInUsingHublineError : KvError;
public sealed record KvLogInUsingFacebookError : KvError;
public sealed record KvGetPlayerDetailsError : KvError;
public sealed record KvSetPlayerDetailsError : KvError;
public sealed record KvGetNameError : KvError;
