namespace Sevens.Menus;

/// <summary>The note about the bills that signing in has earned. A captain who has got them already does not see it.</summary>
public sealed class loginText : Component
{
    public SceneObject loginObject = null!;
    public Label reward = null!;

    protected override void OnEnabled()
    {
        loginObject.Active = GlobalFlags.CheckFlag(GlobalFlags.flagtype.fbloginbuttonpressed, "") && !PlayerSaveData.Instance.signInRewarded;
        if (loginObject.Active)
            reward.Text = ValuesUtility.Instance.billsforFBLogin.ToString();
    }
}
