namespace Sevens.Service;

public sealed record SignInRequest(string Name, string Password) : IRequest<SignedIn>, ILogInRequest;

/// <summary>Takes a name that nobody has, in any case of its letters, and signs in with it.</summary>
public sealed record RegisterNameRequest(string Name, string Password) : IRequest<SignedIn>, ILogInRequest;

/// <param name="Access">Null when nobody has that name: it can be registered.</param>
public sealed record SignedIn(SocialAccess? Access);

/// <param name="Token">Good until sign-out, or until a forced link ends it.</param>
public sealed record SocialAccess(string Token, SocialName Account);

public sealed record SocialName(string Id, string Name);

public sealed record SignOutRequest(string Token) : IRequest<Done>;

/// <summary>Logs in as the player who is linked to the token's name.</summary>
public sealed record SocialLogInRequest(string Token) : IRequest<SocialLoggedIn>, ILogInRequest;

public sealed record SocialLoggedIn(LoggedIn LoggedIn, SocialName Account);

/// <summary>Links the token's name to the caller.</summary>
/// <param name="Replace">Drops the caller's link to another name; without it that is error 2003.</param>
/// <param name="Update">Takes the name away from another player; without it that is error 2004.</param>
public sealed record LinkRequest(string Token, bool? Replace = null, bool? Update = null) : IRequest<SocialName>;

public sealed record GetFriendsRequest : IRequest<Friends>;

public sealed record Friends(IReadOnlyList<Friend> Players);

/// <param name="ProfileImage">Address of a picture; our social network has none.</param>
public sealed record Friend(PlayerName Player, SocialName Account, string ProfileImage = "");
