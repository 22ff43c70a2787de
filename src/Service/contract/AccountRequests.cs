namespace Sevens.Service;

/// <summary>Needs no session.</summary>
public sealed record GetServerInformationRequest : IRequest<ServerInformation>;

/// <param name="Values">"serverInformation" of service.json, with "server_time_ms" and "server_date" added.</param>
public sealed record ServerInformation(JsonObject Values);

/// <summary>Needs no session. Neither name has to be unique.</summary>
public sealed record CreatePlayerRequest(string UserName, string DisplayName) : IRequest<CreatedPlayer>;

/// <param name="Secret">Told this once: the service keeps only its hash.</param>
public sealed record CreatedPlayer(string Secret, LoggedIn LoggedIn);

public sealed record LogInRequest(string PlayerId, string Secret) : IRequest<LoggedIn>, ILogInRequest;

/// <param name="News">The player's news counter now; see <see cref="GetNewsRequest"/>.</param>
public sealed record LoggedIn(string PlayerId, string Session, long News);

/// <summary>A log-in with an id from elsewhere, such as Apple. Our rules cannot verify one and always refuse.</summary>
public sealed record CustomLogInRequest(string Type, JsonObject Values, bool? CreatePlayer = null) : IRequest<CustomLoggedIn>, ILogInRequest;

public sealed record CustomLoggedIn(LoggedIn LoggedIn, JsonObject Values);

public sealed record GetPlayerDetailsRequest : IRequest<PlayerDetails>;

public sealed record SetPlayerDetailsRequest(string UserName, string DisplayName) : IRequest<PlayerDetails>;

/// <summary>The game never sends country, device or platform, so our rules leave them empty.</summary>
public sealed record PlayerDetails(PlayerName Player, string Country = "", string DeviceType = "", string Platform = "");

public sealed record PlayerName(string Id, string UserName, string DisplayName);

/// <summary>Polled in place of push messages.</summary>
public sealed record GetNewsRequest : IRequest<News>;

/// <param name="Counter">Grows with every change to the player's matches that he did not make himself.</param>
/// <param name="ServerTime">Milliseconds since 1970.</param>
public sealed record News(long Counter, long ServerTime);
