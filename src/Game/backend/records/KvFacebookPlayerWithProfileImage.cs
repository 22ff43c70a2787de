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
    public string FacebookProfileImageLarge { get; } = LargePictureAddress(facebookId);

    /// <summary>Empty when the settings name no social network.</summary>
    internal static string LargePictureAddress(string facebookId) => ServiceSettings.Current.socialNetworkAddress is { Length: > 0 } network
        ? $"{network.TrimEnd('/')}/{Uri.EscapeDataString(facebookId)}/picture?type=large"
        : "";

    public override string ToString() =>
        $"{{Id: {HublineId}, userName: {UserName}, FacebookId: {FacebookId}, FacebookName: {FacebookName}, FacebookProfileImage: {FacebookProfileImage}}}";
}
