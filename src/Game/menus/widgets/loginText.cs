namespace Sevens.Menus;

/// <summary>The note about the bills that signing in has earned.</summary>
public sealed class loginText : Component
{
    public SceneObject loginObject = null!;
    public Label reward = null!;

    protected override void OnEnabled()
    {
        loginObject.Active = GlobalFlags.CheckFlag(GlobalFlags.flagtype.fbloginbuttonpressed, "");
        if (loginObject.Active)
            reward.Text = ValuesUtility.Instance.billsforFBLogin.ToString();
    }
}
