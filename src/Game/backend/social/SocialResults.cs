namespace Sevens.Backend;

// Answers and errors of the social operations. Those that hold a secret are classes: a record's ToString would print it.

public sealed class KvFBLoginResponse(string accessTokenString, string responseData)
{
    public readonly string AccessTokenString = accessTokenString;
    public readonly string ResponseData = responseData;
}

public sealed record KvLinkFacebookAccountResponse(string FacebookId, string FacebookName);

public sealed record KvGetFacebookFriendsResponse(List<KvFacebookPlayerWithProfileImage> Friends);

public sealed record KvFBLoginError : KvError;
public sealed record KvGetFacebookFriendsError : KvError;
