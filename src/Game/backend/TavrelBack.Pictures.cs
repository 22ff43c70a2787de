namespace Sevens.Backend;

// Pictures of people from the social network.
public sealed partial class TavrelBack
{
    /// <summary>The holder keeps the picture. Nobody is told when <paramref name="owner"/> is gone by then.</summary>
    public void LoadPlayerAvatarFromFacebook(KvAvatarizable holder, Action<KvAvatarizable>? onSuccess, Action<string>? onError, Component? owner = null)
    {
        string address = $"{SocialNetworkAddress}/{Uri.EscapeDataString(holder.GetFacebookId())}/picture?type=large";
        Http.Get(address, answer =>
        {
            if (answer.Error == null && answer.Picture is { } picture)
            {
                holder.SetAvatarTexture(picture);
                onSuccess?.Invoke(holder);
            }
            else
            {
                onError?.Invoke(answer.Error ?? "No picture came.");
            }
        }, owner);
    }
}
