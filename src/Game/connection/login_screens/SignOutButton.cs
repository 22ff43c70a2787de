namespace Sevens.Connection;

/// <summary>The settings' button that signs out. It is shown only to a player who is signed in, and asks first, since the game ends.</summary>
internal sealed class SignOutButton : Component
{
    public Button button = null!;

    protected override void OnEnabled() => button.Object.Active = TavrelBack.Instance.FBIsLoggedIn();

    public void OnClick() =>
        LoadMultipleScenes.Current!.AskToLeave(Texts.Get("account/sign out question"), Texts.Get("account/sign out"), static () => ConexionManager.instance?.FBLogOut());
}
