namespace Sevens.Backend;

/// <summary>A friend from the social network who plays, too.</summary>
public sealed class KvFacebookPlayerWithProfileImage(string hublineId, string userName, string displayName, string facebookId, string facebookName, string facebookProfileImage)
{
    public string HublineId { get; } = hublineId;
    public string UserName { get; } = userName;
    public string DisplayName { get; } = displayName;
    public string FacebookId { get; } = facebookId;
    public string FacebookName { get; } = facebookName;
    public string FacebookProfileImage { get; } = facebookProfileImage;
    public string FacebookProfileImageLarge { get; } = $"{TavrelBack.SocialNetworkAddress}/{Uri.EscapeDataString(facebookId)}/picture?type=large";

    public override string ToString() =>
        $"{{Id: {HublineId}, userName: {UserName}, FacebookId: {FacebookId}, FacebookName: {FacebookName}, FacebookProfileImage: {FacebookProfileImage}}}";
}
